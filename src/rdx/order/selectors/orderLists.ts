import { createSelector } from '@reduxjs/toolkit';
import type { ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { OrdersPerProvider } from '@/api/contract/records/polling';
import type { RootState } from '@/rdx/allReducers';
import {
  type OrderId,
  type OrderInfo,
  type OrderNumber,
  type OrdersMap,
  type OrderToFetch,
  type PollingOrdersMap,
  toOrderNumber,
} from '@/rdx/order/types';
import { selectProviderIds } from '@/rdx/provider/selectors/infos';
import { selectIsOrderInPendingState } from './commands';

export const selectOrdersMap = ({ order }: RootState) => order.ordersMap;
export const selectPollingOrdersMap = ({ order }: RootState) => order.pollingOrdersMap;
export const selectFailedOrdersMap = ({ order }: RootState) => order.failedOrdersMap;
export const selectIsServerReachableViaPolling = ({ order }: RootState) => order.isServerReachableViaPolling;

export const selectDismissedOrderIds = createSelector(
  ({ order }: RootState) => order.dismissedOrders,
  (dismissedOrders) => Object.keys(dismissedOrders),
);

// Every poll replaces the map of polled orders. Selectors that derive a list from it return the same object while its content
// is the same, so that nothing renders again.

const hasSameItems = (one: readonly unknown[], other: readonly unknown[]) =>
  one.length === other.length && one.every((item, index) => Object.is(item, other[index]));

const hasSameGroups = (one: OrdersPerProvider, other: OrdersPerProvider | undefined) =>
  one.length === other?.length &&
  one.every(({ provider_id, order_ids }, index) => {
    const group = other[index];
    return provider_id === group?.provider_id && hasSameItems(order_ids, group.order_ids);
  });

const keepEqualLists = { memoizeOptions: { resultEqualityCheck: hasSameItems } };
const keepEqualGroups = { memoizeOptions: { resultEqualityCheck: hasSameGroups } };

export const groupByProvider = (orders: Iterable<{ provider_id: number; order_id: number }>): OrdersPerProvider => {
  const groups = new Map<number, number[]>();
  for (const { provider_id, order_id } of orders) {
    const order_ids = groups.get(provider_id);
    if (order_ids) order_ids.push(order_id);
    else groups.set(provider_id, [order_id]);
  }
  return Array.from(groups, ([provider_id, order_ids]) => ({ provider_id, order_ids }));
};

/** The order's group in the list, and the remaining seconds as its place within the group. */
export const generateFullSortingKey = (sortingKey: number, secondary?: number | null) =>
  `${sortingKey}.${secondary || 0}`;

interface SortEntry {
  order: OrderInfo;
  group: number;
  seconds: number;
}

/** A cache of parsed sorting keys: the list is sorted often, and orders in the store are never mutated. */
const sortEntries = new WeakMap<OrderInfo, SortEntry>();

/** The key is two whole numbers with a point between them: 20.5 comes before 20.45, and 20.-30 before both. */
const getSortEntry = (order: OrderInfo): SortEntry => {
  const cached = sortEntries.get(order);
  if (cached) return cached;
  const [group, seconds] = order.full_sorting_key.split('.');
  const entry = { order, group: Number(group) || 0, seconds: Number(seconds) || 0 };
  sortEntries.set(order, entry);
  return entry;
};

/** Sort order of the list. Orders with equal keys keep their order in the map. */
const sortOrders = (ordersMap: OrdersMap) =>
  Object.values(ordersMap)
    .map(getSortEntry)
    .sort((entry, other) => entry.group - other.group || entry.seconds - other.seconds)
    .map(({ order }) => order);

export const getVisibleOrders = (ordersMap: OrdersMap) => sortOrders(ordersMap).filter(({ is_visible }) => is_visible);

export const getFirstMovedToPreparingOrderId = (ordersMap: OrdersMap) =>
  sortOrders(ordersMap).find(
    (order) => order.should_show_start_preparation_alert && !order.is_start_preparation_alert_dismissed,
  )?.full_order_id;

export const getFirstPinnedFailedOrderId = (ordersMap: OrdersMap) =>
  getVisibleOrders(ordersMap).find((order) => order.should_show_failure_alert)?.full_order_id;

type State = ExtendedProviderOrderState;

export const selectVisibleOrders = createSelector([selectOrdersMap], getVisibleOrders, keepEqualLists);

export const checkIsNewOrder = ({ notification_pin }: OrderInfo) => notification_pin?.type === 'UNACCEPTED';

/** The order that a tap on an alert or pin opens. While one new order is being accepted, staff already want the next one. */
export const selectFirstNewOrder = (state: RootState) => {
  const newOrders = selectVisibleOrders(state).filter(checkIsNewOrder);
  return newOrders.find(({ full_order_id }) => !selectIsOrderInPendingState(state, full_order_id)) ?? newOrders[0];
};

export const selectVisibleOrdersCount = (state: RootState) => selectVisibleOrders(state).length;

/** All orders of a provider, or those in one of the given states. */
export const selectOrderCountByProviderId = (state: RootState, providerId: number, ...states: State[]) =>
  Object.values(selectOrdersMap(state)).filter(
    (order) => order.provider_id === providerId && (states.length === 0 || states.includes(order.state)),
  ).length;

export const selectOrdersWithMatchingStates = createSelector(
  [selectOrdersMap, (_: RootState, states: readonly State[]) => states],
  (ordersMap, states) => Object.values(ordersMap).filter(({ state }) => states.includes(state)),
);

/** Finds the full ids for order numbers. The groups of a table share one number. */
export const selectOrderIdsByOrderIdsApi = createSelector(
  [selectOrdersMap, (_: RootState, ids: readonly number[]) => ids],
  (ordersMap, ids) => {
    const wanted = new Set(ids);
    return Object.values(ordersMap)
      .filter(({ order_id }) => wanted.has(order_id))
      .map(({ full_order_id }) => full_order_id);
  },
);

/** The polled orders that aren't finished, including those that still have to be fetched. */
const getActiveOrders = (ordersMap: OrdersMap, pollingOrdersMap: PollingOrdersMap) =>
  Object.values(pollingOrdersMap).filter(({ order_id }) => !ordersMap[order_id]?.should_be_dismissed);

export const selectActiveOrderIds = createSelector(
  [selectOrdersMap, selectPollingOrdersMap],
  (ordersMap, pollingOrdersMap) => getActiveOrders(ordersMap, pollingOrdersMap).map(({ order_id }) => order_id),
  keepEqualLists,
);

export const selectActiveOrdersCount = (state: RootState) => selectActiveOrderIds(state).length;

export const selectActiveOrderIdsPerProvider = createSelector(
  [selectOrdersMap, selectPollingOrdersMap],
  (ordersMap, pollingOrdersMap) => groupByProvider(getActiveOrders(ordersMap, pollingOrdersMap)),
  keepEqualGroups,
);

/** Includes the account's providers without orders. Undefined until the providers are loaded. */
export const selectActiveOrderIdsPerProviderForPolling = createSelector(
  [selectActiveOrderIdsPerProvider, selectProviderIds],
  (active, providerIds) =>
    providerIds?.map(
      (id) => active.find(({ provider_id }) => provider_id === id) ?? { provider_id: id, order_ids: [] },
    ),
);

export const selectProviderIdsForOrderIds = createSelector(
  [selectOrdersMap, selectPollingOrdersMap, (_: RootState, orderIds: readonly OrderId[]) => orderIds],
  (ordersMap, pollingOrdersMap, orderIds) =>
    groupByProvider(orderIds.flatMap((id) => ordersMap[id] ?? pollingOrdersMap[toOrderNumber(id)] ?? [])),
);

export const selectOrdersToFetch = ({ order }: RootState) => order.ordersToFetch;

export const groupOrdersToFetch = (ordersToFetch: Record<OrderNumber, OrderToFetch>) =>
  groupByProvider(
    Object.entries(ordersToFetch).map(([id, { provider_id }]) => ({ provider_id, order_id: toOrderNumber(id) })),
  );

export const selectOrdersToFetchPerProvider = createSelector([selectOrdersToFetch], groupOrdersToFetch);
