import type { Notice, NotificationPermissionAnswer, Notifications } from './contract';

const isSupported = 'Notification' in globalThis;

/** The notifications that are on display, by title. */
const shown = new Map<string, Notification>();
const tapListeners = new Set<(notice: Notice) => void>();

/** "default" means that the user wasn't asked yet. After a refusal, browsers don't ask again. */
const getAnswer = (): NotificationPermissionAnswer => {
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
  const notice: Notice = { identifier: title, content: { title, body }, trigger: null, raw: { title, body } };
  for (const listener of tapListeners) listener(notice);
};

/** The browser's own notifications. Pages receive no pushes, so the app itself creates all of them. */
export const notifications: Notifications = {
  decidePresentation: () => {},
  createChannel: async () => {},
  checkPermission: async () => getAnswer(),
  async requestPermission() {
    if (getAnswer().canAskAgain) {
      pendingRequest ??= requestAfterClick().finally(() => {
        pendingRequest = undefined;
      });
      await pendingRequest;
    }
    return getAnswer();
  },
  getDeviceToken: async () => null,
  async show({ title, body }) {
    if (getAnswer().status !== 'granted') return;
    // The old notification is closed first, because replacing one makes no sound.
    remove(title);
    const notice = new Notification(title, { body, requireInteraction: true });
    notice.onclick = () => {
      window.focus();
      reportTap(title, body);
    };
    shown.set(title, notice);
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
