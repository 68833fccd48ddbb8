import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import {
  hideOrderStateTransitionError,
  hideOrderStateTransitionErrorModal,
  removeOptimisticOrdersState,
  removeOrdersFromPendingActionsAction,
  runOrderCommandAction,
  setOptimisticOrderState,
  setOrderStateTransitionWithError,
  setPendingOrderTransitionRequestFinished,
  updatePendingActions,
} from '@/rdx/order/actions';
import { checkOrderCommandHasLoadingIndicator, type OrderSliceState } from '@/rdx/order/types';

export const addCommandCases = (builder: ActionReducerMapBuilder<OrderSliceState>) =>
  builder
    .addCase(runOrderCommandAction, ({ pendingActions, pendingOrderTransitionRequests }, { payload: command }) => {
      const orderId = command.payload.order_id;
      if (!orderId || !checkOrderCommandHasLoadingIndicator(command)) return;
      pendingActions[orderId] = Math.max(pendingActions[orderId] ?? 0, 0) + 1;
      pendingOrderTransitionRequests[orderId] = 1;
    })
    .addCase(removeOrdersFromPendingActionsAction, ({ pendingActions }, { payload }) => {
      for (const orderId of payload) delete pendingActions[orderId];
    })
    .addCase(updatePendingActions, (state, { payload }) => {
      state.pendingActions = payload;
    })
    .addCase(setPendingOrderTransitionRequestFinished, ({ pendingOrderTransitionRequests }, { payload }) => {
      delete pendingOrderTransitionRequests[payload];
    })
    .addCase(setOptimisticOrderState, ({ optimisticOrdersState }, { payload }) => {
      optimisticOrdersState[payload.orderId] = payload.state;
    })
    .addCase(removeOptimisticOrdersState, ({ optimisticOrdersState }, { payload }) => {
      for (const orderId of payload) delete optimisticOrdersState[orderId];
    })
    .addCase(setOrderStateTransitionWithError, (state, { payload }) => {
      const { orderId, isErrorVisible, failedOrderCommand, orderState, pollingOrderState } = payload;
      if (!isErrorVisible) {
        delete state.orderStateTransitionErrors[orderId];
        delete state.showOrderStateTransitionErrorModal[orderId];
        return;
      }
      state.orderStateTransitionErrors[orderId] = {
        failedOrderCommand,
        forOrderState: orderState,
        forPollingOrderState: pollingOrderState,
      };
      state.showOrderStateTransitionErrorModal[orderId] = true;
    })
    .addCase(hideOrderStateTransitionErrorModal, ({ showOrderStateTransitionErrorModal }, { payload }) => {
      delete showOrderStateTransitionErrorModal[payload.orderId];
    })
    .addCase(hideOrderStateTransitionError, (state, { payload }) => {
      delete state.orderStateTransitionErrors[payload.orderId];
      delete state.showOrderStateTransitionErrorModal[payload.orderId];
    });
