import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import {
  hideOrderAlertAction,
  playSoundAction,
  setActionRequiredAlertAction,
  showOrderAlertAction,
} from '@/rdx/order/actions';
import type { OrderSliceState } from '@/rdx/order/types';

export const addAlertCases = (builder: ActionReducerMapBuilder<OrderSliceState>) =>
  builder
    .addCase(showOrderAlertAction, (state, { payload }) => {
      state.visibleOrderAlertType = payload.alertType;
      state.visibleOrderAlertTimestamp = payload.timestamp;
    })
    .addCase(hideOrderAlertAction, (state, { payload }) => {
      delete state.visibleOrderAlertType;
      delete state.visibleOrderAlertTimestamp;
      if (payload.alertType === 'incomingOrder') {
        state.isOrderAlertAutoDismissedWhenNotAcceptingOrders = payload.isAutomatedWhenNotAcceptingOrders ?? false;
      }
      if (payload.isManual) {
        state.lastManualOrderAlertDismissalTimestamp = payload.timestamp;
        delete state.actionRequiredAlert;
      }
    })
    .addCase(setActionRequiredAlertAction, (state, { payload }) => {
      state.actionRequiredAlert = payload.alertType;
    })
    .addCase(playSoundAction, (state, { payload }) => {
      state.isLastPlayedSoundTest = payload.isTest ?? false;
    });
