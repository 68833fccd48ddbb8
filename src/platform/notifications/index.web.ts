import type { DeviceNotification, NotificationPermissionResult, Notifications } from './contract';

const isSupported = 'Notification' in globalThis;

/** The notifications that are on display, by title. */
const shown = new Map<string, Notification>();
const tapListeners = new Set<(notification: DeviceNotification) => void>();

/** "default" means that the user wasn't asked yet. After a refusal, browsers don't ask again. */
const getPermission = (): NotificationPermissionResult => {
  if (!isSupported) return { status: 'unavailable', canAskAgain: false };
  const { permission } = Notification;
  return permission === 'default'
    ? { status: 'denied', canAskAgain: true }
    : { status: permission, canAskAgain: false };
};

/** Browsers ignore requests for permission that don't follow a click, and some block pages that make them. */
const waitForClick = () =>
  new Promise<void>((resolve) => {
    if (navigator.userActivation?.isActive) return resolve();
    document.addEventListener('click', () => resolve(), { capture: true, once: true });
  });

const requestAfterClick = async () => {
  await waitForClick();
  await Notification.requestPermission();
};

let pendingRequest: Promise<void> | undefined;

const remove = (title: string) => {
  shown.get(title)?.close();
  shown.delete(title);
};

const reportTap = (title: string, body: string) => {
  const notification: DeviceNotification = {
    identifier: title,
    content: { title, body },
    trigger: null,
    raw: { title, body },
  };
  for (const listener of tapListeners) listener(notification);
};

/** The browser's own notifications. Pages receive no pushes, so the app itself creates all of them. */
export const notifications: Notifications = {
  decidePresentation: () => {},
  createChannel: async () => {},
  checkPermission: async () => getPermission(),
  async requestPermission() {
    if (getPermission().canAskAgain) {
      pendingRequest ??= requestAfterClick().finally(() => {
        pendingRequest = undefined;
      });
      await pendingRequest;
    }
    return getPermission();
  },
  getDeviceToken: async () => null,
  async show({ title, body }) {
    if (getPermission().status !== 'granted') return;
    // The old notification is closed first, because replacing one makes no sound.
    remove(title);
    const notification = new Notification(title, { body, requireInteraction: true });
    notification.onclick = () => {
      window.focus();
      reportTap(title, body);
    };
    shown.set(title, notification);
  },
  dismiss: async (identifier) => remove(identifier),
  async dismissAll() {
    for (const title of shown.keys()) remove(title);
  },
  clearBadge: async () => {},
  subscribeToTokens: () => () => {},
  subscribeToArrivals: () => () => {},
  subscribeToTaps(listener) {
    tapListeners.add(listener);
    return () => tapListeners.delete(listener);
  },
};
