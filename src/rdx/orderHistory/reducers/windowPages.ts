import type { LoadedOrderHistoryPage, OrderHistoryPage, OrderHistorySliceState, TimeWindowResponse } from '../types';

type Slice = Pick<OrderHistorySliceState, 'pages' | 'olderOrdersEmptyPageSequenceStartTimestamp'>;

const toPages = ({ pages, timeWindow }: TimeWindowResponse): OrderHistoryPage[] => {
  if (pages.length === 0) return [{ isEmptyTimeWindow: true, timeWindow }];
  return [...pages]
    .sort((one, other) => other.end - one.end)
    .map((page) => ({ ...page, isEmptyTimeWindow: false, timeWindow, haveDetailsBeenFetched: false }));
};

const hasWindow = ({ pages }: Slice, { timeWindow }: TimeWindowResponse) =>
  pages.some((page) => page.timeWindow.earlierTimestamp === timeWindow.earlierTimestamp);

export const insertOlderOrderHistoryPages = (slice: Slice, response: TimeWindowResponse) => {
  const emptyPageSeriesStartTimestamp =
    response.pages.length > 0
      ? undefined
      : (slice.olderOrdersEmptyPageSequenceStartTimestamp ?? response.timeWindow.earlierTimestamp);
  const pages = hasWindow(slice, response) ? slice.pages : [...slice.pages, ...toPages(response)];
  return { pages, emptyPageSeriesStartTimestamp };
};

export const insertNewerOrderHistoryPages = (response: TimeWindowResponse, slice: Slice) =>
  hasWindow(slice, response) ? slice.pages : [...toPages(response), ...slice.pages];

export const lacksDetails = (page: OrderHistoryPage | undefined): page is LoadedOrderHistoryPage =>
  page?.isEmptyTimeWindow === false && !page.haveDetailsBeenFetched;

/** The newest of the pages at the end of the list whose orders aren't loaded. */
export const findNextOlderPage = (pages: OrderHistoryPage[]) => {
  let from = pages.length;
  while (lacksDetails(pages[from - 1])) from--;
  return pages.slice(from).find(lacksDetails);
};

/** The oldest of the pages at the start of the list whose orders aren't loaded. */
export const findNextNewerPage = (pages: OrderHistoryPage[]) => {
  const rest = pages.findIndex((page) => !lacksDetails(page));
  return pages.slice(0, Math.max(0, rest)).filter(lacksDetails).at(-1);
};
