/*
 * Records whether support is open: a launch turns isWebappVisible on, and closeSupport turns it
 * off.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import {
  closeSupport,
  launchActiveOrderSupportWebview,
  launchPastOrderSupportWebview,
  launchSupportWebview,
  launchSupportWebviewUrl,
} from './actions';
import type { WebappGatewaySliceState } from './types';

const initialState: WebappGatewaySliceState = { isWebappVisible: false };

/**
 * Matches the launches alone, not the requests that follow. A new kind of launch has to be added
 * here to turn the flag on.
 */
export const isLaunch = isAnyOf(
  launchSupportWebview,
  launchActiveOrderSupportWebview,
  launchPastOrderSupportWebview,
  launchSupportWebviewUrl,
);

export const webappGatewayReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(closeSupport, (state) => {
      state.isWebappVisible = false;
    })
    .addMatcher(isLaunch, (state) => {
      state.isWebappVisible = true;
    }),
);
