import { config } from '@/config';
import { fetchOrderDetailsForOrderHistoryPageAction, fetchOrderHistoryPagesForTimeWindowAction } from '../actions';
import type { LoadedOrderHistoryPage, OrderHistoryTimeWindow, PageFetchContext } from '../types';

/** Requests all pages of a time window at once. The response is small, because it only contains their bounds. */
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
