/*
 * Saving the app version takes no payload; the OTA version is passed in.
 */
import { createAction } from '@reduxjs/toolkit';

export const saveAppVersionAction = createAction('@appVersion/SAVE_APP_VERSION');
export const saveOtaUpdateVersionAction = createAction<string>('@appVersion/SAVE_OTA_UPDATE_VERSION');
