import * as device from 'expo-notifications';
import { Linking } from 'react-native';
import type { DeviceNotification, NotificationChannel, NotificationPermissionStatus, Notifications } from './contract';

const toDeviceNotification = (raw: device.Notification): DeviceNotification => {
  const { identifier, content, trigger } = raw.request;
  const isPush = trigger && 'type' in trigger && trigger.type === 'push';
  return {
    identifier,
    content,
    trigger: trigger && {
      type: 'type' in trigger ? String(trigger.type) : undefined,
      payload: isPush ? (trigger.payload ?? trigger.remoteMessage?.data) : undefined,
    },
    raw,
  };
};

const toResult = ({ status, canAskAgain }: device.NotificationPermissionsStatus) => ({
  status: status as NotificationPermissionStatus,
  canAskAgain,
});

const importances = { high: device.AndroidImportance.HIGH, max: device.AndroidImportance.MAX };

const toChannelInput = (channel: NotificationChannel): device.NotificationChannelInput => ({
  name: channel.name,
  importance: importances[channel.importance],
  enableVibrate: true,
  ...(channel.vibrationPattern && { vibrationPattern: channel.vibrationPattern }),
  ...(channel.sound && { sound: channel.sound, audioAttributes: { usage: device.AndroidAudioUsage.MEDIA } }),
});

export const notifications: Notifications = {
  decidePresentation: (decide) =>
    device.setNotificationHandler({
      async handleNotification(raw) {
        const { alert, sound, badge, banner, list } = decide(toDeviceNotification(raw));
        return {
          shouldShowAlert: alert,
          shouldPlaySound: sound,
          shouldSetBadge: badge,
          shouldShowBanner: banner,
          shouldShowList: list,
        };
      },
    }),
  createChannel: async (channel) =>
    void (await device.setNotificationChannelAsync(channel.id, toChannelInput(channel))),
  checkPermission: async () => toResult(await device.getPermissionsAsync()),
  async requestPermission() {
    const known = await device.getPermissionsAsync();
    if (known.granted || known.canAskAgain) return toResult(await device.requestPermissionsAsync());
    // Once the permission is denied for good, Android no longer asks, and it can only be granted in the settings.
    await Linking.openSettings();
    return toResult(known);
  },
  getDeviceToken: async () => String((await device.getDevicePushTokenAsync()).data),
  async show({ title, body, channelId }) {
    const priority = device.AndroidNotificationPriority.MAX;
    const content = { title, body, categoryIdentifier: 'LocalNotifications', autoDismiss: false, priority };
    await device.scheduleNotificationAsync({ content, trigger: { channelId } });
  },
  dismiss: device.dismissNotificationAsync,
  dismissAll: device.dismissAllNotificationsAsync,
  clearBadge: async () => void (await device.setBadgeCountAsync(0)),
  subscribeToTokens(listener) {
    const subscription = device.addPushTokenListener(({ data }) => listener(String(data)));
    return () => subscription.remove();
  },
  subscribeToArrivals(listener) {
    const subscription = device.addNotificationReceivedListener((notification) =>
      listener(toDeviceNotification(notification)),
    );
    return () => subscription.remove();
  },
  subscribeToTaps(listener) {
    // The library keeps the last tap until it is cleared, and would report it again.
    const take = ({ notification }: device.NotificationResponse) => {
      device.clearLastNotificationResponse();
      listener(toDeviceNotification(notification));
    };
    const subscription = device.addNotificationResponseReceivedListener(take);
    // A tap that started the app came before this listener was added.
    const last = device.getLastNotificationResponse();
    if (last) take(last);
    return () => subscription.remove();
  },
};
