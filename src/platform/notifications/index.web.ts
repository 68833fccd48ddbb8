import type { Notice, NotificationPermissionAnswer, Notifications } from './contract';

const isSupported = 'Notification' in globalThis;

/** What the page shows at the moment, by title. */
const shown = new Map<string, Notification>();
const tapListeners = new Set<(notice: Notice) => void>();

/** A browser that was not asked yet counts as one that refused but may be asked. After a refusal it answers by itself. */
const getAnswer = (): NotificationPermissionAnswer => {
  if (!isSupported) return { status: 'unavailable', canAskAgain: false };
  const { permission } = Notification;
  return permission === 'default'
    ? { status: 'denied', canAskAgain: true }
    : { status: permission, canAskAgain: false };
};

/** Browsers ignore questions that nobody's touch stands behind, or frown on the page for them. */
const firstTouch = () =>
  new Promise<void>((resolve) => {
    if (navigator.userActivation?.isActive) return resolve();
    document.addEventListener('click', () => resolve(), { capture: true, once: true });
  });

const ask = async () => {
  await firstTouch();
  await Notification.requestPermission();
};

let question: Promise<void> | undefined;

const remove = (title: string) => {
  shown.get(title)?.close();
  shown.delete(title);
};

const tellOfTap = (title: string, body: string) => {
  const notice: Notice = { identifier: title, content: { title, body }, trigger: null, raw: { title, body } };
  for (const listener of tapListeners) listener(notice);
};

/** The browser's own notifications. No push reaches a page: what it shows comes from the app itself. */
export const notifications: Notifications = {
  decidePresentation: () => {},
  createChannel: async () => {},
  checkPermission: async () => getAnswer(),
  async requestPermission() {
    if (getAnswer().canAskAgain) {
      question ??= ask().finally(() => {
        question = undefined;
      });
      await question;
    }
    return getAnswer();
  },
  getDeviceToken: async () => null,
  async show({ title, body }) {
    if (getAnswer().status !== 'granted') return;
    // The same words again make a new notice, since a replaced one would come without a sound.
    remove(title);
    const notice = new Notification(title, { body, requireInteraction: true });
    notice.onclick = () => {
      window.focus();
      tellOfTap(title, body);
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
