import type { ApiOrderDetails } from '@/api/contract/records/order';
import { logger } from '@/foundation/logger';
import { convertOrderInfoFromAPIToOrderInfo } from '@/orderEngine/convertOrderInfoFromAPIToOrderInfo';
import type { MappedOrders } from '@/orderEngine/generateOrdersMap';
import type { RootState } from '@/rdx/allReducers';
import { selectOrdersMap, selectOwedOrders, selectPendingActions, selectPollingOrdersMap } from '../selectors';
import { listOrderNumbers, type OrderNumber, type OwedOrder } from '../types';

/** The records that came this way. Any other one in the store was fetched after a command. */
const receivedRecords = new WeakSet<ApiOrderDetails>();

/** Staff, or the app, gave a command since the request left, so that its answer tells how the order was before that. */
const hasNewCommand = (fullId: string, before: RootState, now: RootState) => {
  const commands = selectPendingActions(now)[fullId];
  return commands !== undefined && commands !== selectPendingActions(before)[fullId];
};

/** The command's own fetch was quicker. */
const hasNewerRecord = (fullId: string, before: RootState, now: RootState) => {
  const record = selectOrdersMap(now)[fullId]?.initial_order_details;
  if (!record || receivedRecords.has(record)) return false;
  return record !== selectOrdersMap(before)[fullId]?.initial_order_details;
};

/**
 * Works out what an answer brings to the store, and what it leaves owed: orders that came incomplete or not at all, and
 * those that were asked for anew since. `asked` are those that it may still bring, `before` is the state in which the
 * request left.
 */
export const receiveOrders = (
  mapped: MappedOrders,
  asked: Record<OrderNumber, OwedOrder>,
  before: RootState,
  now: RootState,
) => {
  const polled = selectPollingOrdersMap(now);
  const failedIds = mapped.failures.map(({ orderId }) => orderId);
  const returnedIds = new Set(failedIds);
  const unfinishedIds = new Set([...failedIds, ...mapped.orderIdsWithoutDurations]);
  const received: MappedOrders['ordersMap'] = {};
  for (const [fullId, order] of Object.entries(mapped.ordersMap)) {
    if (!asked[order.order_id]) continue;
    returnedIds.add(order.order_id);
    const isOutOfDate = hasNewCommand(fullId, before, now) || hasNewerRecord(fullId, before, now);
    if (isOutOfDate) unfinishedIds.add(order.order_id);
    // What left the polls in the meantime, or with a logout, must not come back.
    else if (polled[order.order_id]) received[fullId] = order;
  }
  for (const { orderId, error } of mapped.failures) logger.error(`Failed to fetch order ${orderId}.`, error, 'xhrRes');
  for (const { initial_order_details } of Object.values(received)) receivedRecords.add(initial_order_details);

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
