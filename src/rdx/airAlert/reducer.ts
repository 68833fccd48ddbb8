import { createReducer } from '@reduxjs/toolkit';
import { cleanupStoreAction } from '@/rdx/system/actions';
import {
  acknowledgeAirAlertAction,
  airAlertCountdownEndedAction,
  resetAirAlertCountdownStateAction,
  setAirAlertAction,
} from './actions';
import type { AirAlertSliceState } from './types';

const noCountdown = { orderCancellationTimestamp: null, isCountdownRunning: false, isAirAlertModalDismissed: false };

const initialState: AirAlertSliceState = { activeAirAlertId: null, ...noCountdown };

export const airAlertReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(setAirAlertAction, (_, { payload }) => ({
      activeAirAlertId: payload.deactivationActionId,
      orderCancellationTimestamp: payload.orderCancellationTimestamp,
      isCountdownRunning: true,
      isAirAlertModalDismissed: false,
    }))
    .addCase(acknowledgeAirAlertAction, (state) => {
      state.activeAirAlertId = null;
      state.isAirAlertModalDismissed = true;
    })
    .addCase(airAlertCountdownEndedAction, (state) => {
      state.isCountdownRunning = false;
    })
    .addCase(resetAirAlertCountdownStateAction, (state) => {
      Object.assign(state, noCountdown);
    })
    .addCase(cleanupStoreAction, () => initialState),
);
