import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Connectivity } from '@/platform/network/contract';
import type { RootState } from '@/rdx/allReducers';

interface NetworkSliceState {
  /** The last known connectivity; true until the device says otherwise. */
  isConnected: boolean;
  /** When the device went offline, in corrected milliseconds; null while it is online. */
  internetLostTimestamp: number | null;
}

export const internetStateChangedAction = createAction<Connectivity>('@network/INTERNET_STATE_CHANGED');

/** The payload is the time spent offline, in seconds. */
export const internetRestored = createAction<number>('@network/INTERNET_RESTORED');

const initialState: NetworkSliceState = { isConnected: true, internetLostTimestamp: null };

export const networkReducer = createReducer(initialState, (builder) =>
  builder.addCase(internetStateChangedAction, (state, { payload }) => {
    if (payload === state.isConnected) return;
    // A device that gives no answer counts as online: work goes on, and a failed request tells the truth.
    state.isConnected = payload ?? true;
    state.internetLostTimestamp = state.isConnected ? null : TarvAdjustedDate.now();
  }),
);

export const selectIsInternetConnected = ({ network }: RootState) => network.isConnected;

export const selectInternetLostTimestamp = ({ network }: RootState) => network.internetLostTimestamp;
