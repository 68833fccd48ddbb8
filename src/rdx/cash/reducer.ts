import { createReducer } from '@reduxjs/toolkit';
import {
  hidePaymentConfirmationDialogAction,
  showCourierPaymentConfirmationDialogAction,
  showOwnDeliveryPaymentConfirmationDialogAction,
  showTakeawayPaymentConfirmationDialogAction,
} from './actions';
import type { CashSliceState } from './types';

const initialState: CashSliceState = {
  shouldShowTakeawayPaymentConfirmationDialog: false,
  shouldShowCourierPaymentConfirmationDialog: false,
  shouldShowOwnDeliveryPaymentConfirmationDialog: false,
};

export const cashReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(showTakeawayPaymentConfirmationDialogAction, (state, { payload }) => {
      state.shouldShowTakeawayPaymentConfirmationDialog = true;
      state.orderIdPendingPaymentConfirmation = payload.orderId;
    })
    .addCase(showCourierPaymentConfirmationDialogAction, (state, { payload }) => {
      state.shouldShowCourierPaymentConfirmationDialog = true;
      state.orderIdPendingPaymentConfirmation = payload.orderId;
    })
    .addCase(showOwnDeliveryPaymentConfirmationDialogAction, (state, { payload }) => {
      state.shouldShowOwnDeliveryPaymentConfirmationDialog = true;
      state.orderIdPendingPaymentConfirmation = payload.orderId;
    })
    .addCase(hidePaymentConfirmationDialogAction, () => initialState),
);
