import { createReducer } from '@reduxjs/toolkit';
import { internetStateChangedAction } from './actions';
import type { NetworkSliceState } from './types';

const initialState: NetworkSliceState = { isConnected: true, internetLostTimestamp: null };

export const networkReducer = createReducer(initialState, (builder) =>
  builder.addCase(internetStateChangedAction, (state, { payload }) => {
    if (payload === state.isConnected) return;
    // A device that gives no answer counts as online: work goes on, and a failed request tells the truth.
    state.isConnected = payload ?? true;
    state.internetLostTimestamp = state.isConnected ? null : TarvAdjustedDate.now();
  }),
);
