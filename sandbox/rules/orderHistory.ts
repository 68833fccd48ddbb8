import type { ApiPastOrder, OrderHistoryPages } from '../../src/api/contract/records/history';
import type { Price } from '../../src/api/contract/records/shared';
import { sumOf } from './prices';

interface Window {
  page_size: number;
  start_ts: number;
  end_ts: number;
  limit: number;
}

const earned = (order: ApiPastOrder): Price => order.total_price_breakdown?.final_price ?? order.total_item_price;

/** Divides the orders of a time window, both ends included, into pages of order ids. Expects the newest order first. */
export const historyPages = (history: ApiPastOrder[], window: Window): OrderHistoryPages => {
  const orders = history.filter(
    ({ order_waiting_confirmation_transition_timestamp: at }) => at >= window.start_ts && at <= window.end_ts,
  );
  const listed = orders.slice(0, window.limit);
  const pages: OrderHistoryPages['pages'] = [];
  for (let first = 0; first < listed.length; first += window.page_size) {
    const page = listed.slice(first, first + window.page_size);
    pages.push({ start: page[0]?.order_id ?? 0, end: (page.at(-1)?.order_id ?? 0) - 1 });
  }
  const paid = orders.filter((order) => order.order_state === 'picked_up').map(earned);
  return { total_order_count: orders.length, totals_by_currency: paid.length > 0 ? [sumOf(paid)] : [], pages };
};

/** Works in both directions, as the API does: `start` is included, `end` is not. */
export const historyBetween = (history: ApiPastOrder[], start: number, end: number) =>
  history.filter(({ order_id: id }) => (end < start ? id > end && id <= start : id >= start && id < end));
