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
      state.settingsForSelectedProviderFetchState = payload.isInitializingFetch ? 'waitingInitial' : 'waiting';
      if (payload.isInitializingFetch) state.settingsForSelectedProvider = {};
    })
    .addCase(fetchNotificationSettingsForProviderAsyncAction.success, (state, { payload: { settings } }) => {
      const [provider] = settings;
      if (!provider || settings.length > 1) return;
      state.settingsForSelectedProviderFetchState = 'success';
      state.settingsForSelectedProvider = Object.fromEntries(
        provider.notification_permission_settings.map((setting) => [
          setting.notification_type,
          setting.permission_level,
        ]),
      );
    })
    .addCase(fetchNotificationSettingsForProviderAsyncAction.failure, (state) => {
      state.settingsForSelectedProviderFetchState = 'failure';
    })
    .addCase(setNotificationSettingAction, (state, { payload }) => {
      state.settingsForSelectedProvider[payload.notificationType] = payload.permissionLevel;
    }),
);
