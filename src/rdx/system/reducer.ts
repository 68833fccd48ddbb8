import { createReducer } from '@reduxjs/toolkit';
import { getDeviceName } from '@/foundation/device/deviceQueries';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { announcePollingResponse } from '@/rdx/order/actions';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import { notifyUserActivityAction } from '@/rdx/session/actions';
import {
  appStateChangedAction,
  closeAppAction,
  lowMemoryAction,
  noteCriticalSettingsRestartAction,
  restartAppAction,
  setCriticalSettingsChangeTimestampAction,
  uiMountedAction,
} from './actions';
import { AppStates, type SystemSliceState } from './types';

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
