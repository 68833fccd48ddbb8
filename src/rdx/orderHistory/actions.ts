/*
 * Declares the actions that load and browse a provider's past orders. Loading has two levels: a
 * request for a time window yields page ranges, and a second request fetches the orders of one
 * page. Paging actions ask for the next page in one direction, and the epics answer them with such
 * requests or with a sign that a limit is reached. The direction travels along as the context, so
 * that responses for older and newer pages can be told apart.
 */
import { createAction } from '@reduxjs/toolkit';
import type { OrderHistoryPages } from '@/api/contract/records/history';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type {
  CourierRatingRequest,
  HistoricOrderDestination,
  NavigateToHistoricOrderDetailsFailureType,
  PageDetailsRequest,
  PageDetailsResponse,
  PageFetchContext,
  TimeWindowRequest,
  TimeWindowResponse,
} from './types';

interface OfProvider {
  providerId: number;
}
/**
 * The context tells which direction failed: a failure for newer pages ends the pull, one for older
 * pages ends the wait for an older window.
 */
export interface FetchFailure {
  error: unknown;
  context: PageFetchContext;
}
/**
 * Repeated in request, success and failure, so that an outcome can be matched to its day.
 */
interface OfDay {
  dayStartTimestamp: number;
}

/** Fetches the pages of orders in a time window. */
export const fetchOrderHistoryPagesForTimeWindowAction = createAsyncAction<
  TimeWindowRequest & { direction: PageFetchContext },
  TimeWindowResponse,
  FetchFailure
>('@orderHistory/FETCH_ORDER_HISTORY_PAGES_FOR_TIME_WINDOW');

/** Fetches the orders of one page. */
export const fetchOrderDetailsForOrderHistoryPageAction = createAsyncAction<
  PageDetailsRequest,
  PageDetailsResponse,
  FetchFailure
>('@orderHistory/FETCH_ORDER_DETAILS_FOR_ORDER_HISTORY_PAGE');

export const fetchTotalsForOrderHistoryDayHeaderAsyncAction = createAsyncAction<
  TimeWindowRequest & OfDay,
  Pick<OrderHistoryPages, 'total_order_count' | 'totals_by_currency'> & OfDay,
  { error: unknown } & OfDay
>('@orderHistory/FETCH_TOTALS_FOR_ORDER_HISTORY_DAY_HEADER');

export const rateOrderCourierAsyncAction = createAsyncAction<CourierRatingRequest>('@orderHistory/RATE_ORDER_COURIER');
export const updateCourierRatingAction = createAction<CourierRatingRequest>('@orderHistory/UPDATE_COURIER_RATING');

/** Opens a past order anywhere in the history. Unlike that of other actions, its request type ends in "_REQUEST". */
export const navigateToHistoricOrderDetailsAsyncAction = createAsyncAction<
  HistoricOrderDestination,
  { orderId: number },
  { error?: unknown; failureType: NavigateToHistoricOrderDetailsFailureType }
>('@orderHistory/NAVIGATE_TO_HISTORIC_ORDER_DETAILS', '_REQUEST');
export const setWaitingToNavigateToHistoricOrderDetailsAction = createAction(
  '@orderHistory/SET_WAITING_TO_NAVIGATE_TO_HISTORIC_ORDER_DETAILS',
);

export const initializeOrderHistoryStartingFromNewestOrdersAction = createAction<OfProvider>(
  '@orderHistory/INITIALIZE_ORDER_HISTORY_STARTING_FROM_NEWEST_ORDERS',
);
/** Clears the history and cancels its pending requests. */
export const cleanupOrderHistoryAction = createAction('@orderHistory/CLEANUP_ORDER_HISTORY');

/**
 * Sent again by its own epic once an older window has loaded, so one scroll can cause several of
 * these.
 */
export const populateNextOlderPageAction = createAction<OfProvider>('@orderHistory/POPULATE_NEXT_OLDER_PAGE');
export const fetchOlderOrderHistoryPagesAction = createAction<OfProvider>(
  '@orderHistory/FETCH_OLDER_ORDER_HISTORY_PAGES',
);
export const oldestAllowedTimeWindowReachedAction = createAction('@orderHistory/OLDEST_ALLOWED_TIME_WINDOW_REACHED');

/**
 * Starts a pull and also continues it after a newer window has loaded, so several of these can
 * come before one finish.
 */
export const populateNextNewerPageFlowStartedAction = createAction<OfProvider>(
  '@orderHistory/POPULATE_NEXT_NEWER_PAGE_FLOW_START',
);
export const populateNextNewerPageFlowFinishedAction = createAction(
  '@orderHistory/POPULATE_NEXT_NEWER_PAGE_FLOW_FINISHED',
);
export const fetchNewerOrderHistoryPagesAction = createAction<OfProvider>(
  '@orderHistory/FETCH_NEWER_ORDER_HISTORY_PAGES',
);
export const newestAllowedTimeWindowReachedAction = createAction('@orderHistory/NEWEST_ALLOWED_TIME_WINDOW_REACHED');
/**
 * The pages fetch compares the end of its window with this value to notice that the newest window
 * is loaded.
 */
export const setNewestAllowedTimeWindowEndTimestampAction = createAction<{ timestamp: number }>(
  '@orderHistory/SET_NEWEST_ALLOWED_TIME_WINDOW_END_TIMESTAMP',
);

export const setFocusedHistoricOrderIdAction = createAction<{ orderId: number }>(
  '@orderHistory/SET_FOCUSED_HISTORIC_ORDER_ID',
);
