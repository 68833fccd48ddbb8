/*
 * Defines the actions for support pages and for ending other sessions, and keeps track of whether
 * support is open. A launch turns isWebappVisible on at once, so the flag is already true while
 * the page is being requested, and closeSupport turns it off. The three launches with a
 * SupportLaunch each have an async action that fetches their page; launchSupportWebviewUrl needs
 * none, as it carries the address.
 */
import { createAction, createReducer, isAnyOf } from '@reduxjs/toolkit';
import type { SupportPage } from '@/api/contract/records/platform';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { RootState } from '@/rdx/allReducers';

/** The address of the support page, and whether it needs the access token. */
export type WebappLaunchParams = SupportPage['webapp_launch_params'];

/** The provider that needs support, and the order: `orderId` is the full id, `orderIdApi` the platform's number. */
export interface SupportLaunch {
  /**
   * May be missing in a launch; the effects then log an error and send no request.
   */
  providerId?: number;
  orderId?: string;
  /**
   * Takes precedence over orderId, which has to be looked up among the orders in the store.
   */
  orderIdApi?: number;
}

interface WebappGatewaySliceState {
  isWebappVisible: boolean;
}

export const launchSupportWebview = createAction<SupportLaunch>('@webappGateway/LAUNCH_GENERAL_SUPPORT_WEBVIEW');
export const launchActiveOrderSupportWebview = createAction<SupportLaunch>(
  '@webappGateway/LAUNCH_ACTIVE_ORDER_SUPPORT_WEBVIEW',
);
export const launchPastOrderSupportWebview = createAction<SupportLaunch>(
  '@webappGateway/LAUNCH_PAST_ORDER_SUPPORT_WEBVIEW',
);
/** Opens the page of a tapped notification. */
export const launchSupportWebviewUrl = createAction<{ webapp_launch_params: WebappLaunchParams }>(
  '@webappGateway/LAUNCH_GENERAL_SUPPORT_WEBVIEW_URL',
);
/**
 * The request takes over the payload of the launch, and success carries the whole page. Separate
 * actions for the three ways keep their responses apart.
 */
export const getGeneralSupportWebviewParamsAsync = createAsyncAction<SupportLaunch, SupportPage>(
  '@webappGateway/GENERAL_SUPPORT_WEBVIEW_PARAMS',
);
export const getActiveOrderSupportWebviewParamsAsync = createAsyncAction<SupportLaunch, SupportPage>(
  '@webappGateway/ACTIVE_ORDER_SUPPORT_WEBVIEW_PARAMS',
);
export const getPastOrderSupportWebviewParamsAsync = createAsyncAction<SupportLaunch, SupportPage>(
  '@webappGateway/PAST_ORDER_SUPPORT_WEBVIEW_PARAMS',
);
/** The support screen was closed, or its page couldn't be loaded. */
export const closeSupport = createAction('@webappGateway/CLOSE_SUPPORT');

/**
 * Has no payload: the effect reads the refresh token from the store and passes it on with
 * logoutAllOtherSessions.request.
 */
export const logoutAllOtherSessionsDuringWarmup = createAction(
  '@webappGateway/LOG_OUT_ALL_OTHER_SESSIONS_DURING_WARMUP',
);
export const logoutAllOtherSessions = createAsyncAction<{ refresh_token: string }>(
  '@webappGateway/LOG_OUT_ALL_OTHER_SESSIONS',
);

const initialState: WebappGatewaySliceState = { isWebappVisible: false };

/**
 * Leaves out the async actions, so a response can't turn the flag on again after closeSupport.
 */
export const isLaunch = isAnyOf(
  launchSupportWebview,
  launchActiveOrderSupportWebview,
  launchPastOrderSupportWebview,
  launchSupportWebviewUrl,
);

/**
 * Redux Toolkit wants the addCase calls before addMatcher, so a new case belongs above the
 * matcher.
 */
export const webappGatewayReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(closeSupport, (state) => {
      state.isWebappVisible = false;
    })
    .addMatcher(isLaunch, (state) => {
      state.isWebappVisible = true;
    }),
);

export const selectIsWebappVisible = ({ webappGateway }: RootState) => webappGateway.isWebappVisible;
