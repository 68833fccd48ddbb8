import type { StateObservable } from 'redux-observable';
import { concatMap, delay, distinctUntilChanged, filter, map, merge } from 'rxjs';
import type { PollingOrder } from '@/api/contract/records/polling';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { isTimeToPrepare } from '@/orderEngine/mapOrder';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { internetRestored } from '@/rdx/network/slice';
import { announcePollingResponse, fetchOrdersAsyncAction, playSoundAction } from '@/rdx/order/actions';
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

/** Each time for a minute, then once a minute: something may be wrong with the platform, and the order. */
const isWorthAsking = (answers: number) => answers <= 15 || answers % 15 === 0;

/** Of a table, the polls tell what the group that is least far is in: one of those that were fetched has to be. */
const isUpToDate = ({ order_id, provider_state, courier }: PollingOrder, state: RootState) =>
  Object.values(selectOrdersMap(state)).some((order) => {
    const { initial_order_details: record } = order;
    const isSame = record.provider_state === provider_state && (!courier || courier.state === record.courier?.state);
    return order.order_id === order_id && isSame && !isBaseVirtualOrder(order);
  });

/** The orders whose record is older than the answer, or than a command that waits for its effect. */
const findOutdated = ({ current }: AnnouncePollingResponse, state: RootState) => {
  const waiting = new Set(Object.keys(selectPendingActions(state)).map(toOrderNumber));
  return Object.values(current.map)
    .filter((order) => waiting.has(order.order_id) || !isUpToDate(order, state))
    .map(({ order_id }) => order_id);
};

/** Fetches what an answer changed, and reminds of what earlier fetches did not bring. */
const checkUpdatedOrdersEpic: AppEpic = (action$, state$) => {
  let answersInVain = new Map<OrderNumber, number>();
  return action$.pipe(
    actionFilter(announcePollingResponse),
    map(({ payload }) => {
      const outdatedIds = findOutdated(payload, state$.value);
      answersInVain = new Map(outdatedIds.map((id) => [id, (answersInVain.get(id) ?? 0) + 1]));
      const wantedIds = outdatedIds.filter((id) => isWorthAsking(answersInVain.get(id) ?? 0));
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

/** Longer than records lag behind the polls. */
export const LONGEST_LAG_MS = 10_000;

/**
 * An order's record may be from before the change that called for it, and polls tell neither payments nor the groups of a
 * table. In its first version an order has no older record.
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

/** The providers' settings decide how their orders go on. Orders that came before these settings are fetched anew. */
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

/** The platform does not tell when to begin with a scheduled takeaway order, so the app watches the time. */
const triggerMockOrderStateChangesEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    map(() => Object.values(selectOrdersMap(state$.value)).filter(isDue)),
    filter((dueOrders) => dueOrders.length > 0),
    concatMap((dueOrders) => [
      fetchOrdersAsyncAction.request({
        ordersPerProvider: groupByProvider(dueOrders).sort((one, other) => one.provider_id - other.provider_id),
        isForMockTransition: true,
      }),
      playSoundAction({ sound: 'startPrepBeep' }),
    ]),
  );

/** All that calls for the records of orders, but for commands. */
export const fetchRequestEpics = combineEpics(
  checkUpdatedOrdersEpic,
  refetchAfterLagEpic,
  updateOrderAfterConnectivityRestoredEpic,
  triggerMockOrderStateChangesEpic,
);
