import type { OrderInfo, OrdersMap } from '../types';

/** The group of the order, then the seconds left in it. */
export const generateFullSortingKey = (sortingKey: number, secondary?: number | null) =>
  `${sortingKey}.${secondary || 0}`;

/** Two whole numbers with a point between them: 20.5 comes before 20.45, and 20.-30 before both. */
const readSortingKey = ({ full_sorting_key }: OrderInfo): [number, number] => {
  const [major, minor] = full_sorting_key.split('.');
  return [Number(major) || 0, Number(minor) || 0];
};

/** The one order of the list; equal keys keep the order of the map. */
const sortOrders = (ordersMap: OrdersMap) =>
  Object.values(ordersMap)
    .map((order) => ({ order, key: readSortingKey(order) }))
    .sort(({ key: [major, minor] }, { key: [otherMajor, otherMinor] }) => major - otherMajor || minor - otherMinor)
    .map(({ order }) => order);

export const getVisibleOrders = (ordersMap: OrdersMap) => sortOrders(ordersMap).filter(({ is_visible }) => is_visible);

export const getFirstMovedToPreparingOrderId = (ordersMap: OrdersMap) =>
  sortOrders(ordersMap).find(
    (order) => order.should_show_start_preparation_alert && !order.is_start_preparation_alert_dismissed,
  )?.full_order_id;

export const getFirstPinnedFailedOrderId = (ordersMap: OrdersMap) =>
  getVisibleOrders(ordersMap).find((order) => order.should_show_failure_alert)?.full_order_id;
