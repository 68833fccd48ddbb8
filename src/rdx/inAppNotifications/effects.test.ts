import { openRightDrawerAction } from '@/rdx/navigation/actions';
import { selectIsRightDrawerOpen } from '@/rdx/navigation/selectors';
import { showOrderAlertAction } from '@/rdx/order/actions';
import { startStore } from '@/rdx/testing/startStore';
import { activateInAppNotificationDialogAction } from './actions';
import { inAppNotificationsEpics } from './effects';

test('notifications make way for an order alert', () => {
  const { dispatch, getState } = startStore(inAppNotificationsEpics);
  dispatch(openRightDrawerAction());
  dispatch(activateInAppNotificationDialogAction({ notificationId: 7 }));
  dispatch(showOrderAlertAction({ alertType: 'incomingOrder', timestamp: 0 }));
  expect(selectIsRightDrawerOpen(getState())).toBe(false);
  expect(getState().inAppNotifications.notificationIdSelectedForDialog).toBeNull();
});
