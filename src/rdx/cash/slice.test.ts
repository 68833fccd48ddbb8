import {
  cashReducer,
  hidePaymentConfirmationDialogAction,
  showCourierPaymentConfirmationDialogAction,
  showTakeawayPaymentConfirmationDialogAction,
} from './slice';

it('asks one question at a time: the answer to an old one would go to the newest order', () => {
  const closed = cashReducer(undefined, { type: 'start' });
  const courier = cashReducer(closed, showCourierPaymentConfirmationDialogAction({ orderId: 'A' }));
  const takeaway = cashReducer(courier, showTakeawayPaymentConfirmationDialogAction({ orderId: 'B' }));
  expect(takeaway).toEqual({
    shouldShowCourierPaymentConfirmationDialog: false,
    shouldShowTakeawayPaymentConfirmationDialog: true,
    shouldShowOwnDeliveryPaymentConfirmationDialog: false,
    orderIdPendingPaymentConfirmation: 'B',
  });
  expect(cashReducer(takeaway, hidePaymentConfirmationDialogAction())).toBe(closed);
});
