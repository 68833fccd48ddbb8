import type {
  HistoricOrder,
  OrderHistoryPage,
  OrderHistorySliceState,
  OrderIdOrHeader,
  PageDetailsResponse,
} from '../types';
import { lacksDetails } from './windowPages';

type Details = OrderHistorySliceState['orderDetailsMap'];
type Slice = Pick<OrderHistorySliceState, 'pages' | 'orderDetailsMap' | 'orderIdsAndHeaders'>;

const MAX_ORDERS_PER_MAP = 500;

export const findHistoricOrder = (details: Details, orderId: number): HistoricOrder | undefined =>
  details.find((orders) => orderId in orders)?.[orderId];

const addDetails = ([newest = {}, ...others]: Details, orders: HistoricOrder[]): Details => {
  const added = Object.fromEntries(orders.map((order) => [order.order_id, order]));
  const isFull = Object.keys(newest).length >= MAX_ORDERS_PER_MAP;
  return isFull ? [added, newest, ...others] : [{ ...newest, ...added }, ...others];
};

/**
 * The orders that aren't in the list yet, newest first. Neighbouring windows overlap by a second, so both can contain an
 * order.
 */
const findNewOrders = (orders: HistoricOrder[], details: Details) =>
  [...new Map(orders.map((order) => [order.order_id, order])).values()]
    .filter(({ order_id }) => !findHistoricOrder(details, order_id))
    .sort((one, other) => other.order_id - one.order_id);

/** Adds a header wherever the day changes. */
const buildOrderIdAndHeaderList = (orders: HistoricOrder[], dayBefore: number | undefined): OrderIdOrHeader[] =>
  orders.flatMap(({ order_id, dayStartTimestamp }, index) =>
    dayStartTimestamp === (index > 0 ? orders[index - 1]?.dayStartTimestamp : dayBefore)
      ? [order_id]
      : [{ dayStartTimestamp }, order_id],
  );

/** True while newer orders of the same window are still missing. Until then, the page's first order gets no header. */
const isHeaderPending = (pages: OrderHistoryPage[], at: number) =>
  pages
    .slice(0, at)
    .some((page) => lacksDetails(page) && page.timeWindow.earlierTimestamp === pages[at]?.timeWindow.earlierTimestamp);

/**
 * Inserts the orders of a page into the list. Pages can arrive in any order, so the first order after them is inserted
 * again: whether it has a header depends on the order before it.
 */
const insertOrderIdsAndHeaders = (
  entries: OrderIdOrHeader[],
  end: number,
  fresh: HistoricOrder[],
  details: Details,
  isPending: boolean,
) => {
  const getOrder = (entry?: OrderIdOrHeader) =>
    typeof entry === 'number' ? findHistoricOrder(details, entry) : undefined;
  const found = entries.findIndex((entry) => typeof entry === 'number' && entry <= end);
  const olderFrom = found < 0 ? entries.length : found;
  const older = getOrder(entries[olderFrom]);
  const placed = older ? [...fresh, older] : fresh;
  const newer = entries.slice(0, typeof entries[olderFrom - 1] === 'object' ? olderFrom - 1 : olderFrom);
  const dayBefore = newer.length > 0 ? getOrder(newer.at(-1)) : isPending ? placed[0] : undefined;
  return newer.concat(buildOrderIdAndHeaderList(placed, dayBefore?.dayStartTimestamp), entries.slice(olderFrom + 1));
};

/** A page without new orders is marked as fetched, too. Otherwise it would be requested again and again. */
export const insertOrderHistoryPageDetails = (
  { start, end, orders }: Pick<PageDetailsResponse, 'start' | 'end' | 'orders'>,
  { pages, orderDetailsMap, orderIdsAndHeaders }: Slice,
): Slice => {
  const at = pages.findIndex((page) => lacksDetails(page) && page.start === start && page.end === end);
  if (at < 0) return { pages, orderDetailsMap, orderIdsAndHeaders };
  const fresh = findNewOrders(orders, orderDetailsMap);
  return {
    pages: pages.map((page, index) => (index === at ? { ...page, haveDetailsBeenFetched: true } : page)),
    orderDetailsMap: addDetails(orderDetailsMap, fresh),
    orderIdsAndHeaders: insertOrderIdsAndHeaders(
      orderIdsAndHeaders,
      end,
      fresh,
      orderDetailsMap,
      isHeaderPending(pages, at),
    ),
  };
};
