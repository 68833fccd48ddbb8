import { config } from '@/config';
import { logger } from '@/foundation/logger';
import { messaging } from '@/platform/messaging/index.fake';
import type { DeviceNotification, NotificationPermissionResult } from '@/platform/notifications/contract';
import { notifications } from '@/platform/notifications/index.fake';
import { PushNotifications } from './PushNotifications';

const DAY = 86_400_000;
let uptime = 0;

beforeEach(() => {
  uptime += DAY;
  jest.useFakeTimers();
  jest.advanceTimersByTime(uptime);
  notifications.reset();
  messaging.reset();
  config.braze = { apiKey: 'key', endpoint: 'braze.example' };
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
  config.braze = { apiKey: undefined, endpoint: undefined };
});

const subscriptions = () => messaging.calls.filter(([name]) => name === 'setPushSubscription').map(([, type]) => type);

const granted: NotificationPermissionResult = { status: 'granted', canAskAgain: true };
const refused: NotificationPermissionResult = { status: 'denied', canAskAgain: true };
const refusedForGood: NotificationPermissionResult = { status: 'denied', canAskAgain: false };
const unanswered: NotificationPermissionResult = { status: 'undetermined', canAskAgain: true };

test.each<[string, NotificationPermissionResult, NotificationPermissionResult, number, unknown[]]>([
  ['a granted permission subscribes to pushes', granted, granted, 0, ['optedin']],
  ['an undecided permission ends the subscription', unanswered, unanswered, 0, ['unsubscribed']],
  ['a refusal for good changes nothing', refusedForGood, refusedForGood, 0, []],
  ['after a refusal, the app asks again and is refused', refused, refused, 1, []],
  ['after a refusal, the app asks again and is allowed', refused, granted, 1, ['optedin']],
])('%s', async (_, permission, permissionAfterRequest, requestCount, expected) => {
  Object.assign(notifications, { permission, permissionAfterRequest });
  expect(await PushNotifications.checkPermission()).toBe(permission.status);
  await jest.advanceTimersByTimeAsync(0);
  expect([notifications.requestCount, subscriptions()]).toEqual([requestCount, expected]);
});

test('the check right after a request does not ask again, a later one does', async () => {
  notifications.permission = refused;
  await PushNotifications.requestPermission();
  await PushNotifications.checkPermission();
  expect(notifications.requestCount).toBe(1);
  jest.advanceTimersByTime(DAY / 2);
  // The clock was a year ahead, and is corrected now.
  jest.setSystemTime(Date.now() - 365 * DAY);
  await PushNotifications.checkPermission();
  expect(notifications.requestCount).toBe(2);
});

test('the messaging SDK is not started without its key', async () => {
  config.braze.apiKey = undefined;
  await PushNotifications.checkPermission();
  expect(messaging.calls).toEqual([]);
});

const notification = (trigger: DeviceNotification['trigger'], data?: object): DeviceNotification => ({
  identifier: '1',
  content: { title: 'Title', body: 'Body', data: data && { ...data } },
  trigger,
  raw: null,
});
const forTheApp = { type: 'collect_mobile_logs' };

test.each<[string, DeviceNotification, boolean]>([
  ['a push for the app itself', notification({ type: 'push', payload: forTheApp }), false],
  ['the same with its data in the content', notification({ type: 'push' }, forTheApp), false],
  ['any other push', notification({ type: 'push', payload: { type: 'kelvane_push' } }, forTheApp), true],
  ['a push without data', notification({ type: 'push' }), true],
  ["the app's own notification", notification(null, forTheApp), true],
])('in the foreground, %s is shown or not', async (_, arrived, isShown) => {
  await PushNotifications.doSetup();
  expect(notifications.decide(arrived)).toEqual({
    alert: isShown,
    sound: isShown,
    banner: isShown,
    list: isShown,
    badge: false,
  });
  expect(notifications.channels.map(({ id }) => id)).toEqual(['default_notification_channel', 'incoming_orders_alarm']);
});

test('only the set-up rejects; other failures are logged where they matter', async () => {
  const logged = jest.spyOn(logger, 'error').mockImplementation();
  notifications.isBroken = true;
  await expect(PushNotifications.doSetup()).rejects.toThrow();
  expect(await PushNotifications.getPushToken()).toBeNull();
  expect(await PushNotifications.checkPermission()).toBe('undetermined');
  PushNotifications.sendLocalPushNotification({ localizedTitle: 'Title', localizedBody: 'Body' });
  PushNotifications.clearAllPushNotifications();
  PushNotifications.dismissNotification('1');
  await jest.advanceTimersByTimeAsync(0);
  expect(logged.mock.calls.map(([message]) => message)).toEqual([
    'Failed to get push token',
    'Failed to check push notification permission',
    'Failed to send local push notification',
  ]);
  expect(subscriptions()).toEqual([]);
});
