/*
 * Keeps which cash dialog is open and for which order. Each show action builds a fresh state from
 * the closed one through a shared helper, and the hide action goes back to the closed state
 * itself.
 */
import { createReducer } from '@reduxjs/toolkit';
import {
  hidePaymentConfirmationDialogAction,
  showCourierPaymentConfirmationDialogAction,
  showOwnDeliveryPaymentConfirmationDialogAction,
  showTakeawayPaymentConfirmationDialogAction,
} from './actions';
import type { CashSliceState } from './types';

/**
 * Serves as the start, as the base of each question and as the closed state.
 */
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

/**
 * The cases ignore the old state: if the courier dialog is open for A, a takeaway action for B
 * leaves only the takeaway flag true and B as the id.
 */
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
