/*
 * Remembers which settings entry is selected. Selecting another replaces it, while selecting
 * undefined or dispatching the cleanup leaves none. The selector reads the entry from the
 * `transientSettings` branch.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';
import type { SettingsRoute } from '@/rdx/navigation/routes';

interface TransientSettingsSliceState {
  /** The settings entry that was selected last. */
  selectedSetting?: SettingsRoute;
}

/** Without a route no entry is selected. */
export const setSelectedSettingAction = createAction<SettingsRoute | undefined>(
  '@transientSettings/SET_SELECTED_SETTING',
);
/**
 * Dispatched by `cleanupEpic` when the store is cleaned up.
 */
export const cleanupSettingsAction = createAction('@transientSettings/CLEANUP');

const initialState: TransientSettingsSliceState = {};

export const transientSettingsReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(setSelectedSettingAction, (state, { payload }) => {
      // Without a route this stores undefined, which reads the same as the initial state.
      state.selectedSetting = payload;
    })
    .addCase(cleanupSettingsAction, () => initialState),
);

export const selectCurrentSelectedSetting = ({ transientSettings }: RootState) => transientSettings.selectedSetting;
