/*
 * Compares two polls of an order to tell whether its estimate changed in a way worth announcing.
 */
import type { PollingOrder } from '@/api/contract/records/polling';
import { isRelevantOrderStateForAnnouncingEtaChangeForOrder, type OrdersMap } from '@/rdx/order/types';

/** The platform reckoned the time anew because the order moved on, not merely because a minute passed. */
export const shouldTreatAsEtaUpdate = (polledOrder: PollingOrder, previousPolledOrder?: PollingOrder) => {
  const computedAtState = polledOrder.order_preparation_eta?.eta_computed_at_state;
  // With no earlier poll, any computed state counts. 'accepted' then 'preparing' is an update;
  // 'preparing' twice is not.
  return !!computedAtState && computedAtState !== previousPolledOrder?.order_preparation_eta?.eta_computed_at_state;
};

/**
 * An order that isn't in the map gives undefined, not false, and stays unannounced.
 */
export const shouldAnnounceEtaChangeForOrderEvent = (
  ordersMap: OrdersMap,
  polledOrder: PollingOrder,
  previousPolledOrder?: PollingOrder,
) =>
  isRelevantOrderStateForAnnouncingEtaChangeForOrder(polledOrder.provider_state) &&
  ordersMap[polledOrder.order_id]?.should_be_dismissed === false &&
  shouldTreatAsEtaUpdate(polledOrder, previousPolledOrder);
