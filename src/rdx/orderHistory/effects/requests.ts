import { config } from '@/config';
import { fetchOrderDetailsForOrderHistoryPageAction, fetchOrderHistoryPagesForTimeWindowAction } from '../actions';
import type { LoadedOrderHistoryPage, OrderHistoryTimeWindow, PageFetchContext } from '../types';

/** Asks for all pages of a window at once. Only their bounds come, so that is little. */
export const requestPages = (
  { earlierTimestamp, laterTimestamp }: OrderHistoryTimeWindow,
  providerId: number,
  direction: PageFetchContext,
) =>
  fetchOrderHistoryPagesForTimeWindowAction.request({
    limit: config.maxOrderHistoryEntryLimitPerTimeWindow,
    page_size: config.orderHistoryPageSize,
    start_ts: earlierTimestamp,
    end_ts: laterTimestamp,
    providerId,
    direction,
  });

export const requestDetails = (
  { start, end }: Pick<LoadedOrderHistoryPage, 'start' | 'end'>,
  providerId: number,
  context: PageFetchContext,
) => fetchOrderDetailsForOrderHistoryPageAction.request({ start, end, providerId, context });
