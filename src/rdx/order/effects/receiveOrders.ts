import type { ExtendedProviderOrderState as State } from '@/api/contract/enums/DeliveryProviderAppService';
import { logger } from '@/foundation/logger';
import { convertOrderInfoFromAPIToOrderInfo } from '@/orderEngine/convertOrderInfoFromAPIToOrderInfo';
import type { MappedOrders } from '@/orderEngine/generateOrdersMap';
import type { RootState } from '@/rdx/allReducers';
import {
  selectIsOrderInPendingState,
  selectOrderById,
  selectOrdersMap,
  selectOwedOrders,
  selectPollingOrderById,
  selectPollingOrdersMap,
} from '../selectors';
import {
  getPolledState,
  guardIsDineInOrder,
  hasReachedState,
  isBaseVirtualOrder,
  isOrderFailedReason,
  listOrderNumbers,
  type MappedOrderInfo,
  type OrderNumber,
  type OwedOrder,
} from '../types';

/** An order that failed is further on than any other. */
const isBehind = (state: State, other?: State) =>
  !!other && !isOrderFailedReason(state) && !hasReachedState(state, other);

/**
 * Orders never go back: a record that says so is older than the one that the store has. It counts only when the polls say the
 * same, which they do not tell of the groups of a table, and when no command waits for them to agree.
 */
const isFromBefore = (order: MappedOrderInfo, now: RootState) => {
  const { provider_state_for_app: state } = order.initial_order_details;
  const polled = selectPollingOrderById(now, order.order_id);
  const isGroup = guardIsDineInOrder(order) && !isBaseVirtualOrder(order);
  return (
    isBehind(state, selectOrderById(now, order.full_order_id)?.initial_order_details.provider_state_for_app) &&
    (isGroup ||
      isBehind(state, polled && getPolledState(polled)) ||
      selectIsOrderInPendingState(now, order.full_order_id))
  );
};

/**
 * Works out what an answer brings to the store, and what it leaves owed: orders that came incomplete or not at all, and
 * those that were asked for anew since. `asked` are those that it may still bring.
 */
export const receiveOrders = (mapped: MappedOrders, asked: Record<OrderNumber, OwedOrder>, now: RootState) => {
  const polled = selectPollingOrdersMap(now);
  const failedIds = mapped.failures.map(({ orderId }) => orderId);
  const returnedIds = new Set(failedIds);
  const unfinishedIds = new Set([...failedIds, ...mapped.orderIdsWithoutDurations]);
  const received: MappedOrders['ordersMap'] = {};
  for (const [fullId, order] of Object.entries(mapped.ordersMap)) {
    if (!asked[order.order_id]) continue;
    returnedIds.add(order.order_id);
    if (isFromBefore(order, now)) unfinishedIds.add(order.order_id);
    // What left the polls in the meantime, or with a logout, must not come back.
    else if (polled[order.order_id]) received[fullId] = order;
  }
  for (const { orderId, error } of mapped.failures) logger.error(`Failed to fetch order ${orderId}.`, error, 'xhrRes');

  const owed = selectOwedOrders(now);
  const askedIds = listOrderNumbers(asked);
  const settledOrderIds = askedIds.filter(
    (id) => returnedIds.has(id) && !unfinishedIds.has(id) && owed[id] === asked[id],
  );
  return {
    ordersMap: convertOrderInfoFromAPIToOrderInfo(received, selectOrdersMap(now), now),
    settledOrderIds,
    missingOrderIds: askedIds.filter((id) => !returnedIds.has(id)),
    shouldIgnoreNewStateCheckOnSuccess: settledOrderIds.some((id) => owed[id]?.shouldIgnoreNewStateCheckOnSuccess),
  };
};
