import type {
  DeviceNotification,
  NotificationChannel,
  NotificationPermissionResult,
  Notifications,
  Presentation,
} from './contract';

interface FakeNotifications extends Notifications {
  permission: NotificationPermissionResult;
  /** The permission after the next request. Without it, a request changes nothing. */
  permissionAfterRequest?: NotificationPermissionResult;
  requestCount: number;
  token: string | null;
  /** While true, every call fails. */
  isBroken: boolean;
  channels: NotificationChannel[];
  shown: { title: string; body: string; channelId: string }[];
  dismissed: string[];
  badge: number;
  decide(notification: DeviceNotification): Presentation;
  reportToken(token: string): void;
  /** Acts as if a notification arrived while the app is running. */
  arrive(notification: DeviceNotification): void;
  tap(notification: DeviceNotification): void;
  reset(): void;
}

const tokenListeners = new Set<(token: string) => void>();
const arrivalListeners = new Set<(notification: DeviceNotification) => void>();
const tapListeners = new Set<(notification: DeviceNotification) => void>();

const subscribeTo =
  <Event>(listeners: Set<(event: Event) => void>) =>
  (listener: (event: Event) => void) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  };

const reportTo =
  <Event>(listeners: Set<(event: Event) => void>) =>
  (event: Event) => {
    for (const listener of listeners) listener(event);
  };

const unlessBroken = async <Result>(act: () => Result) => {
  if (notifications.isBroken) throw new Error('No notifications');
  return act();
};

const initial = () => ({
  permission: { status: 'granted', canAskAgain: false } as const,
  permissionAfterRequest: undefined,
  requestCount: 0,
  token: 'device-token',
  isBroken: false,
  channels: [],
  shown: [],
  dismissed: [],
  badge: 1,
});

export const notifications: FakeNotifications = {
  ...initial(),
  reset: () => void Object.assign(notifications, initial()),
  decide: () => {
    throw new Error('No rule is set');
  },
  decidePresentation: (decide) => void Object.assign(notifications, { decide }),
  createChannel: (channel) => unlessBroken(() => void notifications.channels.push(channel)),
  checkPermission: () => unlessBroken(() => notifications.permission),
  requestPermission: () =>
    unlessBroken(() => {
      notifications.requestCount += 1;
      notifications.permission = notifications.permissionAfterRequest ?? notifications.permission;
      return notifications.permission;
    }),
  getDeviceToken: () => unlessBroken(() => notifications.token),
  show: (notification) => unlessBroken(() => void notifications.shown.push(notification)),
  dismiss: (identifier) => unlessBroken(() => void notifications.dismissed.push(identifier)),
  dismissAll: () => unlessBroken(() => void notifications.dismissed.push('all')),
  clearBadge: () =>
    unlessBroken(() => {
      notifications.badge = 0;
    }),
  subscribeToTokens: subscribeTo(tokenListeners),
  subscribeToArrivals: subscribeTo(arrivalListeners),
  subscribeToTaps: subscribeTo(tapListeners),
  reportToken: reportTo(tokenListeners),
  arrive: reportTo(arrivalListeners),
  tap: reportTo(tapListeners),
};
