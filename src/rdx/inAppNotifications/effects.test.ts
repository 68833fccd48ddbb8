/*
 * Runs the notification epics in a store against a platform whose calls are replaced by mocks. The
 * start helper builds a new client, analytics and store for each test and returns the mocks with
 * them, so a test can dispatch actions and then check the state, the recorded actions or the
 * calls. Tests that need a reply wait with pause, because the mocks answer through promises; the
 * retry test moves a fake clock instead.
 */
import { AnalyticsService } from '@/analytics/AnalyticsService';
import { AppApiClient } from '@/api/AppApiClient';
import { flagsService as featureFlags } from '@/foundation/flags';
import { pause } from '@/foundation/pause';
import { openRightDrawerAction, selectIsRightDrawerOpen } from '@/rdx/navigation/slice';
import { showOrderAlertAction } from '@/rdx/order/actions';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import { makeProviderInfos } from '@/rdx/provider/testing/providers';
import { pushNotificationReceivedAction } from '@/rdx/pushNotifications/slice';
import { appStateChangedAction, cleanupStoreAction } from '@/rdx/system/slice';
import { startStore } from '@/rdx/testing/startStore';
import { inAppNotificationsEpics } from './effects';
import {
  activateInAppNotificationDialogAction,
  fetchNextInAppNotificationsPageAsyncAction,
  markInAppNotificationAsReadAction,
  resetInAppNotificationPagesAction,
  selectHasEmptyState,
  selectHasMorePages,
  selectHasUnreadNotifications,
} from './slice';

const requestPage = (nextPageIndex: number) => fetchNextInAppNotificationsPageAsyncAction.request({ nextPageIndex });

/**
 * Only the page index matters to the retry test: it makes the last loaded page 1 instead of 0.
 */
const firstPage = fetchNextInAppNotificationsPageAsyncAction.success({
  pageIndex: 1,
  notificationsInPage: [],
  totalCount: 60,
  hasUnreadNotifications: false,
});

const makeNotification = (id: number) => ({
  id,
  provider_id: 42,
  type: 'ORDER_DEDUCTION' as const,
  title: `Deduction ${id}`,
  description: '€5.00 was deducted',
  created: 1_699_995_000,
  is_read: false,
  details: { order_id: 480, order_created_ts: 1_699_990_000 },
});

/** Starts a store and a platform with this number of notifications, all of them unread. */
const start = (count = 0) => {
  const apiClient = new AppApiClient({ apiBaseUrl: 'http://127.0.0.1' });
  const platform = apiClient.deliveryProviderClient.deliveryProviderApp;
  // The ids run downwards: a count of 3 gives 3, 2, 1.
  const ids = Array.from({ length: count }, (_, index) => count - index);
  // Cuts one page out of the ids. With 60 notifications, offset 50 and limit 25, it returns the
  // ids 10 to 1, and the total stays 60.
  const getNotifications = jest.spyOn(platform, 'getNotifications').mockImplementation(async ({ offset, limit }) => ({
    notifications: ids.slice(offset, offset + limit).map(makeNotification),
    total_count: count,
    has_unread_notifications: count > 0,
  }));
  const mark = jest.spyOn(platform, 'markNotificationRead').mockResolvedValue({});
  // Says that nothing is unread, unlike a page with notifications, so a test can tell which of the
  // two replies set the mark last.
  const getSummary = jest
    .spyOn(platform, 'getNotificationsSummary')
    .mockResolvedValue({ has_unread_notifications: false });
  const analytics = new AnalyticsService();
  const store = startStore(inAppNotificationsEpics, { apiClient, analytics, featureFlags });
  return { ...store, analytics, getNotifications, mark, getSummary };
};

afterEach(() => {
  // The fake clock doesn't move by itself, so it must not remain for tests that wait in real time.
  jest.useRealTimers();
  // The flags service is shared by the tests, so a mocked getFlags would otherwise stay in place
  // for the next one.
  jest.restoreAllMocks();
});

test('notifications are fetched page by page, for the providers that are known at that time', async () => {
  const { dispatch, getState, getNotifications } = start(60);
  for (const page of [1, 2, 3]) {
    dispatch(requestPage(page));
    await pause();
    // After two pages, 25 and then 50 of the 60 notifications are loaded; the third page brings
    // the last 10.
    expect(selectHasMorePages(getState())).toBe(page < 3);
    // The providers become known only after the first page, so the first call below has undefined
    // and the later ones have [42].
    dispatch(getProviderInfosAsyncAction.success(makeProviderInfos([42])));
  }
  expect(getNotifications.mock.calls.map(([{ provider_ids, offset, limit }]) => [provider_ids, offset, limit])).toEqual(
    [
      [undefined, 0, 25],
      [[42], 25, 25],
      [[42], 50, 25],
    ],
  );
});

test.each([
  ['a reload', resetInAppNotificationPagesAction()],
  ['a logout', cleanupStoreAction()],
])('%s cancels the pending page', async (_, action) => {
  // One notification is waiting on the platform, so the list wouldn't be empty if the cancelled
  // page still arrived.
  const { dispatch, getState } = start(1);
  dispatch(requestPage(1));
  dispatch(action);
  await pause();
  expect(selectHasEmptyState(getState())).toBe(true);
});

test('a failed page can be requested again', async () => {
  const { dispatch, getState, getNotifications } = start(1);
  // Fails one call only; the next one gets the answer set up in start.
  getNotifications.mockRejectedValueOnce(new Error('offline'));
  dispatch(requestPage(1));
  await pause();
  expect(getState().inAppNotifications.nextPageNetworkRequestState).toBe('failure');
  dispatch(requestPage(1));
  await pause();
  expect(getState().inAppNotifications.loadedNotificationCount).toBe(1);
});

test.each([
  ['is retried while staff look at the empty drawer', [openRightDrawerAction()], true],
  ['is not retried while the drawer is closed', [], false],
  ['is not retried by itself if there are earlier ones', [openRightDrawerAction(), firstPage], false],
])('a failed page %s', (_, before, isRetried) => {
  jest.useFakeTimers();
  const { dispatch, actions } = start();
  // The failure is dispatched directly, without a request, because it is the only action that
  // starts the retry epic.
  for (const action of [...before, fetchNextInAppNotificationsPageAsyncAction.failure()]) dispatch(action);
  // Goes well past the pause of 5 seconds, so a retry that is due has happened by then.
  jest.advanceTimersByTime(10_000);
  expect(actions.some(resetInAppNotificationPagesAction.match)).toBe(isRetried);
});

test('the unread mark disappears once the platform has marked the notification as read', async () => {
  const { dispatch, getState, mark, getSummary } = start(1);
  dispatch(requestPage(1));
  await pause();
  const markAsRead = markInAppNotificationAsReadAction({ notificationId: 1, providerId: 42 });
  mark.mockRejectedValueOnce(new Error('offline'));
  dispatch(markAsRead);
  await pause();
  // The failed call leads to no summary request, and the mark that came with the page remains.
  expect([getSummary.mock.calls.length, selectHasUnreadNotifications(getState())]).toEqual([0, true]);
  // This time the call succeeds, the epic requests the summary, and its reply clears the mark.
  dispatch(markAsRead);
  await pause();
  expect(mark).toHaveBeenLastCalledWith({ notification_id: 1, provider_id: 42 });
  expect(selectHasUnreadNotifications(getState())).toBe(false);
});

test('an order alert closes the notifications', () => {
  const { dispatch, getState } = start();
  // Opens the drawer and then the dialog, so that the alert has both of them to close.
  dispatch(openRightDrawerAction());
  dispatch(activateInAppNotificationDialogAction({ notificationId: 7 }));
  dispatch(showOrderAlertAction({ alertType: 'incomingOrder', timestamp: 0 }));
  expect(selectIsRightDrawerOpen(getState())).toBe(false);
  expect(getState().inAppNotifications.notificationIdSelectedForDialog).toBeNull();
});

test.each([
  ['a push about a notification', true, 'notification_center', true],
  ['a push while the notifications are switched off', false, 'notification_center', false],
  ['a push about something else', true, 'other', false],
])('%s', (_, isOn, push_notification_category, isReloaded) => {
  const { dispatch, actions, analytics } = start();
  // Changes one flag in a copy and keeps the others as the service has them.
  const flags = { ...featureFlags.getFlags(), enable_in_app_notifications_v1_5: isOn };
  jest.spyOn(featureFlags, 'getFlags').mockReturnValue(flags);
  const counted = jest.spyOn(analytics.events, 'inAppNotificationPushReceived');
  // The ids of a push are strings, while the event below has numbers. The type is passed on as it
  // is, even if it is a new one.
  const notification = {
    provider_id: '42',
    in_app_notification_id: '123',
    in_app_notification_type: 'A_NEW_KIND',
  };
  const data = { push_notification_category, ...notification };
  dispatch(pushNotificationReceivedAction({ identifier: '9', content: { title: null, body: null, data }, raw: null }));
  const event = { providerId: 42, notificationId: 123, notificationType: 'A_NEW_KIND' };
  // A push that doesn't cause a reload isn't counted either.
  expect(counted.mock.calls).toEqual(isReloaded ? [[event]] : []);
  expect(actions.some(resetInAppNotificationPagesAction.match)).toBe(isReloaded);
});

test('notifications are reloaded when the app returns to the foreground', () => {
  const { dispatch, actions } = start();
  dispatch(appStateChangedAction('background'));
  // The one recorded action is the dispatched one itself, so going to the background reloads
  // nothing.
  expect(actions).toHaveLength(1);
  dispatch(appStateChangedAction('active'));
  expect(actions.at(-1)).toEqual(resetInAppNotificationPagesAction());
});
