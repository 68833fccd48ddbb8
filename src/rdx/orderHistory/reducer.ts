import { createReducer } from '@reduxjs/toolkit';
import { cleanupOrderHistoryAction, navigateToHistoricOrderDetailsAsyncAction } from './actions';
import type { OrderHistorySliceState } from './types';

const initialState: OrderHistorySliceState = {
  pages: [],
  orderIdsAndHeaders: [],
  orderDetailsMap: {},
  totalsForHeadersMap: {},
  isNewestAllowedTimeWindowReached: false,
  isOldestAllowedTimeWindowReached: false,
  shouldSkipInitializationFromNewestOrder: false,
  navigateToOrderDetailsRequestState: 'unset',
  isPopulatingNextNewestPage: false,
  newerPagesRequestState: 'unset',
  olderPagesRequestState: 'unset',
  newerPageDetailsRequestState: 'unset',
  olderPageDetailsRequestState: 'unset',
};

export const orderHistoryReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(navigateToHistoricOrderDetailsAsyncAction.request, (state) => {
      state.navigateToOrderDetailsRequestState = 'waiting';
    })
    .addCase(navigateToHistoricOrderDetailsAsyncAction.success, (state, { payload }) => {
      state.focusedOrderId = payload.orderId;
      state.shouldSkipInitializationFromNewestOrder = true;
      state.navigateToOrderDetailsRequestState = 'success';
    })
    .addCase(navigateToHistoricOrderDetailsAsyncAction.failure, (state) => {
      state.navigateToOrderDetailsRequestState = 'failure';
    })
    .addCase(cleanupOrderHistoryAction, () => initialState),
);
