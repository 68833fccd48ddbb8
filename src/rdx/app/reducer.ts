import { createReducer } from '@reduxjs/toolkit';
import { config } from '@/config';
import { cleanupStoreAction } from '@/rdx/system/slice';
import {
  closePermissionsReminderAction,
  closeProviderMessageModalAction,
  closeUpdateReminderAction,
  fetchAppVersionDataAsyncAction,
  fetchFeatureFlagsAuthAsyncAction,
  fetchLoginInitializationInfo,
  fetchProviderMessagesAsyncAction,
  warmUpProviderAppAsyncAction,
} from './actions';
import { type AppSliceState, AppVersionState } from './types';

const initialState: AppSliceState = {
  appVersionState: { app_version_state: AppVersionState.OK },
  appVersionRequestDate: 0,
  appVersionRequestState: 'unset',
  providerMessagesRequestState: 'unset',
  lastDateWhenUpdateReminderWasShown: 0,
  lastPermissionReminderVisibleTimestamp: 0,
  isFeatureFlagsAuthSynced: false,
  loginInitializationInfo: { partnerOnboardingUrl: config.partnerPortalUrl },
  isAppInstalledFromPlayMarket: false,
  isAppWarm: false,
  providerMessages: { provider_id: 0, provider_messages: [] },
};

const markFlagsSynced = (state: AppSliceState) => {
  state.isFeatureFlagsAuthSynced = true;
};

export const appReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(fetchAppVersionDataAsyncAction.request, (state) => {
      state.appVersionRequestState = 'waiting';
    })
    .addCase(fetchAppVersionDataAsyncAction.success, (state, { payload }) => {
      state.appVersionRequestState = 'success';
      state.appVersionState = payload;
      state.appVersionRequestDate = TarvAdjustedDate.now();
    })
    .addCase(fetchAppVersionDataAsyncAction.failure, (state) => {
      state.appVersionRequestState = 'failure';
    })
    .addCase(fetchProviderMessagesAsyncAction.request, (state) => {
      state.providerMessagesRequestState = 'waiting';
    })
    .addCase(fetchProviderMessagesAsyncAction.success, (state, { payload }) => {
      state.providerMessagesRequestState = 'success';
      state.providerMessages = payload;
    })
    .addCase(fetchProviderMessagesAsyncAction.failure, (state) => {
      state.providerMessagesRequestState = 'failure';
    })
    .addCase(closeProviderMessageModalAction, ({ providerMessages }) => {
      providerMessages.provider_messages.shift();
    })
    .addCase(cleanupStoreAction, (state) => {
      state.providerMessages = initialState.providerMessages;
    })
    .addCase(fetchLoginInitializationInfo.success, (state, { payload }) => {
      // If a response lacks the address of the partner portal, the last one is kept.
      const partnerOnboardingUrl = payload.partnerOnboardingUrl || state.loginInitializationInfo.partnerOnboardingUrl;
      state.loginInitializationInfo = { ...payload, partnerOnboardingUrl };
    })
    .addCase(warmUpProviderAppAsyncAction.success, (state, { payload }) => {
      state.isAppWarm = true;
      state.isAppInstalledFromPlayMarket = payload.isAppInstalledFromPlayMarket;
    })
    .addCase(closeUpdateReminderAction, (state) => {
      state.lastDateWhenUpdateReminderWasShown = TarvAdjustedDate.now();
    })
    .addCase(closePermissionsReminderAction, (state) => {
      state.lastPermissionReminderVisibleTimestamp = TarvAdjustedDate.now();
    })
    .addCase(fetchFeatureFlagsAuthAsyncAction.success, markFlagsSynced)
    .addCase(fetchFeatureFlagsAuthAsyncAction.failure, markFlagsSynced),
);
