/*
 * Removes hidden and dismissed orders from a polling answer, keeping the rest in their order, and
 * reports the hidden ids to the app log.
 */
import type { PollingOrder } from '@/api/contract/records/polling';
import type { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { toOrderId } from '@/rdx/order/types';

/**
 * Only an explicit true hides an order; without the behaviour record it stays visible.
 */
const isHidden = ({ order_preparation_eta_behaviour }: PollingOrder) =>
  order_preparation_eta_behaviour?.do_hide_order === true;

/** Leaves out what staff are done with, and what the platform wants hidden for now. */
export const getFilteredPollingOrders = (
  orders: readonly PollingOrder[],
  dismissedOrderIds: readonly string[],
  appLog: AppLogService,
) => {
  const hidden = orders.filter(isHidden);
  if (hidden.length > 0) appLog.pollingOrdersMarkedToBeHidden(hidden.map(({ order_id }) => order_id));
  const dismissed = new Set(dismissedOrderIds);
  return orders.filter((order) => !isHidden(order) && !dismissed.has(toOrderId(order.order_id)));
};
