/*
 * Saves two versions in the store and reads them back. The OTA version comes with its action,
 * while the installed one is looked up by the reducer.
 */
import { createAction, createReducer } from '@reduxjs/toolkit';
import { config } from '@/config';
import { appInformation } from '@/platform/appInformation';
import type { RootState } from '@/rdx/allReducers';

/** The versions that ran last. Kept across restarts. */
export interface AppVersionSliceState {
  installedAppVersion: string;
  otaUpdateVersion: string;
}

export const saveAppVersionAction = createAction('@appVersion/SAVE_APP_VERSION');
export const saveOtaUpdateVersionAction = createAction<string>('@appVersion/SAVE_OTA_UPDATE_VERSION');

/**
 * Empty strings stand for versions that have not been saved yet.
 */
const initialState: AppVersionSliceState = { installedAppVersion: '', otaUpdateVersion: '' };

export const appVersionReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(saveAppVersionAction, (state) => {
      // Takes the value that `appInformation` holds at this moment, so a later change needs
      // another save.
      state.installedAppVersion = appInformation.version;
    })
    .addCase(saveOtaUpdateVersionAction, (state, { payload }) => {
      state.otaUpdateVersion = payload;
    }),
);

export const selectInstalledAppVersion = ({ appVersion }: RootState) => appVersion.installedAppVersion;

/**
 * Independent of the state, so saving a version does not change it.
 */
export const selectAppVersion = () => config.version;

export const selectOtaUpdateVersion = ({ appVersion }: RootState) => appVersion.otaUpdateVersion;
