import { createAction, createReducer } from '@reduxjs/toolkit';
import type { Connectivity } from '@/platform/network/contract';
import type { RootState } from '@/rdx/allReducers';

interface NetworkSliceState {
  /** The last known connectivity; true until the device reports something else. */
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
    // An unknown connection counts as online. The app then keeps sending requests, which fail if it is offline.
    state.isConnected = payload ?? true;
    state.internetLostTimestamp = state.isConnected ? null : TarvAdjustedDate.now();
  }),
);

export const selectIsInternetConnected = ({ network }: RootState) => network.isConnected;

export const selectInternetLostTimestamp = ({ network }: RootState) => network.internetLostTimestamp;
