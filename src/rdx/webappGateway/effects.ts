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
import { isPrivateWay, readPageAddress } from '@/services/pushNotifications/supportLink';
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
  launch: typeof launchSupportWebview;
  triple: typeof getGeneralSupportWebviewParamsAsync;
  /** How its log entries begin. */
  name: string;
  failure: [message: string, tag?: string];
  /** Missing for support that is about no order. */
  askAboutOrder?: 'providerLaunchWebviewActiveOrder' | 'providerLaunchWebviewPastOrder';
}

const openings: Opening[] = [
  {
    launch: launchSupportWebview,
    triple: getGeneralSupportWebviewParamsAsync,
    name: 'General Support',
    failure: ['Failed to get general support webview params.', 'xhrRes'],
  },
  {
    launch: launchActiveOrderSupportWebview,
    triple: getActiveOrderSupportWebviewParamsAsync,
    name: 'Active Order Support',
    failure: ['Failed to get active order support webview params'],
    askAboutOrder: 'providerLaunchWebviewActiveOrder',
  },
  {
    launch: launchPastOrderSupportWebview,
    triple: getPastOrderSupportWebviewParamsAsync,
    name: 'Past Order Support',
    failure: ['Failed to get past order support webview params.', 'xhrRes'],
    askAboutOrder: 'providerLaunchWebviewPastOrder',
  },
];

const findOrderNumber = (state: RootState, { orderId, orderIdApi }: SupportLaunch) =>
  orderIdApi ?? (orderId === undefined ? undefined : selectOrderIdApiByOrderId(state, orderId));

/** How to ask for the page; nothing, and a note in the log, when the launch doesn't say whom it is about. */
const prepareRequest = ({ name, askAboutOrder }: Opening, launch: SupportLaunch, state: RootState) => {
  if (!launch.providerId) return void logger.error(`${name} – Provider ID is not provided`);
  const fields = {
    provider_id: launch.providerId,
    city_id: selectShardingKeyId(state),
    hide_navigation: true as const,
  };
  if (!askAboutOrder) return (gateway: Gateway) => gateway.providerLaunchWebviewSidemenu(fields);
  const order_id = findOrderNumber(state, launch);
  if (!order_id) return void logger.error(`${name} – Order ID is not provided`);
  return (gateway: Gateway) => gateway[askAboutOrder]({ ...fields, order_id });
};

const checkAddress = (page: SupportPage) => {
  if (!readPageAddress(page.webapp_launch_params.url)) throw new Error('The support page has no address');
  return page;
};

const openPage = ({ url, include_auth_header }: WebappLaunchParams, state: RootState) => {
  const address = readPageAddress(url);
  // There is none while the session gets itself a new one. The page then asks who is there.
  const token = selectAccessToken(state);
  const isTokenWanted = include_auth_header && token && address && isPrivateWay(address);
  const httpHeaders = { Authorization: `Bearer ${token}` };
  return navigateAction({
    appRoute: AuthCustomerSupport,
    params: { url, titleIntlId, ...(isTokenWanted && { httpHeaders }) },
    // The answer may come while staff look at another app; the screen would wait for it for ever.
    shouldNotSkipIfInBackground: true,
  });
};

/** The screen opens at once and is given its page later. Newest wins; leaving the screen ends the request. */
const openSupport = (opening: Opening): AppEpic => {
  const { launch, triple, failure } = opening;

  const launchWebviewEpic: AppEpic = (action$) =>
    action$.pipe(
      actionFilter(launch),
      map(({ payload }) => triple.request(payload)),
    );

  const navigateToCustomerSupportOnRequestingUrlEpic: AppEpic = (action$) =>
    action$.pipe(
      actionFilter(triple.request),
      map(() => navigateAction({ appRoute: AuthCustomerSupport, params: { titleIntlId } })),
    );

  const getWebviewParamsEpic: AppEpic = (action$, state$, { apiClient }) =>
    action$.pipe(
      actionFilter(triple.request),
      switchMap(({ payload }) => {
        const ask = prepareRequest(opening, payload, state$.value);
        if (!ask) return EMPTY;
        return defer(() => ask(apiClient.deliveryProviderClient.supportWebappGatewayProvider)).pipe(
          map((page) => triple.success(checkAddress(page))),
          catchError((error) => {
            const [message, tag] = failure;
            logger.error(message, error, tag);
            return of(triple.failure(error));
          }),
          takeUntil(action$.pipe(actionFilter<Action>([closeSupport, cleanupStoreAction]))),
        );
      }),
    );

  const navigateToCustomerSupportOnReceivingUrlEpic: AppEpic = (action$, state$) =>
    action$.pipe(
      actionFilter(triple.success),
      map(({ payload }) => openPage(payload.webapp_launch_params, state$.value)),
    );

  const closeWebviewOnFailureEpic: AppEpic = (action$) =>
    action$.pipe(
      actionFilter(triple.failure),
      mergeMap(() => [
        navigateAction({
          appRoute: LeftDrawerNavigation.Routes.HomeStack,
          // Without a screen the navigator would stay where it is.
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

export const launchWebviewUrlEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(launchSupportWebviewUrl),
    map(({ payload }) => openPage(payload.webapp_launch_params, state$.value)),
  );

/** Newest wins. */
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

/** Once in a run of the app. */
export const logoutOtherSessionsDuringWarmupEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(logoutAllOtherSessionsDuringWarmup),
    take(1),
    filter(() => selectIsUserLoggedIn(state$.value)),
    map(() => logoutAllOtherSessions.request({ refresh_token: selectRefreshToken(state$.value) ?? '' })),
  );

export const webappGatewayEpics = combineEpics(
  ...openings.map(openSupport),
  logoutAllOtherSessionsEpic,
  launchWebviewUrlEpic,
  logoutOtherSessionsDuringWarmupEpic,
);
