import { SILENT_NOTIFICATION_TYPES } from '@/diagnostics/logCollection/backgroundTaskStore';
import { logger } from '@/foundation/logger';
import { notifications } from '@/platform/notifications';
import type {
  DeviceNotification,
  NotificationChannel,
  NotificationPermissionResult,
  Presentation,
} from '@/platform/notifications/contract';
import { Braze } from './Braze';

/** The platform's pushes contain one of these ids. */
const NOTIFICATION_CHANNEL_ID = 'default_notification_channel';
const INCOMING_ORDER_ALARM_CHANNEL_ID = 'incoming_orders_alarm';

export const channels: NotificationChannel[] = [
  { id: NOTIFICATION_CHANNEL_ID, name: 'Delivery and Support Updates', importance: 'high' },
  {
    id: INCOMING_ORDER_ALARM_CHANNEL_ID,
    name: 'Incoming Orders (Alarm)',
    importance: 'max',
    vibrationPattern: [0, 250, 250, 250],
    sound: 'incoming_order_jingle.wav',
  },
];

const visible: Presentation = { alert: true, sound: true, badge: false, banner: true, list: true };
const silent: Presentation = { alert: false, sound: false, badge: false, banner: false, list: false };

/** True for pushes that the app handles without showing them. The app's own notifications are always shown. */
const isSilentNotification = ({ trigger, content }: DeviceNotification) => {
  const type = trigger?.type === 'push' && (trigger.payload ?? content.data)?.type;
  return typeof type === 'string' && SILENT_NOTIFICATION_TYPES.includes(type);
};

/** Subscribes to the platform's pushes, or unsubscribes. A refusal doesn't change the subscription. */
const updateSubscription = ({ status }: NotificationPermissionResult) => {
  if (status === 'granted') Braze.setSubscriptionType('optedin');
  else if (status !== 'denied') Braze.setSubscriptionType('unsubscribed');
};

const ignore = () => {};

const readPermission = async (getResult: () => Promise<NotificationPermissionResult>, failureMessage: string) => {
  try {
    const result = await getResult();
    updateSubscription(result);
    return result;
  } catch (error) {
    logger.error(failureMessage, error);
    return { status: 'undetermined', canAskAgain: false } as const;
  }
};

/** The system's dialog sends the app to the background, and the return from there triggers a check, which must not ask again. */
const MIN_REQUEST_INTERVAL_MS = 60_000;
let lastRequest = Number.NEGATIVE_INFINITY;

const isTimeToAskAgain = () => performance.now() - lastRequest > MIN_REQUEST_INTERVAL_MS;

/** The app's notifications and pushes. Apart from `doSetup`, the calls never fail. */
export const PushNotifications = {
  async doSetup() {
    notifications.decidePresentation((notification) => (isSilentNotification(notification) ? silent : visible));
    for (const channel of channels) await notifications.createChannel(channel);
  },

  clearAllPushNotifications() {
    notifications.dismissAll().catch(ignore);
    notifications.clearBadge().catch(ignore);
  },

  dismissNotification: (identifier: string) => void notifications.dismiss(identifier).catch(ignore),

  async getPushToken() {
    try {
      return await notifications.getDeviceToken();
    } catch (error) {
      logger.error('Failed to get push token', error);
      return null;
    }
  },

  sendLocalPushNotification: ({ localizedTitle, localizedBody }: { localizedTitle: string; localizedBody: string }) =>
    void notifications
      .show({ title: localizedTitle, body: localizedBody, channelId: NOTIFICATION_CHANNEL_ID })
      .catch((error) => logger.error('Failed to send local push notification', error)),

  /** If staff refused but may be asked again, this also starts a new request, without waiting for its result. */
  async checkPermission(): Promise<string> {
    const { checkPermission } = notifications;
    const { status, canAskAgain } = await readPermission(
      checkPermission,
      'Failed to check push notification permission',
    );
    if (status === 'denied' && canAskAgain && isTimeToAskAgain()) PushNotifications.requestPermission();
    return status;
  },

  async requestPermission(): Promise<string> {
    const { requestPermission } = notifications;
    lastRequest = performance.now();
    const { status } = await readPermission(requestPermission, 'Failed to request push notification permission');
    lastRequest = performance.now();
    return status;
  },
};
