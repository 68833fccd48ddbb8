import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import {
  hideOrderAlertAction,
  hideOrderCookingTimeFeedbackOverlayAction,
  hideOrderStateTransitionError,
  hideOrderStateTransitionErrorModal,
  incrementCountCookingTimeFeedbackMuteSettingsAction,
  muteOrderCookingTimeFeedbackOverlayAction,
  playSoundAction,
  removeOptimisticOrdersState,
  removeOrdersFromPendingActionsAction,
  resetCookingTimeFeedbackMuteSettingsAction,
  runOrderCommandAction,
  setActionRequiredAlertAction,
  setOptimisticOrderState,
  setOrderIsEarlyAction,
  setOrderIsLateAction,
  setOrderStateTransitionWithError,
  setPendingOrderTransitionRequest,
  setPendingOrderTransitionRequestFinished,
  showOrderAlertAction,
  updatePendingActions,
} from '@/rdx/order/actions';
import { checkOrderCommandHasLoadingIndicator, type OrderSliceState } from '@/rdx/order/types';

export const addCommandCases = (builder: ActionReducerMapBuilder<OrderSliceState>) =>
  builder
    .addCase(runOrderCommandAction, ({ pendingActions }, { payload: command }) => {
      const orderId = command.payload.order_id;
      if (!orderId || !checkOrderCommandHasLoadingIndicator(command)) return;
      pendingActions[orderId] = Math.max(pendingActions[orderId] ?? 0, 0) + 1;
    })
    .addCase(removeOrdersFromPendingActionsAction, ({ pendingActions }, { payload }) => {
      for (const orderId of payload) delete pendingActions[orderId];
    })
    .addCase(updatePendingActions, (state, { payload }) => {
      state.pendingActions = payload;
    })
    .addCase(setPendingOrderTransitionRequest, ({ pendingOrderTransitionRequests }, { payload }) => {
      pendingOrderTransitionRequests[payload] = 1;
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
    .addCase(hideOrderStateTransitionError, ({ orderStateTransitionErrors }, { payload }) => {
      delete orderStateTransitionErrors[payload.orderId];
    });

export const addAlertCases = (builder: ActionReducerMapBuilder<OrderSliceState>) =>
  builder
    .addCase(showOrderAlertAction, (state, { payload }) => {
      state.visibleOrderAlertType = payload.alertType;
      state.visibleOrderAlertTimestamp = payload.timestamp;
    })
    .addCase(hideOrderAlertAction, (state, { payload }) => {
      delete state.visibleOrderAlertType;
      delete state.visibleOrderAlertTimestamp;
      if (payload.alertType === 'incomingOrder') {
        state.isOrderAlertAutoDismissedWhenNotAcceptingOrders = payload.isAutomatedWhenNotAcceptingOrders ?? false;
      }
      if (payload.isManual) {
        state.lastManualOrderAlertDismissalTimestamp = payload.timestamp;
        delete state.actionRequiredAlert;
      }
    })
    .addCase(setActionRequiredAlertAction, (state, { payload }) => {
      state.actionRequiredAlert = payload.alertType;
    })
    .addCase(playSoundAction, (state, { payload }) => {
      state.isLastPlayedSoundTest = payload.isTest ?? false;
    });

export const addCookingTimeCases = (builder: ActionReducerMapBuilder<OrderSliceState>) =>
  builder
    .addCase(setOrderIsEarlyAction, (state, { payload: { orderId, diffSeconds } }) => {
      state.cookingTimeFeedbackInfo = { isOrderEarly: true, orderDiffSeconds: diffSeconds, orderId };
    })
    .addCase(setOrderIsLateAction, (state, { payload: { orderId, diffSeconds } }) => {
      state.cookingTimeFeedbackInfo = { isOrderLate: true, orderDiffSeconds: diffSeconds, orderId };
    })
    .addCase(hideOrderCookingTimeFeedbackOverlayAction, (state) => {
      state.cookingTimeFeedbackInfo = null;
    })
    .addCase(muteOrderCookingTimeFeedbackOverlayAction, (state, { payload }) => {
      const { muteTillTime, isMutedTillOrderCount } = payload;
      const ordersCount = isMutedTillOrderCount ? 0 : undefined;
      state.cookingTimeFeedbackMuteSettings = { muteTillTime, isMutedTillOrderCount, ordersCount };
    })
    .addCase(incrementCountCookingTimeFeedbackMuteSettingsAction, ({ cookingTimeFeedbackMuteSettings: settings }) => {
      if (settings?.ordersCount !== undefined) settings.ordersCount += 1;
    })
    .addCase(resetCookingTimeFeedbackMuteSettingsAction, (state, { payload }) => {
      const old = state.cookingTimeFeedbackMuteSettings;
      state.cookingTimeFeedbackMuteSettings = {
        muteTillTime: payload.shouldResetTime ? undefined : old?.muteTillTime,
        isMutedTillOrderCount: payload.shouldResetOrders ? false : (old?.isMutedTillOrderCount ?? false),
        ordersCount: payload.shouldResetOrders ? undefined : old?.ordersCount,
      };
    });
