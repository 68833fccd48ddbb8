import { createAction } from '@reduxjs/toolkit';
import type { AppContentOrientation } from './types';

export const AppOrientationActionTypes = {
  SET_APP_CURRENT_ORIENTATION: '@orientation/SET_APP_CURRENT_ORIENTATION',
} as const;

export const setAppContentOrientationAction = createAction<{ orientation: AppContentOrientation }>(
  AppOrientationActionTypes.SET_APP_CURRENT_ORIENTATION,
);
