/*
 * Opens support pages and ends the other sessions in response to actions. For each entry of
 * openings, openSupport builds five epics that hand over to one another by actions: a launch
 * becomes a request, the request opens an empty screen and calls the gateway, success passes the
 * page to that screen, and failure leaves it. A launch that already brings an address skips the
 * request and goes straight to openPage. The access token is read from the store when the page is
 * opened, not when support is launched.
 */
import type { Action } from '@reduxjs/toolkit';
import { catchError, defer, EMPTY, filter, map, mergeMap, of, switchMap, take, takeUntil } from 'rxjs';
import type { SupportPage } from '@/api/contract/records/platform';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { HomeStackNavigation, LeftDrawerNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { selectOrderIdApiByOrderId } from '@/rdx/order/selectors';
import { selectShardingKeyId } from '@/rdx/provider/selectors';
import { selectAccessToken, selectIsUserLoggedIn, selectRefreshToken } from '@/rdx/session/selectors';
import { cleanupStoreAction } from '@/rdx/system/slice';
import type { AppServices } from '@/services/AppServices';
import { isSecureAddress, readPageAddress } from '@/services/pushNotifications/supportLink';
import {
  closeSupport,
  getActiveOrderSupportWebviewParamsAsync,
  getGeneralSupportWebviewParamsAsync,
  getPastOrderSupportWebviewParamsAsync,
  launchActiveOrderSupportWebview,
  launchPastOrderSupportWebview,
  launchSupportWebview,
  launchSupportWebviewUrl,
  logoutAllOtherSessions,
  logoutAllOtherSessionsDuringWarmup,
  type SupportLaunch,
  type WebappLaunchParams,
} from './slice';

const { AuthCustomerSupport, OrderManagementStack } = HomeStackNavigation.Routes;
const titleIntlId = $tk.screens.Support.title;

type Gateway = AppServices['apiClient']['deliveryProviderClient']['supportWebappGatewayProvider'];

/** One of the three ways to open support. */
interface Opening {
  /**
   * The three launch actions share one payload type, so the type of one fits them all. The same
   * goes for the async actions below.
   */
  launch: typeof launchSupportWebview;
  actions: typeof getGeneralSupportWebviewParamsAsync;
  /** The beginning of its log messages. */
  name: string;
  /**
   * The logger gets the error between these two. Without a tag, its third argument is undefined.
   */
  failure: [message: string, tag?: string];
  /** Undefined for general support. */
  orderOperation?: 'providerLaunchWebviewActiveOrder' | 'providerLaunchWebviewPastOrder';
}

/**
 * The launch and the async action of an entry belong together: a response is matched to its
 * opening only by the action type.
 */
const openings: Opening[] = [
  {
    launch: launchSupportWebview,
    actions: getGeneralSupportWebviewParamsAsync,
    name: 'General Support',
    failure: ['Failed to get general support webview params.', 'xhrRes'],
  },
  {
    launch: launchActiveOrderSupportWebview,
    actions: getActiveOrderSupportWebviewParamsAsync,
    name: 'Active Order Support',
    failure: ['Failed to get active order support webview params'],
    orderOperation: 'providerLaunchWebviewActiveOrder',
  },
  {
    launch: launchPastOrderSupportWebview,
    actions: getPastOrderSupportWebviewParamsAsync,
    name: 'Past Order Support',
    failure: ['Failed to get past order support webview params.', 'xhrRes'],
    orderOperation: 'providerLaunchWebviewPastOrder',
  },
];

/**
 * The platform's number wins if both are given. { orderIdApi: 7 } gives 7 without a look at the
 * store, while { orderId: '500' } gives a number only if the store knows that order.
 */
const findOrderNumber = (state: RootState, { orderId, orderIdApi }: SupportLaunch) =>
  orderIdApi ?? (orderId === undefined ? undefined : selectOrderIdApiByOrderId(state, orderId));

/** Returns a function that requests the page. If the provider or the order is missing, it logs an error and returns undefined. */
const prepareRequest = ({ name, orderOperation }: Opening, launch: SupportLaunch, state: RootState) => {
  // An id of 0 counts as missing too. The void makes the result undefined, by which the caller
  // knows that there is nothing to send.
  if (!launch.providerId) return void logger.error(`${name} – Provider ID is not provided`);
  const fields = {
    provider_id: launch.providerId,
    city_id: selectShardingKeyId(state),
    hide_navigation: true as const,
  };
  // General support needs no order, so it returns before the order is checked.
  if (!orderOperation) return (gateway: Gateway) => gateway.providerLaunchWebviewSidemenu(fields);
  // Looked up now rather than when the request is sent, so that a missing order can still prevent
  // the request.
  const order_id = findOrderNumber(state, launch);
  if (!order_id) return void logger.error(`${name} – Order ID is not provided`);
  return (gateway: Gateway) => gateway[orderOperation]({ ...fields, order_id });
};

const checkAddress = (page: SupportPage) => {
  // Throwing inside the map operator sends the page down the same path as a failed request: it is
  // logged, and the screen closes.
  if (!readPageAddress(page.webapp_launch_params.url)) throw new Error('The support page has no address');
  return page;
};

const openPage = ({ url, include_auth_header }: WebappLaunchParams, state: RootState) => {
  const address = readPageAddress(url);
  // There is no token while the session is fetching a new one. The page then asks staff to sign in.
  const token = selectAccessToken(state);
  // The token goes along only if the page asks for it, there is one, the address can be read and
  // isSecureAddress accepts it. Otherwise this value is falsy, and spreading it below adds no
  // httpHeaders.
  const shouldSendToken = include_auth_header && token && address && isSecureAddress(address);
  const httpHeaders = { Authorization: `Bearer ${token}` };
  return navigateAction({
    appRoute: AuthCustomerSupport,
    params: { url, titleIntlId, ...(shouldSendToken && { httpHeaders }) },
    // The response may arrive while the app is in the background. Otherwise the screen would wait for ever.
    shouldNotSkipIfInBackground: true,
  });
};

/** Opens the screen at once, and passes the page to it when the response has arrived. Leaving the screen cancels the request. */
const openSupport = (opening: Opening): AppEpic => {
  const { launch, actions, failure } = opening;

  // Turns the launch into a request with the same payload. The screen and the gateway call both
  // start from that request.
  const launchWebviewEpic: AppEpic = (action$) =>
    action$.pipe(
      actionFilter(launch),
      map(({ payload }) => actions.request(payload)),
    );

  const navigateToCustomerSupportOnRequestingUrlEpic: AppEpic = (action$) =>
    action$.pipe(
      actionFilter(actions.request),
      map(() => navigateAction({ appRoute: AuthCustomerSupport, params: { titleIntlId } })),
    );

  // A newer request of the same opening replaces the one under way, whose result is then dropped,
  // so an old page can't appear over a newer one.
  const getWebviewParamsEpic: AppEpic = (action$, state$, { apiClient }) =>
    action$.pipe(
      actionFilter(actions.request),
      switchMap(({ payload }) => {
        const send = prepareRequest(opening, payload, state$.value);
        // Emits neither success nor failure. The outer stream goes on, and the next launch is
        // handled as usual.
        if (!send) return EMPTY;
        // With defer, an error thrown while the call is being made also reaches catchError.
        // Catching it in here, not after switchMap, matters: an error that got out would end the
        // epic, and support couldn't be opened again.
        return defer(() => send(apiClient.deliveryProviderClient.supportWebappGatewayProvider)).pipe(
          map((page) => actions.success(checkAddress(page))),
          catchError((error) => {
            const [message, tag] = failure;
            logger.error(message, error, tag);
            return of(actions.failure(error));
          }),
          takeUntil(action$.pipe(actionFilter<Action>([closeSupport, cleanupStoreAction]))),
        );
      }),
    );

  // Reads the state when the response arrives, so a token that was renewed in the meantime is the
  // one that is sent.
  const navigateToCustomerSupportOnReceivingUrlEpic: AppEpic = (action$, state$) =>
    action$.pipe(
      actionFilter(actions.success),
      map(({ payload }) => openPage(payload.webapp_launch_params, state$.value)),
    );

  // Emits two actions in this order: the first leaves the support screen, and closeSupport then
  // marks it as no longer visible.
  const closeWebviewOnFailureEpic: AppEpic = (action$) =>
    action$.pipe(
      actionFilter(actions.failure),
      mergeMap(() => [
        navigateAction({
          appRoute: LeftDrawerNavigation.Routes.HomeStack,
          // Without a screen, the navigator would stay at its current one.
          params: { screen: OrderManagementStack },
          shouldNotSkipIfInBackground: true,
        }),
        closeSupport(),
      ]),
    );

  return combineEpics(
    launchWebviewEpic,
    navigateToCustomerSupportOnRequestingUrlEpic,
    closeWebviewOnFailureEpic,
    navigateToCustomerSupportOnReceivingUrlEpic,
    getWebviewParamsEpic,
  );
};

/**
 * There is no request here, hence no empty screen beforehand and nothing for closeSupport to
 * cancel.
 */
export const launchWebviewUrlEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(launchSupportWebviewUrl),
    map(({ payload }) => openPage(payload.webapp_launch_params, state$.value)),
  );

/**
 * The error is caught inside switchMap, so the epic survives a failed attempt and still answers
 * the next request. If a second request comes before the first has finished, only the outcome of
 * the second is reported.
 */
export const logoutAllOtherSessionsEpic: AppEpic = (action$, _, { apiClient }) =>
  action$.pipe(
    actionFilter(logoutAllOtherSessions.request),
    switchMap(({ payload }) =>
      defer(() => apiClient.deliveryProviderClient.deliveryProvider.logoutAllOtherSessions(payload)).pipe(
        map(() => logoutAllOtherSessions.success()),
        catchError((error) => {
          logger.error('Failed to logout all other sessions', error);
          return of(logoutAllOtherSessions.failure(error));
        }),
      ),
    ),
  );

/** Only once per run of the app. */
export const logoutOtherSessionsDuringWarmupEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(logoutAllOtherSessionsDuringWarmup),
    take(1),
    filter(() => selectIsUserLoggedIn(state$.value)),
    map(() => logoutAllOtherSessions.request({ refresh_token: selectRefreshToken(state$.value) ?? '' })),
  );

/**
 * The warmup epic doesn't call the client itself. It dispatches the request that
 * logoutAllOtherSessionsEpic answers, so both ways share the same error handling and need to be
 * combined here.
 */
export const webappGatewayEpics = combineEpics(
  ...openings.map(openSupport),
  logoutAllOtherSessionsEpic,
  launchWebviewUrlEpic,
  logoutOtherSessionsDuringWarmupEpic,
);
