import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import type { OrdersPerProvider } from '@/api/contract/records/polling';
import {
  announcePollingResponse,
  confirmMockScheduledOrderStartPreparationAction,
  dismissOrderAction,
  fetchOrdersAsyncAction,
  lostPollingConnectionAction,
  removeOrderFromPolling,
  removeOrdersFromOrderMapAction,
  removeOrdersFromPolling,
  restoredPollingConnectionAction,
  setClientStoredPreparationDurationAction,
  startPollingAction,
  stopPollingAction,
  updateFailedOrdersMapAction,
  updateOrdersMap,
  updatePollingMap,
  updatePollingMapFromAnnouncePollingResponse,
} from '@/rdx/order/actions';
import {
  type AnnouncePollingResponse,
  listOrderNumbers,
  type OrderId,
  type OrderSliceState,
  toOrderNumber,
} from '@/rdx/order/types';

/** Dismissed and owed orders are remembered for as long as the platform lists them. */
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

const oweOrders = ({ owedOrders }: OrderSliceState, ordersPerProvider: OrdersPerProvider, ignoresNewState = false) => {
  for (const { provider_id, order_ids } of ordersPerProvider) {
    for (const id of order_ids) {
      const shouldIgnoreNewStateCheckOnSuccess =
        ignoresNewState || owedOrders[id]?.shouldIgnoreNewStateCheckOnSuccess === true;
      owedOrders[id] = { provider_id, shouldIgnoreNewStateCheckOnSuccess };
    }
  }
};

const findOrderNumber = ({ ordersMap }: OrderSliceState, orderId: OrderId) =>
  ordersMap[orderId]?.order_id ?? toOrderNumber(orderId);

export const addOrderCases = (builder: ActionReducerMapBuilder<OrderSliceState>) =>
  builder
    .addCase(fetchOrdersAsyncAction.request, (state, { payload }) => {
      if (payload.isForMockTransition) return;
      oweOrders(state, payload.ordersPerProvider, payload.shouldIgnoreNewStateCheckOnSuccess);
    })
    .addCase(fetchOrdersAsyncAction.success, (state, { payload }) => {
      for (const [fullId, order] of Object.entries(payload.ordersMap)) {
        // The reply may have been on its way while staff dismissed the order.
        if (state.dismissedOrders[fullId] === undefined) state.ordersMap[fullId] = order;
      }
      for (const id of payload.settledOrderIds ?? []) delete state.owedOrders[id];
    })
    .addCase(fetchOrdersAsyncAction.failure, (state, { payload }) => {
      oweOrders(state, payload.ordersPerProvider);
    })
    .addCase(updateOrdersMap, ({ ordersMap }, { payload }) => {
      for (const [fullId, marks] of Object.entries(payload.marks)) {
        const order = ordersMap[fullId];
        if (order) Object.assign(order, marks);
      }
    })
    .addCase(removeOrdersFromOrderMapAction, ({ ordersMap }, { payload }) => {
      for (const fullId of payload) delete ordersMap[fullId];
    })
    .addCase(confirmMockScheduledOrderStartPreparationAction, ({ ordersMap }, { payload }) => {
      const order = ordersMap[payload.orderId];
      if (!order) return;
      order.is_scheduled_order_preparation_confirmed = true;
      order.is_start_preparation_alert_dismissed = true;
    })
    .addCase(setClientStoredPreparationDurationAction, ({ ordersMap }, { payload }) => {
      const order = ordersMap[payload.orderId];
      if (order) order.client_stored_agreed_preparation_duration_seconds = payload.preparationDuration;
    })
    .addCase(updateFailedOrdersMapAction, (state, { payload }) => {
      state.failedOrdersMap = payload;
    })
    .addCase(dismissOrderAction, (state, { payload: { orderId } }) => {
      const id = findOrderNumber(state, orderId);
      if (!Number.isNaN(id)) state.dismissedOrders[orderId] = id;
    });
