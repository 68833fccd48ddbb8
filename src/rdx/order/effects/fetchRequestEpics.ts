import type { StateObservable } from 'redux-observable';
import { delay, distinctUntilChanged, filter, map, merge, switchMap, take } from 'rxjs';
import type { PollingOrder } from '@/api/contract/records/polling';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { concernsAllOrders } from '@/orderEngine/concernsAllOrders';
import { isTimeToPrepare } from '@/orderEngine/mapOrder';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { internetRestored } from '@/rdx/network/slice';
import { announcePollingResponse, fetchOrdersAsyncAction } from '@/rdx/order/actions';
import {
  groupByProvider,
  selectActiveOrderIdsPerProvider,
  selectOrdersMap,
  selectOrdersToFetchPerProvider,
  selectPendingActions,
  selectProviderIdsForOrderIds,
} from '@/rdx/order/selectors';
import {
  type AnnouncePollingResponse,
  isBaseVirtualOrder,
  type OrderInfo,
  type OrderNumber,
  toOrderId,
  toOrderNumber,
} from '@/rdx/order/types';
import { selectIsProviderInfoAvailable } from '@/rdx/provider/selectors';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';

/** With every poll for a minute, then once a minute: an order may stay outdated for hours if the platform has a fault. */
const shouldRefetch = (polls: number) => polls <= 15 || polls % 15 === 0;

/** For a table, the polls only have the state of the least advanced group, so one group with that state is enough. */
const isUpToDate = ({ order_id, provider_state, courier }: PollingOrder, state: RootState) =>
  Object.values(selectOrdersMap(state)).some((order) => {
    const { initial_order_details: record } = order;
    const isSame = record.provider_state === provider_state && (!courier || courier.state === record.courier?.state);
    return order.order_id === order_id && isSame && !isBaseVirtualOrder(order);
  });

/** The orders whose record is older than the polls, and those with a pending command. */
const findOutdated = ({ current }: AnnouncePollingResponse, state: RootState) => {
  const pending = new Set(Object.keys(selectPendingActions(state)).map(toOrderNumber));
  return Object.values(current.map)
    .filter((order) => pending.has(order.order_id) || !isUpToDate(order, state))
    .map(({ order_id }) => order_id);
};

/** Fetches the orders that a poll has changed, and again those that earlier fetches didn't bring up to date. */
const checkUpdatedOrdersEpic: AppEpic = (action$, state$) => {
  /** For each outdated order, the number of polls since it became so. */
  let outdatedPolls = new Map<OrderNumber, number>();
  return action$.pipe(
    actionFilter(announcePollingResponse),
    map(({ payload }) => {
      const outdatedIds = findOutdated(payload, state$.value);
      outdatedPolls = new Map(outdatedIds.map((id) => [id, (outdatedPolls.get(id) ?? 0) + 1]));
      const wantedIds = outdatedIds.filter((id) => shouldRefetch(outdatedPolls.get(id) ?? 0));
      const orderIds = [...new Set([...payload.changedOrderIds.allIds, ...wantedIds])];
      return fetchOrdersAsyncAction.request({
        ordersPerProvider: groupByProvider(orderIds.flatMap((id) => payload.current.map[id] ?? [])),
        currentPollingOrdersMap: payload.current.map,
        fromPollingResponse: payload,
      });
    }),
    filter(
      ({ payload }) => payload.ordersPerProvider.length > 0 || selectOrdersToFetchPerProvider(state$.value).length > 0,
    ),
  );
};

/**
 * Some gateways refuse requests that closely follow another one, as those for orders follow a poll. If that happens, the orders
 * are requested once more, halfway to the next poll.
 */
const retryBetweenPollsEpic: AppEpic = (action$, _, { config }) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    switchMap(({ payload }) =>
      action$.pipe(
        actionFilter(fetchOrdersAsyncAction.failure),
        filter(({ payload: { error } }) => concernsAllOrders(error)),
        take(1),
        delay(config.pollingInterval / 2),
        map(() =>
          fetchOrdersAsyncAction.request({
            // The orders are still in `ordersToFetch`.
            ordersPerProvider: [],
            currentPollingOrdersMap: payload.current.map,
            fromPollingResponse: payload,
          }),
        ),
        untilStoreCleanup(action$),
      ),
    ),
  );

/** The platform's records may lag behind its polls, but never by this long. */
export const LONGEST_LAG_MS = 10_000;

/**
 * The record that is fetched after a change may still be the old one. For payments and for the groups of a table, the polls
 * don't show that, so every changed order is fetched once more. Version 1 of an order can't have an older record.
 */
const refetchAfterLagEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    map(({ payload: { changedOrderIds, current } }) =>
      [...changedOrderIds.newIds, ...changedOrderIds.updatedIds].filter((id) => current.map[id]?.version !== 1),
    ),
    filter((ids) => ids.length > 0),
    delay(LONGEST_LAG_MS),
    map((ids) => selectProviderIdsForOrderIds(state$.value, ids.map(toOrderId))),
    filter((ordersPerProvider) => ordersPerProvider.length > 0),
    map((ordersPerProvider) => fetchOrdersAsyncAction.request({ ordersPerProvider })),
  );

/** Emits once the providers are loaded. Orders that arrived earlier were mapped without their providers' settings. */
const getFirstProviderInfos = (state$: StateObservable<RootState>) =>
  state$.pipe(
    map(selectIsProviderInfoAvailable),
    distinctUntilChanged(),
    filter((isKnown) => isKnown),
  );

const updateOrderAfterConnectivityRestoredEpic: AppEpic = (action$, state$) =>
  merge(action$.pipe(actionFilter(internetRestored)), getFirstProviderInfos(state$)).pipe(
    filter(() => selectIsUserLoggedIn(state$.value)),
    map(() =>
      fetchOrdersAsyncAction.request({
        ordersPerProvider: selectActiveOrderIdsPerProvider(state$.value),
        shouldIgnoreNewStateCheckOnSuccess: true,
      }),
    ),
  );

const isDue = (order: OrderInfo) =>
  order.state === 'accepted' &&
  !order.is_scheduled_order_preparation_confirmed &&
  isTimeToPrepare(order.initial_order_details, order.average_cooking_time);

/** The platform doesn't say when to start preparing a scheduled takeaway order, so the app checks the time. */
const triggerMockOrderStateChangesEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    map(() => Object.values(selectOrdersMap(state$.value)).filter(isDue)),
    filter((dueOrders) => dueOrders.length > 0),
    map((dueOrders) =>
      fetchOrdersAsyncAction.request({
        ordersPerProvider: groupByProvider(dueOrders).sort((one, other) => one.provider_id - other.provider_id),
        isForMockTransition: true,
      }),
    ),
  );

/** Everything that requests orders, except for commands. */
export const fetchRequestEpics = combineEpics(
  checkUpdatedOrdersEpic,
  retryBetweenPollsEpic,
  refetchAfterLagEpic,
  updateOrderAfterConnectivityRestoredEpic,
  triggerMockOrderStateChangesEpic,
);
