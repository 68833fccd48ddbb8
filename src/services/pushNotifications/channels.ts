import type { NotificationChannel } from '@/platform/notifications/contract';

/** The platform's pushes name one of these. Android shows the names in its settings. */
export const NOTIFICATION_CHANNEL_ID = 'default_notification_channel';
export const INCOMING_ORDER_ALARM_CHANNEL_ID = 'incoming_orders_alarm';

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
