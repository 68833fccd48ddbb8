import { createReducer, current } from '@reduxjs/toolkit';
import * as actions from './actions';
import { findHistoricOrder, insertOrderHistoryPageDetails } from './reducers/pageDetails';
import { insertNewerOrderHistoryPages, insertOlderOrderHistoryPages } from './reducers/windowPages';
import type { OrderHistorySliceState, PageFetchContext } from './types';

const initialState: OrderHistorySliceState = {
  pages: [],
  orderIdsAndHeaders: [],
  orderDetailsMap: [],
  totalsForHeadersMap: {},
  isNewestAllowedTimeWindowReached: false,
  isOldestAllowedTimeWindowReached: false,
  navigateToOrderDetailsRequestState: 'unset',
  isPopulatingNextNewestPage: false,
  newerPagesRequestState: 'unset',
  olderPagesRequestState: 'unset',
  newerPageDetailsRequestState: 'unset',
  olderPageDetailsRequestState: 'unset',
};

const pagesState = {
  populateNewerPages: 'newerPagesRequestState',
  populateOlderPages: 'olderPagesRequestState',
} as const;
const detailsState = {
  populateNewerPages: 'newerPageDetailsRequestState',
  populateOlderPages: 'olderPageDetailsRequestState',
} as const satisfies Record<PageFetchContext, keyof OrderHistorySliceState>;

const pages = actions.fetchOrderHistoryPagesForTimeWindowAction;
const details = actions.fetchOrderDetailsForOrderHistoryPageAction;
const totals = actions.fetchTotalsForOrderHistoryDayHeaderAsyncAction;
const navigation = actions.navigateToHistoricOrderDetailsAsyncAction;

// The lists are processed as plain data, because Immer drafts of thousands of orders would be slow.
export const orderHistoryReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(pages.request, (state, { payload }) => {
      state.currentProviderId = payload.providerId;
      state[pagesState[payload.direction]] = 'waiting';
    })
    .addCase(pages.success, (state, { payload }) => {
      if (payload.providerId !== state.currentProviderId) return;
      const slice = current(state);
      state[pagesState[payload.context]] = 'success';
      if (payload.context === 'populateNewerPages') {
        state.pages = insertNewerOrderHistoryPages(payload, slice);
      } else {
        const inserted = insertOlderOrderHistoryPages(slice, payload);
        state.pages = inserted.pages;
        state.olderOrdersEmptyPageSequenceStartTimestamp = inserted.emptyPageSeriesStartTimestamp;
      }
    })
    .addCase(pages.failure, (state, { payload }) => {
      state[pagesState[payload.context]] = 'failure';
    })
    .addCase(details.request, (state, { payload }) => {
      state[detailsState[payload.context]] = 'waiting';
    })
    .addCase(details.success, (state, { payload }) => {
      if (payload.providerId !== state.currentProviderId) return;
      Object.assign(state, insertOrderHistoryPageDetails(payload, current(state)));
      state[detailsState[payload.context]] = 'success';
    })
    .addCase(details.failure, (state, { payload }) => {
      state[detailsState[payload.context]] = 'failure';
    })
    .addCase(totals.request, ({ totalsForHeadersMap }, { payload }) => {
      totalsForHeadersMap[payload.dayStartTimestamp] = { state: 'waiting' };
    })
    .addCase(totals.success, ({ totalsForHeadersMap }, { payload }) => {
      totalsForHeadersMap[payload.dayStartTimestamp] = {
        totalOrderCount: payload.total_order_count,
        totalsByCurrency: payload.totals_by_currency,
        state: 'success',
      };
    })
    .addCase(totals.failure, ({ totalsForHeadersMap }, { payload }) => {
      totalsForHeadersMap[payload.dayStartTimestamp] = { state: 'failure' };
    })
    .addCase(actions.updateCourierRatingAction, ({ orderDetailsMap }, { payload }) => {
      const order = findHistoricOrder(orderDetailsMap, payload.order_id);
      if (order) order.courier.provider_rating = payload.rating;
    })
    .addCase(navigation.request, (state) => {
      state.navigateToOrderDetailsRequestState = 'waiting';
    })
    .addCase(actions.setWaitingToNavigateToHistoricOrderDetailsAction, (state) => {
      state.navigateToOrderDetailsRequestState = 'waiting';
    })
    .addCase(navigation.success, (state, { payload }) => {
      state.focusedOrderId = payload.orderId;
      state.navigateToOrderDetailsRequestState = 'success';
    })
    .addCase(navigation.failure, (state) => {
      state.navigateToOrderDetailsRequestState = 'failure';
    })
    .addCase(actions.setFocusedHistoricOrderIdAction, (state, { payload }) => {
      state.focusedOrderId = payload.orderId;
    })
    .addCase(actions.populateNextNewerPageFlowStartedAction, (state) => {
      state.isPopulatingNextNewestPage = true;
    })
    .addCase(actions.populateNextNewerPageFlowFinishedAction, (state) => {
      state.isPopulatingNextNewestPage = false;
    })
    .addCase(actions.setNewestAllowedTimeWindowEndTimestampAction, (state, { payload }) => {
      state.newestAllowedTimeWindowEndTimestamp = payload.timestamp;
    })
    .addCase(actions.newestAllowedTimeWindowReachedAction, (state) => {
      state.isNewestAllowedTimeWindowReached = true;
    })
    .addCase(actions.oldestAllowedTimeWindowReachedAction, (state) => {
      state.isOldestAllowedTimeWindowReached = true;
    })
    .addCase(actions.cleanupOrderHistoryAction, () => initialState),
);
