import { createAction } from '@reduxjs/toolkit';
import type { SettingsRoute } from '@/rdx/navigation/routes';

/** Without a route no entry is selected. */
export const setSelectedSettingAction = createAction<SettingsRoute | undefined>(
  '@transientSettings/SET_SELECTED_SETTING',
);
export const cleanupSettingsAction = createAction('@transientSettings/CLEANUP');
