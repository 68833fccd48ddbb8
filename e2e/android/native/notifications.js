// expo-notifications, on a tablet without Google's push service.
const POST_NOTIFICATIONS = 'android.permission.POST_NOTIFICATIONS';

export const notifications = (tablet) => {
  const { async, sync, refuse } = tablet.expo;
  const channels = new Map();
  const notices = new Map();
  const granted = {
    status: 'granted',
    granted: true,
    canAskAgain: true,
    expires: 'never',
    permission: POST_NOTIFICATIONS,
  };

  return {
    expoModules: {
      ExpoNotificationsEmitter: () => ({
        getLastNotificationResponse: sync('getLastNotificationResponse', [], () => null),
        clearLastNotificationResponse: sync('clearLastNotificationResponse', [], () => null),
      }),
      ExpoNotificationsHandlerModule: () => ({
        handleNotificationAsync: async('handleNotificationAsync', ['String', 'Map'], () => {}),
      }),
      ExpoNotificationPermissionsModule: () => ({
        getPermissionsAsync: async('getPermissionsAsync', [], () => granted),
        requestPermissionsAsync: async('requestPermissionsAsync', ['Map?'], () => granted),
      }),
      ExpoNotificationChannelManager: () => ({
        getNotificationChannelsAsync: async('getNotificationChannelsAsync', [], () => [...channels.values()]),
        getNotificationChannelAsync: async('getNotificationChannelAsync', ['String'], (id) => channels.get(id) ?? null),
        setNotificationChannelAsync: async('setNotificationChannelAsync', ['String', 'Map'], (id, options) => {
          // Android never changes the sound of a channel once it is there.
          const channel = { ...options, id, sound: channels.get(id)?.sound ?? options.sound };
          channels.set(id, channel);
          return channel;
        }),
        deleteNotificationChannelAsync: async('deleteNotificationChannelAsync', ['String'], (id) => {
          channels.delete(id);
        }),
      }),
      ExpoNotificationPresenter: () => ({
        getPresentedNotificationsAsync: async('getPresentedNotificationsAsync', [], () => [...notices.values()]),
        dismissNotificationAsync: async('dismissNotificationAsync', ['String'], (id) => void notices.delete(id)),
        dismissAllNotificationsAsync: async('dismissAllNotificationsAsync', [], () => notices.clear()),
      }),
      ExpoNotificationScheduler: () => ({
        scheduleNotificationAsync: async('scheduleNotificationAsync', ['String', 'Map', 'Map?'], (id, content) => {
          notices.set(id, { id, content });
          return id;
        }),
      }),
      // Must be there, and are not called.
      ExpoNotificationChannelGroupManager: () => ({}),
      ExpoNotificationCategoriesModule: () => ({}),
      ExpoBackgroundNotificationTasksModule: () => ({}),
      ExpoTopicSubscriptionModule: () => ({}),
      ExpoBadgeModule: () => ({ setBadgeCountAsync: async('setBadgeCountAsync', ['Int'], () => true) }),
      NotificationsServerRegistrationModule: () => ({
        getInstallationIdAsync: async('getInstallationIdAsync', [], () => 'installation'),
        getRegistrationInfoAsync: async('getRegistrationInfoAsync', [], () => null),
        setRegistrationInfoAsync: async('setRegistrationInfoAsync', ['String?'], () => {}),
      }),
      ExpoPushTokenManager: () => ({
        getDevicePushTokenAsync: async('getDevicePushTokenAsync', [], () =>
          refuse('E_REGISTRATION_FAILED', 'Unable to get Firebase Messaging instance.'),
        ),
      }),
    },
  };
};
