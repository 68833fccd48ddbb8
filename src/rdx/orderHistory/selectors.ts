import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';
import { findHistoricOrder } from './reducers/pageDetails';
import { findNextNewerPage } from './reducers/windowPages';
import type { OrderHistoryDaySection, OrderIdOrHeader } from './types';

const buildDaySections = (orderIdsAndHeaders: OrderIdOrHeader[]) => {
  const sections: OrderHistoryDaySection[] = [];
  for (const entry of orderIdsAndHeaders) {
    const last = sections.at(-1);
    if (typeof entry !== 'number') {
      sections.push({ dayTimestamp: entry.dayStartTimestamp, data: [], index: sections.length });
    } else if (last) last.data.push(entry);
    else sections.push({ data: [entry], index: 0 });
  }
  return sections;
};

/** The first section has no header while newer orders of its day may still be missing. */
export const selectOrderHistoryDaySections = createSelector(
  [({ orderHistory }: RootState) => orderHistory.orderIdsAndHeaders],
  buildDaySections,
);

export const selectOrderFromHistoryById = ({ orderHistory }: RootState, orderId: number | null | undefined) =>
  orderId ? findHistoricOrder(orderHistory.orderDetailsMap, orderId) : undefined;

export const selectFocusedHistoricOrderId = ({ orderHistory }: RootState) => orderHistory.focusedOrderId;

export const selectTotalsForOrderHistoryHeader = ({ orderHistory }: RootState, dayStartTimestamp: number) =>
  orderHistory.totalsForHeadersMap[dayStartTimestamp];

export const selectIsPopulatingNextNewerPage = ({ orderHistory }: RootState) => orderHistory.isPopulatingNextNewestPage;

export const selectIsLoadingNewerPagesOrDetails = ({ orderHistory }: RootState) =>
  [orderHistory.newerPagesRequestState, orderHistory.newerPageDetailsRequestState].includes('waiting');

export const selectIsLoadingOlderPagesOrDetails = ({ orderHistory }: RootState) =>
  [orderHistory.olderPagesRequestState, orderHistory.olderPageDetailsRequestState].includes('waiting');

export const selectIsLoadingAnyPagesOrDetails = (state: RootState) =>
  selectIsLoadingNewerPagesOrDetails(state) || selectIsLoadingOlderPagesOrDetails(state);

export const selectIsLoadingAnyPages = ({ orderHistory }: RootState) =>
  [orderHistory.newerPagesRequestState, orderHistory.olderPagesRequestState].includes('waiting');

export const selectDidOlderPageOrDetailsRequestFail = ({ orderHistory }: RootState) =>
  [orderHistory.olderPagesRequestState, orderHistory.olderPageDetailsRequestState].includes('failure');

export const selectDidAnyPageOrDetailsRequestFail = (state: RootState) =>
  selectDidOlderPageOrDetailsRequestFail(state) ||
  [state.orderHistory.newerPagesRequestState, state.orderHistory.newerPageDetailsRequestState].includes('failure');

export const selectNewestAllowedTimeWindowEndTimestamp = ({ orderHistory }: RootState) =>
  orderHistory.newestAllowedTimeWindowEndTimestamp;

export const selectIsNewestAllowedTimeWindowReached = ({ orderHistory }: RootState) =>
  orderHistory.isNewestAllowedTimeWindowReached;

export const selectIsOldestAllowedTimeWindowReached = ({ orderHistory }: RootState) =>
  orderHistory.isOldestAllowedTimeWindowReached;

/** Known pages may still lack their orders. */
export const selectHasNewerOrders = ({ orderHistory }: RootState) =>
  !orderHistory.isNewestAllowedTimeWindowReached || findNextNewerPage(orderHistory.pages) !== undefined;

export const selectOlderOrdersEmptyPageSequenceStartTimestamp = ({ orderHistory }: RootState) =>
  orderHistory.olderOrdersEmptyPageSequenceStartTimestamp;

export const selectCurrentOrderHistoryProviderId = ({ orderHistory }: RootState) => orderHistory.currentProviderId;

export const selectIsNavigatingToOrderDetails = ({ orderHistory }: RootState) =>
  orderHistory.navigateToOrderDetailsRequestState === 'waiting';

/** True if a screen or a jump to a past order has already loaded the history, or while such a jump is pending. */
export const selectShouldSkipInitializationFromNewestOrder = (state: RootState) =>
  selectNewestAllowedTimeWindowEndTimestamp(state) !== undefined || selectIsNavigatingToOrderDetails(state);
