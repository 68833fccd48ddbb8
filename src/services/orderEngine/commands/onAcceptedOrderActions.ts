import type { Action } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';
import { setClientStoredPreparationDurationAction } from '@/rdx/order/actions';
import { printOrderReceiptAsyncAction } from '@/rdx/printer/actions';
import { selectIsAutomaticPrintingEnabledInSettings, selectIsPrintingEnabledInSettings } from '@/rdx/printer/selectors';

/** What follows an acceptance. The receipt tells the agreed time, which the polls do not know yet. */
export const onAcceptedOrderActions = (state: RootState, orderId: string, preparationDuration: number): Action[] => {
  const actions: Action[] = [setClientStoredPreparationDurationAction({ orderId, preparationDuration })];
  if (selectIsPrintingEnabledInSettings(state) && selectIsAutomaticPrintingEnabledInSettings(state)) {
    actions.push(printOrderReceiptAsyncAction.request({ orderId, isAutomatic: true }));
  }
  return actions;
};
