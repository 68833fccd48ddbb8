/*
 * Declares the actions that open and close support pages and end the other sessions. A launch with
 * a SupportLaunch names only the provider and the order, so its page still has to be requested,
 * whereas launchSupportWebviewUrl brings the address along.
 */
import { createAction } from '@reduxjs/toolkit';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { SupportLaunch, WebappLaunchParams } from './types';

export const launchSupportWebview = createAction<SupportLaunch>('@webappGateway/LAUNCH_GENERAL_SUPPORT_WEBVIEW');
export const launchActiveOrderSupportWebview = createAction<SupportLaunch>(
  '@webappGateway/LAUNCH_ACTIVE_ORDER_SUPPORT_WEBVIEW',
);
export const launchPastOrderSupportWebview = createAction<SupportLaunch>(
  '@webappGateway/LAUNCH_PAST_ORDER_SUPPORT_WEBVIEW',
);
/** Opens the page that a tapped notification names. */
export const launchSupportWebviewUrl = createAction<{ webapp_launch_params: WebappLaunchParams }>(
  '@webappGateway/LAUNCH_GENERAL_SUPPORT_WEBVIEW_URL',
);
export const closeSupport = createAction('@webappGateway/CLOSE_SUPPORT');

export const logoutAllOtherSessionsDuringWarmup = createAction(
  '@webappGateway/LOG_OUT_ALL_OTHER_SESSIONS_DURING_WARMUP',
);
/**
 * The caller supplies the refresh token with the request; the warmup action above carries none.
 */
export const logoutAllOtherSessions = createAsyncAction<{ refresh_token: string }>(
  '@webappGateway/LOG_OUT_ALL_OTHER_SESSIONS',
);
