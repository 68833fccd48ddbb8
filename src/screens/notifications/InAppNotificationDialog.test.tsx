/*
 * Checks that closing the notification dialog cancels a navigation to the order that is still
 * pending, and that it leaves a finished one alone. Each case puts one deduction into the store,
 * opens it, presses its button, reports success if the case asks for it, and closes the dialog.
 * The recorded cleanup actions are then counted.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useSelector } from 'react-redux';
import {
  activateInAppNotificationDialogAction,
  dismissInAppNotificationDialogAction,
  fetchNextInAppNotificationsPageAsyncAction,
  selectShouldShowNotificationDialog,
} from '@/rdx/inAppNotifications/slice';
import { cleanupOrderHistoryAction, navigateToHistoricOrderDetailsAsyncAction } from '@/rdx/orderHistory/actions';
import { renderInApp } from '@/screens/testing/renderInApp';
import { InAppNotificationDialog } from './InAppNotificationDialog';

/**
 * The dialog has its button just for the type `ORDER_DEDUCTION` with `details`, so the test needs
 * both to find 'View details'.
 */
const notification = {
  id: 7,
  provider_id: 42,
  type: 'ORDER_DEDUCTION',
  title: 'Deduction',
  description: '€5.00 was deducted',
  created: 1_699_995_000,
  is_read: false,
  details: { order_id: 480, order_created_ts: 1_699_990_000 },
} as const;

/**
 * Unmounts the dialog as soon as the selector no longer holds. The cancelling under test happens
 * in the cleanup of an effect, so it depends on this unmount.
 */
const Frame = () => useSelector(selectShouldShowNotificationDialog) && <InAppNotificationDialog />;

test.each([
  ['pending', false, 1],
  ['done', true, 0],
])('closing a notification while the navigation to its order is %s', (_, isDone, cleanups) => {
  jest.useFakeTimers();
  const { store } = renderInApp(<Frame />, (dispatch) => {
    const page = { pageIndex: 1, notificationsInPage: [notification], totalCount: 1, hasUnreadNotifications: true };
    dispatch(fetchNextInAppNotificationsPageAsyncAction.success(page));
    dispatch(activateInAppNotificationDialogAction({ notificationId: 7 }));
  });
  act(() => jest.advanceTimersByTime(300));
  fireEvent.press(screen.getByText('View details'));
  if (isDone) act(() => void store.dispatch(navigateToHistoricOrderDetailsAsyncAction.success({ orderId: 480 })));
  act(() => void store.dispatch(dismissInAppNotificationDialogAction()));
  expect(store.actions.filter(cleanupOrderHistoryAction.match)).toHaveLength(cleanups);
  jest.useRealTimers();
});
