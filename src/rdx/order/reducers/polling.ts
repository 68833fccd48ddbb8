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
} from '@/rdx/order/actions';
import { type AnnouncePollingResponse, listOrderNumbers, type OrderSliceState } from '@/rdx/order/types';

/** Forgets dismissed orders and orders to fetch once the platform no longer lists them. */
const removeUnlisted = (state: OrderSliceState, { listedOrderIds, current }: AnnouncePollingResponse) => {
  const listed = new Set(listedOrderIds);
  for (const [fullId, id] of Object.entries(state.dismissedOrders)) {
    if (!listed.has(id)) delete state.dismissedOrders[fullId];
  }
  for (const id of listOrderNumbers(state.ordersToFetch)) {
    if (!current.map[id]) delete state.ordersToFetch[id];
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
      removeUnlisted(state, payload);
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
