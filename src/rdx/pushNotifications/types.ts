export const PushNotificationType = { KELVANE_PUSH: 'kelvane_push' } as const;
export const PushNotificationCategory = { NOTIFICATION_CENTER: 'notification_center' } as const;

/** What a push carries besides its texts; it comes from outside, so nothing about it is certain. */
export type PushData = Record<string, unknown>;

export interface ReceivedPushNotification {
  /** The device's own name of the notice, with which it can be taken away. */
  identifier: string;
  content: { title: string | null; body: string | null; data?: PushData | null };
  /** The notice as the device delivered it, for the log. */
  raw: unknown;
}

export interface PushNotificationsSliceState {
  /** A device token has been received in this run. */
  isConfigured: boolean;
  token?: string;
  isBrazeAuthenticated: boolean;
}
