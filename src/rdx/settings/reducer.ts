import { createReducer } from '@reduxjs/toolkit';
import {
  setEnableDisplayingPreparationCompletionTimestampAction,
  setEnableLongerStartPrepSoundAction,
  setMapSearchByAddressEnabledAction,
} from './actions';
import type { SettingsSliceState } from './types';

const initialState: SettingsSliceState = { enableMapSearchByAddress: false };

export const settingsReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(setEnableLongerStartPrepSoundAction, (state, { payload }) => {
      state.enableLongerStartPrepSound = payload;
    })
    .addCase(setMapSearchByAddressEnabledAction, (state, { payload }) => {
      state.enableMapSearchByAddress = payload;
    })
    .addCase(setEnableDisplayingPreparationCompletionTimestampAction, (state, { payload }) => {
      state.enableDisplayingPreparationCompletionTimestamp = payload;
    }),
);
