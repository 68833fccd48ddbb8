/*
 * Brings together the actions, the reducer and the selectors of the cash dialogs. A show action
 * opens one dialog and records its order, from which a selector finds the amount to pay. The
 * reducer doesn't handle the two async actions, so reporting the cash doesn't close a dialog by
 * itself: that takes the hide action.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { RootState } from '@/rdx/allReducers';
import { getAmountToPay, type OrderId } from '@/rdx/order/types';

/** Which cash dialog is open, and for which order. */
interface CashSliceState {
  /**
   * At most one of these three flags is true, because openDialog sets one of them on top of the
   * closed state.
   */
  shouldShowTakeawayPaymentConfirmationDialog: boolean;
  shouldShowCourierPaymentConfirmationDialog: boolean;
  shouldShowOwnDeliveryPaymentConfirmationDialog: boolean;
  /**
   * Set together with a flag, and absent while no dialog is open.
   */
  orderIdPendingPaymentConfirmation?: string;
}

interface OfOrder {
  orderId: OrderId;
}

/**
 * The error is unknown because anything can be thrown; code that reads it has to narrow it first.
 */
type Failure = OfOrder & { error: unknown };

/** The courier has handed over the cash. */
export const confirmCashReceivedAction = createAsyncAction<OfOrder, OfOrder, Failure>('@cash/CONFIRM_CASH_RECEIVED');
/** The courier hasn't handed over the cash. */
export const rejectCashReceivedAction = createAsyncAction<OfOrder, OfOrder, Failure>('@cash/REJECT_CASH_RECEIVED');

export const showTakeawayPaymentConfirmationDialogAction = createAction<OfOrder>(
  '@cash/SHOW_TAKEAWAY_PAYMENT_CONFIRMATION_DIALOG',
);
export const showCourierPaymentConfirmationDialogAction = createAction<OfOrder>(
  '@cash/SHOW_COURIER_PAYMENT_CONFIRMATION_DIALOG',
);
export const showOwnDeliveryPaymentConfirmationDialogAction = createAction<OfOrder>(
  '@cash/SHOW_OWN_DELIVERY_PAYMENT_CONFIRMATION_DIALOG',
);
/**
 * Has no payload, because it closes whichever dialog is open.
 */
export const hidePaymentConfirmationDialogAction = createAction('@cash/HIDE_PAYMENT_CONFIRMATION_DIALOG');

/**
 * The hide case returns this object itself, so hiding when nothing has been opened keeps the same
 * reference and causes no change.
 */
const initialState: CashSliceState = {
  shouldShowTakeawayPaymentConfirmationDialog: false,
  shouldShowCourierPaymentConfirmationDialog: false,
  shouldShowOwnDeliveryPaymentConfirmationDialog: false,
};

/** Only one dialog is open at a time: a new one replaces any other. */
const openDialog = (dialog: Exclude<keyof CashSliceState, 'orderIdPendingPaymentConfirmation'>, orderId: string) => ({
  ...initialState,
  [dialog]: true,
  orderIdPendingPaymentConfirmation: orderId,
});

/**
 * No case looks at the old state. If the courier dialog is open for order A and the takeaway
 * dialog is shown for B, the courier flag is false again and the id is B.
 */
export const cashReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(showTakeawayPaymentConfirmationDialogAction, (_, { payload }) =>
      openDialog('shouldShowTakeawayPaymentConfirmationDialog', payload.orderId),
    )
    .addCase(showCourierPaymentConfirmationDialogAction, (_, { payload }) =>
      openDialog('shouldShowCourierPaymentConfirmationDialog', payload.orderId),
    )
    .addCase(showOwnDeliveryPaymentConfirmationDialogAction, (_, { payload }) =>
      openDialog('shouldShowOwnDeliveryPaymentConfirmationDialog', payload.orderId),
    )
    .addCase(hidePaymentConfirmationDialogAction, () => initialState),
);

export const selectShouldShowTakeawayPaymentConfirmationDialog = ({ cash }: RootState) =>
  cash.shouldShowTakeawayPaymentConfirmationDialog;

export const selectShouldShowCourierPaymentConfirmationDialog = ({ cash }: RootState) =>
  cash.shouldShowCourierPaymentConfirmationDialog;

export const selectShouldShowOwnDeliveryPaymentConfirmationDialog = ({ cash }: RootState) =>
  cash.shouldShowOwnDeliveryPaymentConfirmationDialog;

export const selectIdOfOrderPendingPaymentConfirmation = ({ cash }: RootState) =>
  cash.orderIdPendingPaymentConfirmation;

export const selectPriceStrOfOrderPendingPaymentConfirmation = (state: RootState) => {
  const orderId = selectIdOfOrderPendingPaymentConfirmation(state);
  // The id can point to an order that isn't in the map; the price is then undefined, just as when
  // no dialog is open.
  const order = orderId ? state.order.ordersMap[orderId] : undefined;
  return order && getAmountToPay(order);
};
