import type { Action } from '@reduxjs/toolkit';
import type { ApiPastOrder, OrderHistoryPages } from '@/api/contract/records/history';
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
  isFirstPageInWindow: boolean;
  maxDayStartTimestamp?: number;
  minDayStartTimestamp?: number;
}

export type OrderHistoryPage = LoadedOrderHistoryPage | { isEmptyTimeWindow: true; timeWindow: OrderHistoryTimeWindow };

export type HistoricOrder = ApiPastOrder & { dayStartTimestamp: number };

export interface OrderHistoryDayTotals {
  state: NetworkRequestState;
  totalOrderCount?: number;
  totalsByCurrency?: Price[];
}

export const NavigateToHistoricOrderDetailsFailureType = {
  failedToFindOrderTimestamp: 'failedToFindOrderTimestamp',
  failedToLoadOrderPages: 'failedToLoadOrderPages',
  failedToFindOrderPage: 'failedToFindOrderPage',
  failedToLoadOrderDetails: 'failedToLoadOrderDetails',
  unknown: 'unknown',
} as const;
export type NavigateToHistoricOrderDetailsFailureType = keyof typeof NavigateToHistoricOrderDetailsFailureType;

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
  /** What the list shows: order ids, and headers of days. */
  orderIdsAndHeaders: (number | { dayStartTimestamp: number })[];
  focusedOrderId?: number;
  orderDetailsMap: Record<number, HistoricOrder>;
  totalsForHeadersMap: Record<number, OrderHistoryDayTotals>;
  newestAllowedTimeWindowEndTimestamp?: number;
  isNewestAllowedTimeWindowReached: boolean;
  isOldestAllowedTimeWindowReached: boolean;
  olderOrdersEmptyPageSequenceStartTimestamp?: number;
  currentProviderId?: number;
  shouldSkipInitializationFromNewestOrder: boolean;
  navigateToOrderDetailsRequestState: NetworkRequestState;
  isPopulatingNextNewestPage: boolean;
  newerPagesRequestState: NetworkRequestState;
  olderPagesRequestState: NetworkRequestState;
  newerPageDetailsRequestState: NetworkRequestState;
  olderPageDetailsRequestState: NetworkRequestState;
}
