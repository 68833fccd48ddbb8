import type {
  Notice,
  NotificationChannel,
  NotificationPermissionAnswer,
  Notifications,
  Presentation,
} from './contract';

interface FakeNotifications extends Notifications {
  answer: NotificationPermissionAnswer;
  /** The answer after the next request. Without it, a request changes nothing. */
  reply?: NotificationPermissionAnswer;
  timesAsked: number;
  token: string | null;
  /** While true, every call fails. */
  isBroken: boolean;
  channels: NotificationChannel[];
  shown: { title: string; body: string; channelId: string }[];
  dismissed: string[];
  badge: number;
  decide(notice: Notice): Presentation;
  reportToken(token: string): void;
  /** Acts as if a notification arrived while the app is running. */
  arrive(notice: Notice): void;
  tap(notice: Notice): void;
  reset(): void;
}

const tokenListeners = new Set<(token: string) => void>();
const arrivalListeners = new Set<(notice: Notice) => void>();
const tapListeners = new Set<(notice: Notice) => void>();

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
  answer: { status: 'granted', canAskAgain: false } as const,
  reply: undefined,
  timesAsked: 0,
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
  checkPermission: () => unlessBroken(() => notifications.answer),
  requestPermission: () =>
    unlessBroken(() => {
      notifications.timesAsked += 1;
      notifications.answer = notifications.reply ?? notifications.answer;
      return notifications.answer;
    }),
  getDeviceToken: () => unlessBroken(() => notifications.token),
  show: (notice) => unlessBroken(() => void notifications.shown.push(notice)),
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
