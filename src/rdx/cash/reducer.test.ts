/*
 * Drives the reducer through two questions and the hide action, each time passing on the state
 * that an earlier step returned.
 */
import {
  hidePaymentConfirmationDialogAction,
  showCourierPaymentConfirmationDialogAction,
  showTakeawayPaymentConfirmationDialogAction,
} from './actions';
import { cashReducer } from './reducer';

it('asks about the newest order and closes all dialogs at once', () => {
  // An undefined state makes the reducer start from its initial state, which serves as the
  // reference for the last check.
  const closed = cashReducer(undefined, { type: 'start' });
  const courier = cashReducer(closed, showCourierPaymentConfirmationDialogAction({ orderId: 'A' }));
  const both = cashReducer(courier, showTakeawayPaymentConfirmationDialogAction({ orderId: 'B' }));
  expect(both).toEqual({
    shouldShowCourierPaymentConfirmationDialog: true,
    shouldShowTakeawayPaymentConfirmationDialog: true,
    shouldShowOwnDeliveryPaymentConfirmationDialog: false,
    orderIdPendingPaymentConfirmation: 'B',
  });
  // toBe compares references, so an equal copy of the initial state would fail.
  expect(cashReducer(both, hidePaymentConfirmationDialogAction())).toBe(closed);
});
