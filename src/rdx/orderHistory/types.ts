import type { Action } from '@reduxjs/toolkit';
import type { ApiPastOrder, CourierRating, OrderHistoryPages } from '@/api/contract/records/history';
import type { Price } from '@/api/contract/records/shared';
import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';

// All times are Unix seconds.

/** A period of whole days, identified by `earlierTimestamp`. */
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

/** A page of orders, or a placeholder for a time window without orders. */
export type OrderHistoryPage = LoadedOrderHistoryPage | { isEmptyTimeWindow: true; timeWindow: OrderHistoryTimeWindow };

/** Whether fetched pages are added at the start or at the end of the list. */
export type PageFetchContext = 'populateNewerPages' | 'populateOlderPages';

export type HistoricOrder = ApiPastOrder & { dayStartTimestamp: number };

/** An entry of the list: an order id, or the header of a day. */
export type OrderIdOrHeader = number | { dayStartTimestamp: number };

/** The orders of a day in the list, newest first. */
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

export interface TimeWindowResponse {
  pages: ServerPage[];
  providerId: number;
  timeWindow: OrderHistoryTimeWindow;
  context: PageFetchContext;
}

export interface PageDetailsRequest extends ServerPage {
  providerId: number;
  context: PageFetchContext;
}

export interface PageDetailsResponse extends PageDetailsRequest {
  orders: HistoricOrder[];
}

/** The request as it is sent to the platform. */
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
  /** Dispatched once the order is shown. */
  onSuccessTriggerActions?: Action[];
}

/** The past orders of one provider that were fetched so far, newest first. */
export interface OrderHistorySliceState {
  pages: OrderHistoryPage[];
  orderIdsAndHeaders: OrderIdOrHeader[];
  focusedOrderId?: number;
  /** By id, split into maps of limited size. Each new page copies only one of them. */
  orderDetailsMap: Record<number, HistoricOrder>[];
  /** By the start of the day. */
  totalsForHeadersMap: Record<number, OrderHistoryDayTotals>;
  /** The end of the time window that was the latest one when the history was opened. */
  newestAllowedTimeWindowEndTimestamp?: number;
  isNewestAllowedTimeWindowReached: boolean;
  isOldestAllowedTimeWindowReached: boolean;
  /** The start of the first window in the current series of windows without orders. */
  olderOrdersEmptyPageSequenceStartTimestamp?: number;
  currentProviderId?: number;
  navigateToOrderDetailsRequestState: NetworkRequestState;
  isPopulatingNextNewestPage: boolean;
  newerPagesRequestState: NetworkRequestState;
  olderPagesRequestState: NetworkRequestState;
  newerPageDetailsRequestState: NetworkRequestState;
  olderPageDetailsRequestState: NetworkRequestState;
}
