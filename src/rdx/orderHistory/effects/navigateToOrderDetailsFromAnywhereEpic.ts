/*
 * Opens one past order from any place in the app. The jump finds the order's creation time, picks
 * the time window around it, loads the page ranges of that window, then the orders of the page
 * that holds the order, and at last navigates. For the pages and their orders it only dispatches
 * requests and waits on the action stream for the responses of the fetch epics. If a step fails,
 * the jump ends with a failure type that tells how far it got.
 */
import type { Action } from '@reduxjs/toolkit';
import {
  catchError,
  concat,
  concatAll,
  defer,
  map,
  merge,
  type Observable,
  of,
  skip,
  switchMap,
  take,
  takeUntil,
} from 'rxjs';
import { config } from '@/config';
import type { AsyncAction } from '@/foundation/actions/createAsyncAction';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { HomeStackNavigation, OrderHistoryNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import type { AppServices } from '@/services/AppServices';
import {
  cleanupOrderHistoryAction,
  type FetchFailure,
  fetchOrderDetailsForOrderHistoryPageAction,
  fetchOrderHistoryPagesForTimeWindowAction,
  navigateToHistoricOrderDetailsAsyncAction,
  setNewestAllowedTimeWindowEndTimestampAction,
  setWaitingToNavigateToHistoricOrderDetailsAction,
} from '../actions';
import type { HistoricOrderDestination, NavigateToHistoricOrderDetailsFailureType } from '../types';
import { findOrderHistoryPageTimeWindowForTimestamp, getFullDayTimeWindowUpTo } from '../types/timeWindows';
import { requestDetails, requestPages } from './requests';

const { request, success, failure } = navigateToHistoricOrderDetailsAsyncAction;
const { OrderHistoryOrderList, OrderHistoryOrderDetails } = OrderHistoryNavigation.Routes;

const findCreationTime = async (destination: HistoricOrderDestination, { apiClient }: AppServices) => {
  const { orderId, providerId, orderCreatedTimestamp } = destination;
  // Skips the call when the caller knows the time. A time of 0 counts as unknown.
  if (orderCreatedTimestamp) return orderCreatedTimestamp;
  const { deliveryProviderApp } = apiClient.deliveryProviderClient;
  const range = { provider_id: providerId, start: orderId, end: orderId + 1 };
  const [order] = (await deliveryProviderApp.getOrderHistoryDetails2(range)).orders;
  if (!order) throw new Error(`Order history entry not found ${orderId}.`);
  return order.order_created_timestamp;
};

const navigateInHistory = (screen: string, params: object) =>
  navigateAction({ appRoute: HomeStackNavigation.Routes.OrderHistoryStack, params: { screen, params } });

/**
 * The list opens before the details. The limit is stored so that loading newer orders knows where
 * to end, and the caller's own actions come last, after the success.
 */
const showOrder = (destination: HistoricOrderDestination, newestEnd: number): Observable<Action> => {
  const { orderId, providerId, onSuccessTriggerActions = [] } = destination;
  return of(
    setNewestAllowedTimeWindowEndTimestampAction({ timestamp: newestEnd }),
    navigateInHistory(OrderHistoryOrderList, { providerId }),
    navigateInHistory(OrderHistoryOrderDetails, { providerId, orderId }),
    success({ orderId }),
    ...onSuccessTriggerActions,
  );
};

/** Cancels the jump when staff leave the history or sign out. Skips the clean-ups that the jump itself dispatches. */
const untilCleanup = <Value>(action$: Observable<Action>, ownCount: number) =>
  takeUntil<Value>(action$.pipe(actionFilter(cleanupOrderHistoryAction), skip(ownCount)));

/** Continues with the next response to such a request, or ends the jump with its error. */
const waitForResponse = <Payload>(
  action$: Observable<Action>,
  responses: Pick<AsyncAction<unknown, Payload, FetchFailure>, 'success' | 'failure'>,
  failureType: NavigateToHistoricOrderDetailsFailureType,
  next: (payload: Payload) => Observable<Action>,
) =>
  merge(
    action$.pipe(
      actionFilter(responses.success),
      map(({ payload }) => next(payload)),
    ),
    action$.pipe(
      actionFilter(responses.failure),
      map(({ payload: { error } }) => of(failure({ error, failureType }))),
    ),
  ).pipe(take(1), concatAll());

/** Loads only the part of the history around the order. From there staff can scroll in both directions. */
const loadAround = (destination: HistoricOrderDestination, createdTimestamp: number, action$: Observable<Action>) => {
  const { orderId, providerId } = destination;
  const days = config.maxOrderHistoryTimeWindowSizeInDays;
  const latest = getFullDayTimeWindowUpTo(TarvAdjustedDate.nowSeconds(), days);
  const timeWindow = findOrderHistoryPageTimeWindowForTimestamp(createdTimestamp, latest, days);
  // Checked before the clean-up is sent, so in this case the history loaded so far stays in place.
  if (!timeWindow) return of(failure({ failureType: 'failedToFindOrderPage' }));

  const details$ = waitForResponse(
    action$,
    fetchOrderDetailsForOrderHistoryPageAction,
    'failedToLoadOrderDetails',
    () => showOrder(destination, latest.laterTimestamp),
  );
  const pages$ = waitForResponse(
    action$,
    fetchOrderHistoryPagesForTimeWindowAction,
    'failedToLoadOrderPages',
    ({ pages }) => {
      // A page matches from its start down to just above its end: start 120 and end 100 match
      // orders 120 and 101, but not 100.
      const page = pages.find(({ start, end }) => start >= orderId && end < orderId);
      if (!page) return of(failure({ failureType: 'failedToFindOrderPage' }));
      return concat(of(requestDetails(page, providerId, 'populateOlderPages')), details$);
    },
  );
  // The clean-up cancels older requests, which matters because the waits take the next response
  // without checking which window or page it is for. The jump's stop signal sees this clean-up
  // too, hence the 1: the first one is skipped and a second one ends the jump.
  return concat(
    of(
      cleanupOrderHistoryAction(),
      setWaitingToNavigateToHistoricOrderDetailsAction(),
      requestPages(timeWindow, providerId, 'populateOlderPages'),
    ),
    pages$,
  ).pipe(untilCleanup(action$, 1));
};

/**
 * A new request replaces a jump still under way. A clean-up during the time lookup ends the jump
 * silently, with neither success nor failure. The lookup leads to a stream of actions, so the
 * failure is wrapped in "of" twice and concatAll unwraps both cases. As catchError stands before
 * concatAll, it doesn't cover errors raised while that stream runs.
 */
export const navigateToOrderDetailsFromAnywhereEpic: AppEpic = (action$, _, services) =>
  action$.pipe(
    actionFilter(request),
    switchMap(({ payload }) =>
      defer(() => findCreationTime(payload, services)).pipe(
        untilCleanup(action$, 0),
        map((createdTimestamp) => loadAround(payload, createdTimestamp, action$)),
        catchError((error) => of(of(failure({ error, failureType: 'failedToFindOrderTimestamp' })))),
        concatAll(),
      ),
    ),
  );
