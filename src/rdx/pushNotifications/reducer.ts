import { createReducer } from '@reduxjs/toolkit';
import { cleanupStoreAction } from '@/rdx/system/actions';
import { authenticateBrazeSuccessAction, deauthenticateBrazeAction, newPushNotificationTokenAction } from './actions';
import type { PushNotificationsSliceState } from './types';

const initialState: PushNotificationsSliceState = { isConfigured: false, isBrazeAuthenticated: false };

export const pushNotificationsReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(newPushNotificationTokenAction, (state, { payload }) => {
      state.isConfigured = true;
      state.token = payload.token;
    })
    .addCase(authenticateBrazeSuccessAction, (state) => {
      state.isBrazeAuthenticated = true;
    })
    .addCase(deauthenticateBrazeAction, (state) => {
      state.isBrazeAuthenticated = false;
    })
    .addCase(cleanupStoreAction, () => initialState),
);
