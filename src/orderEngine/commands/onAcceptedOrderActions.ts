import type { Action } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';
import { setClientStoredPreparationDurationAction } from '@/rdx/order/actions';
import { selectOrderById } from '@/rdx/order/selectors';
import { printOrderReceiptAsyncAction } from '@/rdx/printer/actions';
import {
  selectIsAutomaticPrintingEnabledInSettings,
  selectIsPrintingEnabledInSettings,
  selectOwedReceipts,
} from '@/rdx/printer/selectors';

/**
 * An acceptance that the platform took before has seen to the receipt. While the order's new record cannot be had, staff
 * still find the button, and press it again; a second receipt would be cooked twice.
 */
const hasReceipt = (state: RootState, orderId: string) =>
  selectOwedReceipts(state).includes(orderId) ||
  selectOrderById(state, orderId)?.client_stored_agreed_preparation_duration_seconds !== undefined;

/** What follows an acceptance. The receipt tells the agreed time, which the polls do not know yet. */
export const onAcceptedOrderActions = (state: RootState, orderId: string, preparationDuration: number): Action[] => {
  const actions: Action[] = [setClientStoredPreparationDurationAction({ orderId, preparationDuration })];
  const isPrinting = selectIsPrintingEnabledInSettings(state) && selectIsAutomaticPrintingEnabledInSettings(state);
  if (isPrinting && !hasReceipt(state, orderId)) {
    actions.push(printOrderReceiptAsyncAction.request({ orderId, isAutomatic: true }));
  }
  return actions;
};
