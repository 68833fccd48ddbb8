import type { RootState } from '@/rdx/allReducers';
import type { AppLocalOrderState } from '@/rdx/order/types';

/** The flags that the app itself stores for a provider's orders, by full order id. Mapping an order again needs them. */
export const selectAppLocalOrderStateForOSMByProviderId = ({ order, startedOrders }: RootState, id: number) => {
  const flags: Record<string, AppLocalOrderState> = {};
  // These are also known for orders that haven't been fetched again since a restart.
  for (const orderId of startedOrders.orderIds) {
    flags[orderId] = { is_scheduled_order_preparation_confirmed: true, is_start_preparation_alert_dismissed: true };
  }
  for (const [orderId, info] of Object.entries(order.ordersMap)) {
    if (info.provider_id !== id) continue;
    flags[orderId] = {
      is_scheduled_order_preparation_confirmed: info.is_scheduled_order_preparation_confirmed,
      is_start_preparation_alert_dismissed: info.is_start_preparation_alert_dismissed,
      is_instant_start_preparation_order: info.is_instant_start_preparation_order,
    };
  }
  return flags;
};
