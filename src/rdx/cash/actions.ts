/*
 * Defines the actions that confirm or reject a cash payment and that show or hide its dialogs.
 */
import { createAction } from '@reduxjs/toolkit';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { OrderId } from '@/rdx/order/types';

interface OfOrder {
  orderId: OrderId;
}

/**
 * Keeps the order's id beside the error, so that a failure can be matched to its order.
 */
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
/**
 * Needs no order id and is the one counterpart to the three actions that show a dialog.
 */
export const hidePaymentConfirmationDialogAction = createAction('@cash/HIDE_PAYMENT_CONFIRMATION_DIALOG');
