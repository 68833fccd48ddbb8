/*
 * Sorts the ids of a polling answer into new, delivered and updated by comparing each entry with
 * two maps from the store: the orders and the previously polled records. An id lands in one list
 * at most, and unchanged orders land in none. The state passed in must still hold the previous
 * poll's records, or no difference would show.
 */
import { ClientOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { PollingOrder } from '@/api/contract/records/polling';
import { shouldTreatAsEtaUpdate } from '@/orderEngine/etaChanges';
import type { RootState } from '@/rdx/allReducers';
import { selectOrdersMap, selectPollingOrdersMap } from '@/rdx/order/selectors';
import type { AnnouncePollingResponse, ChangedOrderIds } from '@/rdx/order/types';

/**
 * A courier counts only if the new record has one: its first appearance is a change, its
 * disappearance alone is not.
 */
const isUpdated = (order: PollingOrder, stored: PollingOrder) =>
  order.provider_state !== stored.provider_state ||
  order.version !== stored.version ||
  (!!order.courier && order.courier.state !== stored.courier?.state) ||
  shouldTreatAsEtaUpdate(order, stored);

/** What an answer changed, judged by what the store holds before it. An order that was never fetched stays new. */
export const calculateChangedOrderIds = (
  { ids, map }: AnnouncePollingResponse['current'],
  state: RootState,
): ChangedOrderIds => {
  const ordersMap = selectOrdersMap(state);
  const polledBefore = selectPollingOrdersMap(state);
  const [newIds, deliveredIds, updatedIds]: [number[], number[], number[]] = [[], [], []];
  for (const id of ids) {
    const order = map[id];
    const stored = polledBefore[id];
    if (!order || ordersMap[id]?.should_be_dismissed) continue;
    // Being new is tested first, so an order that is already delivered but missing from either map
    // goes to newIds.
    if (!ordersMap[id] || !stored) newIds.push(id);
    else if (order.order_state === ClientOrderState.DELIVERED) deliveredIds.push(id);
    else if (isUpdated(order, stored)) updatedIds.push(id);
  }
  return { newIds, deliveredIds, updatedIds, allIds: [...newIds, ...deliveredIds, ...updatedIds] };
};
