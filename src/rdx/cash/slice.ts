import { createAction, createReducer } from '@reduxjs/toolkit';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { RootState } from '@/rdx/allReducers';
import { getAmountToPay, type OrderId } from '@/rdx/order/types';

/** Which cash dialog is open, and for which order. */
interface CashSliceState {
  shouldShowTakeawayPaymentConfirmationDialog: boolean;
  shouldShowCourierPaymentConfirmationDialog: boolean;
  shouldShowOwnDeliveryPaymentConfirmationDialog: boolean;
  orderIdPendingPaymentConfirmation?: string;
}

interface OfOrder {
  orderId: OrderId;
}

type Failure = OfOrder & { error: unknown };

/** The courier handed the cash over. */
export const confirmCashReceivedAction = createAsyncAction<OfOrder, OfOrder, Failure>('@cash/CONFIRM_CASH_RECEIVED');
/** The courier did not. */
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
export const hidePaymentConfirmationDialogAction = createAction('@cash/HIDE_PAYMENT_CONFIRMATION_DIALOG');

const initialState: CashSliceState = {
  shouldShowTakeawayPaymentConfirmationDialog: false,
  shouldShowCourierPaymentConfirmationDialog: false,
  shouldShowOwnDeliveryPaymentConfirmationDialog: false,
};

/** One question at a time: a new one takes the place of any other, whose order may be long gone. */
const ask = (dialog: Exclude<keyof CashSliceState, 'orderIdPendingPaymentConfirmation'>, orderId: string) => ({
  ...initialState,
  [dialog]: true,
  orderIdPendingPaymentConfirmation: orderId,
});

export const cashReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(showTakeawayPaymentConfirmationDialogAction, (_, { payload }) =>
      ask('shouldShowTakeawayPaymentConfirmationDialog', payload.orderId),
    )
    .addCase(showCourierPaymentConfirmationDialogAction, (_, { payload }) =>
      ask('shouldShowCourierPaymentConfirmationDialog', payload.orderId),
    )
    .addCase(showOwnDeliveryPaymentConfirmationDialogAction, (_, { payload }) =>
      ask('shouldShowOwnDeliveryPaymentConfirmationDialog', payload.orderId),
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
  const order = orderId ? state.order.ordersMap[orderId] : undefined;
  return order && getAmountToPay(order);
};
