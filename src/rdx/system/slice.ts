import { type Action, createAction, createReducer } from '@reduxjs/toolkit';
import { getDeviceName } from '@/foundation/device/deviceQueries';
import type { MemoryUsage } from '@/platform/memory/contract';
import type { RootState } from '@/rdx/allReducers';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { announcePollingResponse } from '@/rdx/order/actions';
import { selectActiveOrdersCount } from '@/rdx/order/selectors';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import { notifyUserActivityAction } from '@/rdx/session/actions';

export const AppStates = { active: 'active', background: 'background', inactive: 'inactive' } as const;
export type AppStates = keyof typeof AppStates;

/** The state of the application itself. Kept across restarts; times are in milliseconds unless the name says otherwise. */
export interface SystemSliceState {
  currentState: AppStates | null;
  becomeInactiveTimestamp: number;
  serialNumber: string | null;
  blobRegistryInfo: { blobRegistrySize: number; blobRegistryWarning: boolean; blobRegistrySizeType: string };
  latestMemorySnapshot: MemoryUsage;
  /** A later timestamp in a polling response restarts the app. */
  criticalSettingsChangeTimestamp: number | null;
  /** When such a timestamp last restarted the app. */
  criticalSettingsRestartTimestamp: number;
  applicationStartTime: number;
  isUIMounted: boolean;
  lastUserActivity: number;
  deviceName: string;
  isPermissionsReminderVisible: boolean;
  localTimeMinusServerTimeSeconds: number | null;
  serverTimeSeconds: number | null;
  /** True after a restart by the app itself: the platform's cache may still contain what caused it. */
  shouldSkipProviderCacheAfterRestart: boolean;
  isClosingApp: boolean;
}

export const collectDeviceMetricsAction = createAction('@system/COLLECT_DEVICE_METRICS');
export const lowMemoryAction = createAction<MemoryUsage>('@system/LOW_MEMORY');
/** Removes the data of the signed-in user. Only dispatched at a logout. */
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
/** Dispatched before the app restarts because of changed settings. */
export const noteCriticalSettingsRestartAction = createAction('@system/NOTE_CRITICAL_SETTINGS_RESTART');
export const checkBlobRegistrySizeAction = createAction('@system/CHECK_BLOB_REGISTRY_SIZE');
export const checkAndInstallOtaUpdates = createAction<{ ageForceUpdateInMs: number; isManualCheck: boolean }>(
  '@system/CHECK_AND_INSTALL_OTA_UPDATES',
);

const initialState: SystemSliceState = {
  currentState: null,
  becomeInactiveTimestamp: 0,
  serialNumber: null,
  blobRegistryInfo: { blobRegistrySize: 0, blobRegistryWarning: false, blobRegistrySizeType: 'S' },
  latestMemorySnapshot: { appUsed: 0, systemTotal: 0, systemFree: 0, systemUsed: 0 },
  criticalSettingsChangeTimestamp: null,
  criticalSettingsRestartTimestamp: 0,
  applicationStartTime: 0,
  isUIMounted: false,
  lastUserActivity: 0,
  deviceName: getDeviceName(),
  isPermissionsReminderVisible: false,
  localTimeMinusServerTimeSeconds: null,
  serverTimeSeconds: null,
  shouldSkipProviderCacheAfterRestart: false,
  isClosingApp: false,
};

const trustProviderCache = (state: SystemSliceState) => {
  state.shouldSkipProviderCacheAfterRestart = false;
};

export const systemReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(warmUpProviderAppAsyncAction.request, (state, { payload }) => {
      state.applicationStartTime = payload;
      state.isClosingApp = false;
    })
    .addCase(lowMemoryAction, (state, { payload }) => {
      state.latestMemorySnapshot = payload;
    })
    .addCase(announcePollingResponse, (state, { payload: { timing } }) => {
      const { serverTimeFromResponseEpochSeconds: serverTime } = timing;
      if (serverTime === undefined) return;
      const localTime = timing.localTimeBeforeRequestEpochSeconds + timing.requestDurationSeconds;
      state.localTimeMinusServerTimeSeconds = localTime - serverTime;
      state.serverTimeSeconds = serverTime;
    })
    .addCase(appStateChangedAction, (state, { payload }) => {
      state.currentState = payload;
      if (payload === AppStates.active) state.isClosingApp = false;
      else state.becomeInactiveTimestamp = TarvAdjustedDate.now();
    })
    .addCase(notifyUserActivityAction, (state) => {
      state.lastUserActivity = TarvAdjustedDate.now();
    })
    .addCase(uiMountedAction, (state, { payload }) => {
      state.isUIMounted = payload;
    })
    .addCase(setCriticalSettingsChangeTimestampAction, (state, { payload }) => {
      state.criticalSettingsChangeTimestamp = payload;
    })
    .addCase(noteCriticalSettingsRestartAction, (state) => {
      state.criticalSettingsRestartTimestamp = TarvAdjustedDate.now();
    })
    .addCase(restartAppAction, (state) => {
      state.shouldSkipProviderCacheAfterRestart = true;
    })
    .addCase(getProviderInfosAsyncAction.success, trustProviderCache)
    .addCase(getProviderInfosAsyncAction.failure, trustProviderCache)
    .addCase(closeAppAction, (state) => {
      state.isClosingApp = true;
    }),
);

/** True when staff see the app again, on a new screen or on the last one. */
export const isOpened = (action: Action) =>
  (uiMountedAction.match(action) && action.payload) ||
  (appStateChangedAction.match(action) && action.payload === AppStates.active);

export const selectAppState = ({ system }: RootState) => system.currentState;
export const selectBecomeInactiveTimestamp = ({ system }: RootState) => system.becomeInactiveTimestamp;
export const selectApplicationStartTime = ({ system }: RootState) => system.applicationStartTime;
export const selectLastUserActivityTimestamp = ({ system }: RootState) => system.lastUserActivity;
export const selectCriticalSettingsChangeTimestamp = ({ system }: RootState) => system.criticalSettingsChangeTimestamp;
export const selectCriticalSettingsRestartTimestamp = ({ system }: RootState) =>
  system.criticalSettingsRestartTimestamp;
export const selectLocalTimeMinusServerTimeSeconds = ({ system }: RootState) => system.localTimeMinusServerTimeSeconds;
export const selectServerTime = ({ system }: RootState) => system.serverTimeSeconds;
export const selectIsClosingApp = ({ system }: RootState) => system.isClosingApp;
export const selectShouldSkipProviderCacheAfterRestart = ({ system }: RootState) =>
  system.shouldSkipProviderCacheAfterRestart;

/** Updates restart the app, which must not happen while there are active orders. */
export const selectCanInstallUpdateNow = (state: RootState) => selectActiveOrdersCount(state) === 0;
