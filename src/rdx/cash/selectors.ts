/*
 * Reads the state of the cash dialogs: which one is open, for which order and at what price.
 */
import type { RootState } from '@/rdx/allReducers';

export const selectShouldShowTakeawayPaymentConfirmationDialog = ({ cash }: RootState) =>
  cash.shouldShowTakeawayPaymentConfirmationDialog;

export const selectShouldShowCourierPaymentConfirmationDialog = ({ cash }: RootState) =>
  cash.shouldShowCourierPaymentConfirmationDialog;

export const selectShouldShowOwnDeliveryPaymentConfirmationDialog = ({ cash }: RootState) =>
  cash.shouldShowOwnDeliveryPaymentConfirmationDialog;

export const selectIdOfOrderPendingPaymentConfirmation = ({ cash }: RootState) =>
  cash.orderIdPendingPaymentConfirmation;

/** What the customer pays: fees included, when there are any. */
export const selectPriceStrOfOrderPendingPaymentConfirmation = (state: RootState) => {
  const orderId = selectIdOfOrderPendingPaymentConfirmation(state);
  // Gives undefined both when no dialog is open and when the order isn't in the map.
  const order = orderId ? state.order.ordersMap[orderId] : undefined;
  // With || instead of ??, an empty final price falls back to the total too, not just a missing
  // one.
  return order?.total_price_breakdown?.final_price || order?.total.text;
};
