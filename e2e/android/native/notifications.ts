import type { NotificationChannelManager } from 'expo-notifications/build/NotificationChannelManager.types';
import type { NotificationPresenterModule } from 'expo-notifications/build/NotificationPresenterModule.types';
import type { NotificationSchedulerModule } from 'expo-notifications/build/NotificationScheduler.types';
import type { NotificationsEmitterModule } from 'expo-notifications/build/NotificationsEmitterModule.types';
import type { NotificationsHandlerModule } from 'expo-notifications/build/NotificationsHandlerModule.types';
import type { ServerRegistrationModule } from 'expo-notifications/build/ServerRegistrationModule.types';
import type { Tablet } from './tablet';

// Expo adds these two functions to every module.
type Own<Module> = Omit<Module, 'addListener' | 'removeListeners'>;

/** expo-notifications, on a tablet without a push service. */
export const notifications = (tablet: Tablet) => {
  const { async, sync, refuse } = tablet.expo;
  // In the format of NotificationSerializer.java.
  let lastResponse = tablet.tapped && {
    actionIdentifier: 'expo.modules.notifications.actions.DEFAULT',
    notification: {
      date: 0,
      request: {
        identifier: 'push',
        trigger: { type: 'push', channelId: 'default_notification_channel' },
        content: { title: 'Title', body: 'Text', data: tablet.tapped },
      },
    },
  };
  const permission = tablet.isRefused
    ? { status: 'denied', granted: false, canAskAgain: false, expires: 'never' }
    : { status: 'granted', granted: true, canAskAgain: true, expires: 'never' };
  const emitter: Own<NotificationsEmitterModule> = {
    getLastNotificationResponse: sync('getLastNotificationResponse', [], () => lastResponse ?? null),
    clearLastNotificationResponse: sync('clearLastNotificationResponse', [], () => {
      lastResponse = undefined;
    }),
  };
  const handler: Own<NotificationsHandlerModule> = {
    handleNotificationAsync: async('handleNotificationAsync', ['String', 'Map'], () => {}),
  };
  const channels: Own<NotificationChannelManager> = {
    setNotificationChannelAsync: async('setNotificationChannelAsync', ['String', 'Map'], () => null),
    deleteNotificationChannelAsync: async('deleteNotificationChannelAsync', ['String'], () => {}),
  };
  const presenter: Own<NotificationPresenterModule> = {
    getPresentedNotificationsAsync: async('getPresentedNotificationsAsync', [], () => []),
    dismissNotificationAsync: async('dismissNotificationAsync', ['String'], () => {}),
    dismissAllNotificationsAsync: async('dismissAllNotificationsAsync', [], () => {}),
  };
  const scheduler: Own<NotificationSchedulerModule> = {
    scheduleNotificationAsync: async(
      'scheduleNotificationAsync',
      ['String', 'Map', 'Map?'],
      (id: string, content: Tablet['notifications'][number]) => {
        tablet.notifications.push(content);
        return id;
      },
    ),
  };
  const registration: Own<ServerRegistrationModule> = {
    getInstallationIdAsync: async('getInstallationIdAsync', [], () => 'installation'),
    getRegistrationInfoAsync: async('getRegistrationInfoAsync', [], () => null),
    setRegistrationInfoAsync: async('setRegistrationInfoAsync', ['String?'], () => {}),
  };

  return {
    expoModules: {
      ExpoNotificationsEmitter: () => emitter,
      ExpoNotificationsHandlerModule: () => handler,
      ExpoNotificationPermissionsModule: () => ({
        getPermissionsAsync: async('getPermissionsAsync', [], () => permission),
        requestPermissionsAsync: async('requestPermissionsAsync', ['Map?'], () => permission),
      }),
      ExpoNotificationChannelManager: () => channels,
      ExpoNotificationPresenter: () => presenter,
      ExpoNotificationScheduler: () => scheduler,
      NotificationsServerRegistrationModule: () => registration,
      ExpoPushTokenManager: () => ({
        getDevicePushTokenAsync: async('getDevicePushTokenAsync', [], () =>
          refuse('E_REGISTRATION_FAILED', 'Unable to get Firebase Messaging instance.'),
        ),
      }),
      ExpoBadgeModule: () => ({ setBadgeCountAsync: async('setBadgeCountAsync', ['Int'], () => true) }),
      // Have to exist, but the tests don't call them.
      ExpoNotificationChannelGroupManager: () => ({}),
      ExpoNotificationCategoriesModule: () => ({}),
      ExpoTopicSubscriptionModule: () => ({}),
    },
  };
};
