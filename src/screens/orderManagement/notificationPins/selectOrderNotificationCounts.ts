import { createSelector } from '@reduxjs/toolkit';
import { selectOrdersMap } from '@/rdx/order/selectors';
import { isBaseVirtualOrder, type OrderInfo, type OrderNotificationPinType, type OrdersMap } from '@/rdx/order/types';

/** Types without orders are absent. */
type OrderNotificationCounts = Partial<Record<OrderNotificationPinType, number>>;

/** The first two types follow the flags of their alerts, which staff can dismiss. Only UNACCEPTED follows the order's pin. */
const findPinType = (order: OrderInfo): OrderNotificationPinType | undefined => {
  if (order.should_show_start_preparation_alert && !order.is_start_preparation_alert_dismissed)
    return 'START_PREPARING';
  if (order.should_show_failure_alert) return 'FAILED';
  return order.notification_pin?.type === 'UNACCEPTED' ? 'UNACCEPTED' : undefined;
};

/** Counts the orders that need attention by type, including those that the list doesn't show yet. */
export const getOrderNotificationCounts = (ordersMap: OrdersMap) => {
  const counts: OrderNotificationCounts = {};
  for (const order of Object.values(ordersMap)) {
    const type = isBaseVirtualOrder(order) ? undefined : findPinType(order);
    if (type) counts[type] = (counts[type] ?? 0) + 1;
  }
  return counts;
};

export const selectOrderNotificationCounts = createSelector([selectOrdersMap], getOrderNotificationCounts);
