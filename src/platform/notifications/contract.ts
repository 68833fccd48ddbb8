type Data = Record<string, unknown>;

/** A notice that this device shows or was sent. */
export interface Notice {
  /** The device's own name of it, with which it can be taken away. */
  identifier: string;
  content: { title: string | null; body: string | null; data?: Data | null };
  /** What brought it. A push may carry its data here instead; the app's own notices have none. */
  trigger: { type?: string; payload?: Data } | null;
  /** As the device delivered it. */
  raw: unknown;
}

/** "unavailable": this device has no notifications, or none that the app could ask for. */
export type NotificationPermissionStatus = 'granted' | 'denied' | 'undetermined' | 'unavailable';

export interface NotificationPermissionAnswer {
  status: NotificationPermissionStatus;
  canAskAgain: boolean;
}

/** How Android treats the notices of one kind. Staff can change it in the system settings. */
export interface NotificationChannel {
  id: string;
  name: string;
  importance: 'high' | 'max';
  /** Milliseconds of rest and of vibration in turn; without it, the device's own pattern. */
  vibrationPattern?: number[];
  /** A sound bundled with the app, played as media; without it, the device's own. */
  sound?: string;
}

/** What becomes of a notice that arrives while the app is in front. */
export interface Presentation {
  alert: boolean;
  sound: boolean;
  badge: boolean;
  banner: boolean;
  list: boolean;
}

type Unsubscribe = () => void;

/** The notices of the device: those that the app shows by itself and those that are pushed to it. */
export interface Notifications {
  decidePresentation(decide: (notice: Notice) => Presentation): void;
  createChannel(channel: NotificationChannel): Promise<void>;
  checkPermission(): Promise<NotificationPermissionAnswer>;
  requestPermission(): Promise<NotificationPermissionAnswer>;
  /** Under which the platform reaches this device; null where there are no pushes. */
  getDeviceToken(): Promise<string | null>;
  /** Shows a notice at once. It stays until it is taken away. */
  show(notice: { title: string; body: string; channelId: string }): Promise<void>;
  dismiss(identifier: string): Promise<void>;
  dismissAll(): Promise<void>;
  clearBadge(): Promise<void>;
  subscribeToTokens(listener: (token: string) => void): Unsubscribe;
  subscribeToArrivals(listener: (notice: Notice) => void): Unsubscribe;
  subscribeToTaps(listener: (notice: Notice) => void): Unsubscribe;
}
