import type { Action } from '@reduxjs/toolkit';
import type { ApiPastOrder, CourierRating, OrderHistoryPages } from '@/api/contract/records/history';
import type { Price } from '@/api/contract/records/shared';
import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';

// All times are Unix seconds.

/** Whole days, told apart by their earlier bound. */
export interface OrderHistoryTimeWindow {
  earlierTimestamp: number;
  laterTimestamp: number;
}

type ServerPage = OrderHistoryPages['pages'][number];

export interface LoadedOrderHistoryPage extends ServerPage {
  isEmptyTimeWindow: false;
  timeWindow: OrderHistoryTimeWindow;
  haveDetailsBeenFetched: boolean;
}

/** A page of orders, or the note that a window has none. */
export type OrderHistoryPage = LoadedOrderHistoryPage | { isEmptyTimeWindow: true; timeWindow: OrderHistoryTimeWindow };

/** Where fetched pages go: in front of the list, or behind it. */
export type PageFetchContext = 'populateNewerPages' | 'populateOlderPages';

export type HistoricOrder = ApiPastOrder & { dayStartTimestamp: number };

/** What the list shows: order ids, and headers of days. */
export type OrderIdOrHeader = number | { dayStartTimestamp: number };

/** The orders of a day as the list shows them, newest first. */
export interface OrderHistoryDaySection {
  dayTimestamp?: number;
  data: number[];
  index: number;
}

export interface TimeWindowRequest {
  start_ts: number;
  end_ts: number;
  limit: number;
  page_size: number;
  providerId: number;
}

export interface TimeWindowAnswer {
  pages: ServerPage[];
  providerId: number;
  timeWindow: OrderHistoryTimeWindow;
  context: PageFetchContext;
}

export interface PageDetailsRequest extends ServerPage {
  providerId: number;
  context: PageFetchContext;
}

export interface PageDetailsAnswer extends PageDetailsRequest {
  orders: HistoricOrder[];
}

/** As it is sent. */
export interface CourierRatingRequest {
  order_id: number;
  provider_id: number;
  courier_id: number;
  rating: CourierRating;
}

export interface OrderHistoryDayTotals {
  state: NetworkRequestState;
  totalOrderCount?: number;
  totalsByCurrency?: Price[];
}

export type NavigateToHistoricOrderDetailsFailureType =
  'failedToFindOrderTimestamp' | 'failedToLoadOrderPages' | 'failedToFindOrderPage' | 'failedToLoadOrderDetails';

export interface HistoricOrderDestination {
  orderId: number;
  providerId: number;
  orderCreatedTimestamp?: number;
  /** Dispatched once the order is on show. */
  onSuccessTriggerActions?: Action[];
}

/** One provider's past orders, as far as they were fetched; newest first. */
export interface OrderHistorySliceState {
  pages: OrderHistoryPage[];
  orderIdsAndHeaders: OrderIdOrHeader[];
  focusedOrderId?: number;
  /** By id, in several maps of a bounded size: one is copied with each page, and a single one would grow without end. */
  orderDetailsMap: Record<number, HistoricOrder>[];
  /** By the start of the day. */
  totalsForHeadersMap: Record<number, OrderHistoryDayTotals>;
  /** Where the window ends that held the present when the history was opened. */
  newestAllowedTimeWindowEndTimestamp?: number;
  isNewestAllowedTimeWindowReached: boolean;
  isOldestAllowedTimeWindowReached: boolean;
  /** Where the first one of the last windows begins that had no orders. */
  olderOrdersEmptyPageSequenceStartTimestamp?: number;
  currentProviderId?: number;
  navigateToOrderDetailsRequestState: NetworkRequestState;
  isPopulatingNextNewestPage: boolean;
  newerPagesRequestState: NetworkRequestState;
  olderPagesRequestState: NetworkRequestState;
  newerPageDetailsRequestState: NetworkRequestState;
  olderPageDetailsRequestState: NetworkRequestState;
}
