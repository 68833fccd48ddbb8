/*
 * Keeps the notification settings of one selected provider and the progress of their fetch. A
 * request with `isInitializingFetch` selects the provider and clears the old entries. Refreshes,
 * results and edits take effect only if they carry that same provider id, so a late response for a
 * provider left behind changes nothing.
 */
import { createReducer } from '@reduxjs/toolkit';
import { fetchNotificationSettingsForProviderAsyncAction, setNotificationSettingAction } from './actions';
import type { NotificationSettingsSliceState } from './types';

const initialState: NotificationSettingsSliceState = {
  settingsForSelectedProviderFetchState: 'unset',
  settingsForSelectedProvider: {},
};

export const notificationSettingsReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(fetchNotificationSettingsForProviderAsyncAction.request, (state, { payload }) => {
      if (payload.isInitializingFetch) {
        return {
          selectedProviderId: payload.providerId,
          settingsForSelectedProviderFetchState: 'waitingInitial',
          settingsForSelectedProvider: {},
        };
      }
      // Until an initializing request has set the selected id, it is undefined and no refresh
      // matches here.
      if (payload.providerId === state.selectedProviderId) state.settingsForSelectedProviderFetchState = 'waiting';
      return state;
    })
    .addCase(fetchNotificationSettingsForProviderAsyncAction.success, (state, { payload }) => {
      const { providerId, settings } = payload;
      const [provider] = settings;
      if (providerId !== state.selectedProviderId || !provider || settings.length > 1) return;
      state.settingsForSelectedProviderFetchState = 'success';
      // The map is replaced, not merged: a type that the response lacks loses its entry, and of
      // two settings for one type the last wins.
      state.settingsForSelectedProvider = Object.fromEntries(
        provider.notification_permission_settings.map((setting) => [
          setting.notification_type,
          setting.permission_level,
        ]),
      );
    })
    .addCase(fetchNotificationSettingsForProviderAsyncAction.failure, (state, { payload }) => {
      if (payload.providerId === state.selectedProviderId) state.settingsForSelectedProviderFetchState = 'failure';
    })
    .addCase(setNotificationSettingAction, (state, { payload }) => {
      if (payload.providerId !== state.selectedProviderId) return;
      state.settingsForSelectedProvider[payload.notificationType] = payload.permissionLevel;
    }),
);
