import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import type { OrdersPerProvider } from '@/api/contract/records/polling';
import {
  confirmMockScheduledOrderStartPreparationAction,
  dismissOrderAction,
  fetchOrdersAsyncAction,
  removeOrdersFromOrderMapAction,
  setClientStoredPreparationDurationAction,
  updateFailedOrdersMapAction,
  updateOrdersMap,
} from '@/rdx/order/actions';
import { type OrderId, type OrderSliceState, toOrderNumber } from '@/rdx/order/types';

const addOrdersToFetch = (
  { ordersToFetch }: OrderSliceState,
  ordersPerProvider: OrdersPerProvider,
  ignoresNewState = false,
) => {
  for (const { provider_id, order_ids } of ordersPerProvider) {
    for (const id of order_ids) {
      const shouldIgnoreNewStateCheckOnSuccess =
        ignoresNewState || ordersToFetch[id]?.shouldIgnoreNewStateCheckOnSuccess === true;
      ordersToFetch[id] = { provider_id, shouldIgnoreNewStateCheckOnSuccess };
    }
  }
};

const findOrderNumber = ({ ordersMap }: OrderSliceState, orderId: OrderId) =>
  ordersMap[orderId]?.order_id ?? toOrderNumber(orderId);

export const addOrderCases = (builder: ActionReducerMapBuilder<OrderSliceState>) =>
  builder
    .addCase(fetchOrdersAsyncAction.request, (state, { payload }) => {
      if (payload.isForMockTransition) return;
      addOrdersToFetch(state, payload.ordersPerProvider, payload.shouldIgnoreNewStateCheckOnSuccess);
    })
    .addCase(fetchOrdersAsyncAction.success, (state, { payload }) => {
      for (const [fullId, order] of Object.entries(payload.ordersMap)) {
        // Staff may have dismissed the order while the request was in flight.
        if (state.dismissedOrders[fullId] === undefined) state.ordersMap[fullId] = order;
      }
      for (const id of payload.fetchedOrderIds ?? []) delete state.ordersToFetch[id];
    })
    .addCase(fetchOrdersAsyncAction.failure, (state, { payload }) => {
      addOrdersToFetch(state, payload.ordersPerProvider);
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
