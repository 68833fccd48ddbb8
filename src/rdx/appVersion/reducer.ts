/*
 * Keeps the two saved versions, both empty until their first save. The installed version is read
 * from `appInformation` while the action is reduced, so the action itself carries none.
 */
import { createReducer } from '@reduxjs/toolkit';
import { appInformation } from '@/platform/appInformation';
import { saveAppVersionAction, saveOtaUpdateVersionAction } from './actions';
import type { AppVersionSliceState } from './types';

const initialState: AppVersionSliceState = { installedAppVersion: '', otaUpdateVersion: '' };

export const appVersionReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(saveAppVersionAction, (state) => {
      state.installedAppVersion = appInformation.version;
    })
    .addCase(saveOtaUpdateVersionAction, (state, { payload }) => {
      state.otaUpdateVersion = payload;
    }),
);
