/*
 * Checks that opening a dialog replaces the one before it, and that hiding returns to the closed
 * state.
 */
import {
  cashReducer,
  hidePaymentConfirmationDialogAction,
  showCourierPaymentConfirmationDialogAction,
  showTakeawayPaymentConfirmationDialogAction,
} from './slice';

it('shows one dialog at a time, because the answer applies to the latest order', () => {
  const closed = cashReducer(undefined, { type: 'start' });
  const courier = cashReducer(closed, showCourierPaymentConfirmationDialogAction({ orderId: 'A' }));
  // Starts with the courier dialog open, so a flag left over from it would show up below.
  const takeaway = cashReducer(courier, showTakeawayPaymentConfirmationDialogAction({ orderId: 'B' }));
  expect(takeaway).toEqual({
    shouldShowCourierPaymentConfirmationDialog: false,
    shouldShowTakeawayPaymentConfirmationDialog: true,
    shouldShowOwnDeliveryPaymentConfirmationDialog: false,
    orderIdPendingPaymentConfirmation: 'B',
  });
  // Expects the very same object, not just an equal one.
  expect(cashReducer(takeaway, hidePaymentConfirmationDialogAction())).toBe(closed);
});
