import type { RootState } from '@/rdx/allReducers';
import type { AppLocalOrderState } from '@/rdx/order/types';

/** The app's own marks on a provider's orders, by full order id, as the next mapping of these orders needs them. */
export const selectAppLocalOrderStateForOSMByProviderId = ({ order, startedOrders }: RootState, id: number) => {
  const marks: Record<string, AppLocalOrderState> = {};
  // Known also of orders that come back after a restart.
  for (const orderId of startedOrders.orderIds) {
    marks[orderId] = { is_scheduled_order_preparation_confirmed: true, is_start_preparation_alert_dismissed: true };
  }
  for (const [orderId, info] of Object.entries(order.ordersMap)) {
    if (info.provider_id !== id) continue;
    marks[orderId] = {
      is_scheduled_order_preparation_confirmed: info.is_scheduled_order_preparation_confirmed,
      is_start_preparation_alert_dismissed: info.is_start_preparation_alert_dismissed,
      is_instant_start_preparation_order: info.is_instant_start_preparation_order,
    };
  }
  return marks;
};
