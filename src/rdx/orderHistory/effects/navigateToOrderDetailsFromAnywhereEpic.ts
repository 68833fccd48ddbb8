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
  if (orderCreatedTimestamp) return orderCreatedTimestamp;
  const { deliveryProviderApp } = apiClient.deliveryProviderClient;
  const range = { provider_id: providerId, start: orderId, end: orderId + 1 };
  const [order] = (await deliveryProviderApp.getOrderHistoryDetails2(range)).orders;
  if (!order) throw new Error(`Order history entry not found ${orderId}.`);
  return order.order_created_timestamp;
};

const navigateInHistory = (screen: string, params: object) =>
  navigateAction({ appRoute: HomeStackNavigation.Routes.OrderHistoryStack, params: { screen, params } });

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

/** Somebody left the history or signed out: the order is no longer wanted. The jump's own clean-ups don't count. */
const untilCleanup = <Value>(action$: Observable<Action>, ownCount: number) =>
  takeUntil<Value>(action$.pipe(actionFilter(cleanupOrderHistoryAction), skip(ownCount)));

/** Goes on with the next answer to such a request, or ends the jump with its error. */
const awaitAnswer = <Answer>(
  action$: Observable<Action>,
  answers: Pick<AsyncAction<unknown, Answer, FetchFailure>, 'success' | 'failure'>,
  failureType: NavigateToHistoricOrderDetailsFailureType,
  goOn: (answer: Answer) => Observable<Action>,
) =>
  merge(
    action$.pipe(
      actionFilter(answers.success),
      map(({ payload }) => goOn(payload)),
    ),
    action$.pipe(
      actionFilter(answers.failure),
      map(({ payload: { error } }) => of(failure({ error, failureType }))),
    ),
  ).pipe(take(1), concatAll());

/** Loads the history around the order alone. From there staff can go on in both directions. */
const loadAround = (destination: HistoricOrderDestination, createdTimestamp: number, action$: Observable<Action>) => {
  const { orderId, providerId } = destination;
  const days = config.maxOrderHistoryTimeWindowSizeInDays;
  const latest = getFullDayTimeWindowUpTo(TarvAdjustedDate.nowSeconds(), days);
  const timeWindow = findOrderHistoryPageTimeWindowForTimestamp(createdTimestamp, latest, days);
  if (!timeWindow) return of(failure({ failureType: 'failedToFindOrderPage' }));

  const details$ = awaitAnswer(action$, fetchOrderDetailsForOrderHistoryPageAction, 'failedToLoadOrderDetails', () =>
    showOrder(destination, latest.laterTimestamp),
  );
  const pages$ = awaitAnswer(
    action$,
    fetchOrderHistoryPagesForTimeWindowAction,
    'failedToLoadOrderPages',
    ({ pages }) => {
      const page = pages.find(({ start, end }) => start >= orderId && end < orderId);
      if (!page) return of(failure({ failureType: 'failedToFindOrderPage' }));
      return concat(of(requestDetails(page, providerId, 'populateOlderPages')), details$);
    },
  );
  return concat(
    of(
      cleanupOrderHistoryAction(),
      setWaitingToNavigateToHistoricOrderDetailsAction(),
      requestPages(timeWindow, providerId, 'populateOlderPages'),
    ),
    pages$,
  ).pipe(untilCleanup(action$, 1));
};

/** The newest wish counts. */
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
