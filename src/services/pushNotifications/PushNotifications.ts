import { SILENT_NOTIFICATION_TYPES } from '@/diagnostics/logCollection/backgroundTaskStore';
import { logger } from '@/foundation/logger';
import { notifications } from '@/platform/notifications';
import type {
  Notice,
  NotificationChannel,
  NotificationPermissionAnswer,
  Presentation,
} from '@/platform/notifications/contract';
import { Braze } from './Braze';

/** The platform's pushes name one of these. Android shows the names in its settings. */
const NOTIFICATION_CHANNEL_ID = 'default_notification_channel';
const INCOMING_ORDER_ALARM_CHANNEL_ID = 'incoming_orders_alarm';

/** In the order in which they are made. */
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

/** A push that asks the app itself for something. The app's own notices always show. */
const isSilentNotification = ({ trigger, content }: Notice) => {
  const type = trigger?.type === 'push' && (trigger.payload ?? content.data)?.type;
  return typeof type === 'string' && SILENT_NOTIFICATION_TYPES.includes(type);
};

/** What the answer means for the platform's pushes. A refusal leaves the subscription as it was. */
const adoptAnswer = ({ status }: NotificationPermissionAnswer) => {
  if (status === 'granted') Braze.setSubscriptionType('optedin');
  else if (status !== 'denied') Braze.setSubscriptionType('unsubscribed');
};

const neverMind = () => {};

const learn = async (getAnswer: () => Promise<NotificationPermissionAnswer>, failureMessage: string) => {
  try {
    const answer = await getAnswer();
    adoptAnswer(answer);
    return answer;
  } catch (error) {
    logger.error(failureMessage, error);
    return { status: 'undetermined', canAskAgain: false } as const;
  }
};

/** The system's question takes the app out of the front, and its return brings the next check: that one asks nothing. */
const PAUSE_BETWEEN_QUESTIONS = 60_000;
let lastQuestion = Number.NEGATIVE_INFINITY;

const isTimeToAskAgain = () => performance.now() - lastQuestion > PAUSE_BETWEEN_QUESTIONS;

/** The notices of this app on this device. Apart from the set-up, no call fails. */
export const PushNotifications = {
  async doSetup() {
    notifications.decidePresentation((notice) => (isSilentNotification(notice) ? silent : visible));
    for (const channel of channels) await notifications.createChannel(channel);
  },

  clearAllPushNotifications() {
    notifications.dismissAll().catch(neverMind);
    notifications.clearBadge().catch(neverMind);
  },

  dismissNotification: (identifier: string) => void notifications.dismiss(identifier).catch(neverMind),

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

  /** Asks once more where staff refused but may be asked again, and does not wait for what they say. */
  async checkPermission(): Promise<string> {
    const { checkPermission } = notifications;
    const { status, canAskAgain } = await learn(checkPermission, 'Failed to check push notification permission');
    if (status === 'denied' && canAskAgain && isTimeToAskAgain()) PushNotifications.requestPermission();
    return status;
  },

  async requestPermission(): Promise<string> {
    const { requestPermission } = notifications;
    lastQuestion = performance.now();
    const { status } = await learn(requestPermission, 'Failed to request push notification permission');
    lastQuestion = performance.now();
    return status;
  },
};
