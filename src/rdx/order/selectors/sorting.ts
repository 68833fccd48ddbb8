import type { OrderInfo, OrdersMap } from '../types';

/** The group of the order, then the seconds left in it. */
export const generateFullSortingKey = (sortingKey: number, secondary?: number | null) =>
  `${sortingKey}.${secondary || 0}`;

interface Place {
  order: OrderInfo;
  group: number;
  seconds: number;
}

/** Records never change in place, so that each key is read once, however often the list is sorted. */
const places = new WeakMap<OrderInfo, Place>();

/** Two whole numbers with a point between them: 20.5 comes before 20.45, and 20.-30 before both. */
const findPlace = (order: OrderInfo): Place => {
  const known = places.get(order);
  if (known) return known;
  const [group, seconds] = order.full_sorting_key.split('.');
  const place = { order, group: Number(group) || 0, seconds: Number(seconds) || 0 };
  places.set(order, place);
  return place;
};

/** The one order of the list; equal keys keep the order of the map. */
const sortOrders = (ordersMap: OrdersMap) =>
  Object.values(ordersMap)
    .map(findPlace)
    .sort((place, other) => place.group - other.group || place.seconds - other.seconds)
    .map(({ order }) => order);

export const getVisibleOrders = (ordersMap: OrdersMap) => sortOrders(ordersMap).filter(({ is_visible }) => is_visible);

export const getFirstMovedToPreparingOrderId = (ordersMap: OrdersMap) =>
  sortOrders(ordersMap).find(
    (order) => order.should_show_start_preparation_alert && !order.is_start_preparation_alert_dismissed,
  )?.full_order_id;

export const getFirstPinnedFailedOrderId = (ordersMap: OrdersMap) =>
  getVisibleOrders(ordersMap).find((order) => order.should_show_failure_alert)?.full_order_id;
