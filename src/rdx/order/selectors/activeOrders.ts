import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';
import { selectProviderIds } from '@/rdx/provider/selectors/infos';
import {
  type OrderId,
  type OrderNumber,
  type OrdersMap,
  type OwedOrder,
  type PollingOrdersMap,
  toOrderNumber,
} from '../types';
import { groupByProvider } from './groupByProvider';
import { keepEqualGroups, keepEqualLists } from './keepEqual';
import { selectOrdersMap, selectPollingOrdersMap } from './slice';

/** What the polls list and is not finished. An order that is yet to be fetched counts. */
const findActive = (ordersMap: OrdersMap, pollingOrdersMap: PollingOrdersMap) =>
  Object.values(pollingOrdersMap).filter(({ order_id }) => !ordersMap[order_id]?.should_be_dismissed);

export const selectActiveOrderIds = createSelector(
  [selectOrdersMap, selectPollingOrdersMap],
  (ordersMap, pollingOrdersMap) => findActive(ordersMap, pollingOrdersMap).map(({ order_id }) => order_id),
  keepEqualLists,
);

export const selectActiveOrdersCount = (state: RootState) => selectActiveOrderIds(state).length;

export const selectActiveOrderIdsPerProvider = createSelector(
  [selectOrdersMap, selectPollingOrdersMap],
  (ordersMap, pollingOrdersMap) => groupByProvider(findActive(ordersMap, pollingOrdersMap)),
  keepEqualGroups,
);

/** Names every provider of the account, those without orders too; undefined until the providers are known. */
export const selectActiveOrderIdsPerProviderForPolling = createSelector(
  [selectActiveOrderIdsPerProvider, selectProviderIds],
  (active, providerIds) =>
    providerIds?.map(
      (id) => active.find(({ provider_id }) => provider_id === id) ?? { provider_id: id, order_ids: [] },
    ),
);

/** Where to ask for these orders. */
export const selectProviderIdsForOrderIds = createSelector(
  [selectOrdersMap, selectPollingOrdersMap, (_: RootState, orderIds: readonly OrderId[]) => orderIds],
  (ordersMap, pollingOrdersMap, orderIds) =>
    groupByProvider(orderIds.flatMap((id) => ordersMap[id] ?? pollingOrdersMap[toOrderNumber(id)] ?? [])),
);

export const selectOwedOrders = ({ order }: RootState) => order.owedOrders;

export const groupOwedOrders = (owedOrders: Record<OrderNumber, OwedOrder>) =>
  groupByProvider(
    Object.entries(owedOrders).map(([id, { provider_id }]) => ({ provider_id, order_id: toOrderNumber(id) })),
  );

/** Everything that no answer has brought yet, as a request to the platform asks for it. */
export const selectOwedOrdersPerProvider = createSelector([selectOwedOrders], groupOwedOrders);
