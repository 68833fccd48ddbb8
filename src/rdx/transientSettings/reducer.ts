/*
 * Holds the selected settings entry, which a cleanup clears by returning to the empty initial
 * state.
 */
import { createReducer } from '@reduxjs/toolkit';
import { cleanupSettingsAction, setSelectedSettingAction } from './actions';
import type { TransientSettingsSliceState } from './types';

const initialState: TransientSettingsSliceState = {};

export const transientSettingsReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(setSelectedSettingAction, (state, { payload }) => {
      // An undefined payload is valid and clears the selection.
      state.selectedSetting = payload;
    })
    .addCase(cleanupSettingsAction, () => initialState),
);
