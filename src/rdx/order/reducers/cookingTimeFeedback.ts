import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import {
  hideOrderCookingTimeFeedbackOverlayAction,
  incrementCountCookingTimeFeedbackMuteSettingsAction,
  muteOrderCookingTimeFeedbackOverlayAction,
  resetCookingTimeFeedbackMuteSettingsAction,
  setOrderIsEarlyAction,
  setOrderIsLateAction,
} from '@/rdx/order/actions';
import type { OrderSliceState } from '@/rdx/order/types';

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
