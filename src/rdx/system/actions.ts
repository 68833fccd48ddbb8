import { createAction } from '@reduxjs/toolkit';
import type { MemoryUsage } from '@/platform/memory/contract';
import type { AppStates } from './types';

export const collectDeviceMetricsAction = createAction('@system/COLLECT_DEVICE_METRICS');
export const lowMemoryAction = createAction<MemoryUsage>('@system/LOW_MEMORY');
/** The signed-in user's data is to be dropped. Only a logout asks for it. */
export const cleanupStoreAction = createAction('@system/CLEANUP_MEMORY_USAGE');
export const uiMountedAction = createAction<boolean>('@system/UI_MOUNTED');
export const appStateChangedAction = createAction<AppStates>('@system/APP_STATE_CHANGED');
export const restartAppAction = createAction<{ shouldSkipForegroundWait: boolean } | undefined>('@system/RESTART_APP');
export const closeAppAction = createAction<{ pressedForOrientation?: 'landscape' | 'portrait'; isKilled?: boolean }>(
  '@system/CLOSE_APP',
);
export const setCriticalSettingsChangeTimestampAction = createAction<number | null>(
  '@system/SET_CRITICAL_SETTINGS_CHANGE_TIMESTAMP',
);
/** The app is about to restart because of such a change. */
export const noteCriticalSettingsRestartAction = createAction('@system/NOTE_CRITICAL_SETTINGS_RESTART');
export const checkBlobRegistrySizeAction = createAction('@system/CHECK_BLOB_REGISTRY_SIZE');
export const checkAndInstallOtaUpdates = createAction<{ ageForceUpdateInMs: number; isManualCheck: boolean }>(
  '@system/CHECK_AND_INSTALL_OTA_UPDATES',
);
