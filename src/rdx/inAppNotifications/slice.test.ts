import type { RootState } from '@/rdx/allReducers';
import { openRightDrawerAction } from '@/rdx/navigation/slice';
import {
  activateInAppNotificationDialogAction,
  fetchNextInAppNotificationsPageAsyncAction,
  type InAppNotification,
  inAppNotificationsReducer,
  markInAppNotificationAsReadAction,
  resetInAppNotificationPagesAction,
  selectActiveInAppNotification,
  selectHasEmptyState,
  selectHasMorePages,
  selectHasUnreadNotifications,
  selectIsNotificationRead,
  selectNotificationsSectionListData,
} from './slice';

const notification = (id: number): InAppNotification => ({
  id,
  provider_id: 42,
  type: 'ORDER_DEDUCTION',
  title: `Deduction ${id}`,
  description: '€5.00 was deducted',
  created: 1_699_995_000,
  is_read: false,
  details: { order_id: 480, order_created_ts: 1_699_990_000 },
});

const page = (pageIndex: number, ...ids: number[]) =>
  fetchNextInAppNotificationsPageAsyncAction.success({
    pageIndex,
    notificationsInPage: ids.map(notification),
    totalCount: 3,
    hasUnreadNotifications: true,
  });

const after = (...actions: Parameters<typeof inAppNotificationsReducer>[1][]) =>
  ({
    inAppNotifications: actions.reduce(inAppNotificationsReducer, inAppNotificationsReducer.getInitialState()),
  }) as RootState;

test('pages follow each other until all notifications are loaded', () => {
  expect(selectHasMorePages(after())).toBe(false);
  expect(selectHasMorePages(after(page(1, 7, 6)))).toBe(true);
  const all = after(page(1, 7, 6), page(2, 5));
  expect(selectHasMorePages(all)).toBe(false);
  // The platform has counted a third notification, but doesn't send it.
  expect(selectHasMorePages(after(page(1, 7, 6), page(2)))).toBe(false);
  expect(selectNotificationsSectionListData(all).map(({ data }) => data)).toEqual([[7, 6], [5]]);
  // A new notification has moved the others down between the two requests.
  const moved = after(page(1, 7, 6), page(2, 6, 5));
  expect(selectNotificationsSectionListData(moved).map(({ data }) => data)).toEqual([[7, 6], [5]]);
});

test('a failed page is requested again when the drawer opens', () => {
  const failed = fetchNextInAppNotificationsPageAsyncAction.failure();
  expect(selectHasEmptyState(after(failed))).toBe(false);
  expect(selectHasEmptyState(after(failed, openRightDrawerAction()))).toBe(true);
  expect(selectHasEmptyState(after(page(1, 7), openRightDrawerAction()))).toBe(false);
});

test('a reload keeps the notification that is being read', () => {
  const read = [page(1, 7, 6), activateInAppNotificationDialogAction({ notificationId: 7 })];
  const state = after(...read, resetInAppNotificationPagesAction());
  expect(selectHasEmptyState(state)).toBe(true);
  expect(selectActiveInAppNotification(state)).toEqual(notification(7));
  expect(Object.keys(state.inAppNotifications.notificationsById)).toEqual(['7']);
  expect(selectHasUnreadNotifications(state)).toBe(true);
});

test('a notification counts as read at once, and so does one that is not loaded', () => {
  const state = after(page(1, 7, 6), markInAppNotificationAsReadAction({ notificationId: 7, providerId: 42 }));
  expect([7, 6, 99].map((id) => selectIsNotificationRead(state, id))).toEqual([true, false, true]);
});
