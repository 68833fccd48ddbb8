import { createSelector } from '@reduxjs/toolkit';
import { selectOrdersMap } from '@/rdx/order/selectors';
import { isBaseVirtualOrder, type OrderInfo, type OrderNotificationPinType, type OrdersMap } from '@/rdx/order/types';

/** A kind without orders is absent. */
type OrderNotificationCounts = Partial<Record<OrderNotificationPinType, number>>;

/** The two alerts tell staff themselves when they are done with; only the third kind follows the order's own pin. */
const findPinType = (order: OrderInfo): OrderNotificationPinType | undefined => {
  if (order.should_show_start_preparation_alert && !order.is_start_preparation_alert_dismissed)
    return 'START_PREPARING';
  if (order.should_show_failure_alert) return 'FAILED';
  return order.notification_pin?.type === 'UNACCEPTED' ? 'UNACCEPTED' : undefined;
};

/** How many orders of each kind wait for staff, whether the list shows them or not. */
export const getOrderNotificationCounts = (ordersMap: OrdersMap) => {
  const counts: OrderNotificationCounts = {};
  for (const order of Object.values(ordersMap)) {
    const type = isBaseVirtualOrder(order) ? undefined : findPinType(order);
    if (type) counts[type] = (counts[type] ?? 0) + 1;
  }
  return counts;
};

export const selectOrderNotificationCounts = createSelector([selectOrdersMap], getOrderNotificationCounts);
