type Data = Record<string, unknown>;

/** A notification that the device shows, or a push that it received. */
export interface DeviceNotification {
  /** The device's id of the notification, for `dismiss`. */
  identifier: string;
  content: { title: string | null; body: string | null; data?: Data | null };
  /** How it was triggered. Some pushes have their data here instead of in `content`. */
  trigger: { type?: string; payload?: Data } | null;
  /** The original object of the notification library. */
  raw: unknown;
}

/** "unavailable": the device doesn't support notifications. */
export type NotificationPermissionStatus = 'granted' | 'denied' | 'undetermined' | 'unavailable';

export interface NotificationPermissionResult {
  status: NotificationPermissionStatus;
  canAskAgain: boolean;
}

/** How Android presents one kind of notification. Staff can change it in the system settings. */
export interface NotificationChannel {
  id: string;
  name: string;
  importance: 'high' | 'max';
  /** Alternating pauses and vibrations, in milliseconds. Default: the device's own pattern. */
  vibrationPattern?: number[];
  /** A sound bundled with the app, played as media. Default: the device's own sound. */
  sound?: string;
}

/** How a notification is presented that arrives while the app is in the foreground. */
export interface Presentation {
  alert: boolean;
  sound: boolean;
  badge: boolean;
  banner: boolean;
  list: boolean;
}

type Unsubscribe = () => void;

/** Notifications that the app shows itself, and pushes that it receives. */
export interface Notifications {
  decidePresentation(decide: (notification: DeviceNotification) => Presentation): void;
  createChannel(channel: NotificationChannel): Promise<void>;
  checkPermission(): Promise<NotificationPermissionResult>;
  requestPermission(): Promise<NotificationPermissionResult>;
  /** The token for pushes to this device; null where pushes aren't supported. */
  getDeviceToken(): Promise<string | null>;
  /** The notification stays until it is dismissed. */
  show(notification: { title: string; body: string; channelId: string }): Promise<void>;
  dismiss(identifier: string): Promise<void>;
  dismissAll(): Promise<void>;
  clearBadge(): Promise<void>;
  subscribeToTokens(listener: (token: string) => void): Unsubscribe;
  subscribeToArrivals(listener: (notification: DeviceNotification) => void): Unsubscribe;
  subscribeToTaps(listener: (notification: DeviceNotification) => void): Unsubscribe;
}
