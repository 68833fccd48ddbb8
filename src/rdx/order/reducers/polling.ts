import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import {
  announcePollingResponse,
  lostPollingConnectionAction,
  removeOrderFromPolling,
  removeOrdersFromPolling,
  restoredPollingConnectionAction,
  startPollingAction,
  stopPollingAction,
  updatePollingMap,
  updatePollingMapFromAnnouncePollingResponse,
} from '../actions';
import { type AnnouncePollingResponse, listOrderNumbers, type OrderSliceState, toOrderNumber } from '../types';

/**
 * What concerns an order that the app no longer holds: a command may have been answered too late to clear it. One that a single
 * answer lacked comes back as it was, else it would offer the command that is on its way.
 */
const forgetMarksOfGoneOrders = (state: OrderSliceState, { current }: AnnouncePollingResponse) => {
  const marks = [
    state.pendingActions,
    state.pendingOrderTransitionRequests,
    state.optimisticOrdersState,
    state.orderStateTransitionErrors,
    state.showOrderStateTransitionErrorModal,
  ];
  for (const mark of marks) {
    for (const orderId of Object.keys(mark)) {
      if (!state.ordersMap[orderId] && !current.map[toOrderNumber(orderId)]) delete mark[orderId];
    }
  }
};

/** What is remembered of an order outlives the order itself, but not its place in the platform's answers. */
const forgetUnlisted = (state: OrderSliceState, { listedOrderIds, current }: AnnouncePollingResponse) => {
  const listed = new Set(listedOrderIds);
  for (const [fullId, id] of Object.entries(state.dismissedOrders)) {
    if (!listed.has(id)) delete state.dismissedOrders[fullId];
  }
  for (const id of listOrderNumbers(state.owedOrders)) {
    if (!current.map[id]) delete state.owedOrders[id];
  }
};

export const addPollingCases = (builder: ActionReducerMapBuilder<OrderSliceState>) =>
  builder
    .addCase(startPollingAction, (state) => {
      state.isPolling = true;
    })
    .addCase(stopPollingAction, (state) => {
      state.isPolling = false;
    })
    .addCase(announcePollingResponse, (state, { payload }) => {
      state.isServerReachableViaPolling = true;
      if (payload.hasNewOrders) state.isOrderAlertAutoDismissedWhenNotAcceptingOrders = false;
      forgetUnlisted(state, payload);
      forgetMarksOfGoneOrders(state, payload);
    })
    .addCase(lostPollingConnectionAction, (state) => {
      state.isServerReachableViaPolling = false;
    })
    .addCase(restoredPollingConnectionAction, (state) => {
      state.isServerReachableViaPolling = true;
    })
    .addCase(removeOrderFromPolling, ({ pollingOrdersMap }, { payload }) => {
      delete pollingOrdersMap[payload];
    })
    .addCase(removeOrdersFromPolling, ({ pollingOrdersMap }, { payload }) => {
      for (const id of payload) delete pollingOrdersMap[id];
    })
    .addCase(updatePollingMap, (state, { payload }) => {
      state.pollingOrdersMap = payload;
    })
    .addCase(updatePollingMapFromAnnouncePollingResponse, (state, { payload }) => {
      state.pollingOrdersMap = payload.pollingMap;
    });
