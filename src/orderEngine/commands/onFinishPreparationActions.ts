import type { Action } from '@reduxjs/toolkit';
import type { CookingTimeFeedback } from '@/api/contract/records/order';
import type { AppLogService } from '@/diagnostics/appLog/AppLogService';
import type { RootState } from '@/rdx/allReducers';
import {
  muteOrderCookingTimeFeedbackOverlayAction,
  setOrderIsEarlyAction,
  setOrderIsLateAction,
  updateCookingTimeFeedbackMuteSettingsAction,
} from '@/rdx/order/actions';
import { selectIsCookingTimeFeedbackOverlayMuted } from '@/rdx/order/selectors';
import { selectAlertCookingTimeConfig, selectMinProviderId } from '@/rdx/provider/selectors';
import type { OrderRequestReply } from './orderRequests';

const getFeedback = (orderId: string, data: CookingTimeFeedback) => {
  const feedback = { orderId, diffSeconds: Math.abs(data.order_preparation_discrepancy_seconds) };
  if (data.do_show_late_cooking_time_feedback_overlay) return setOrderIsLateAction(feedback);
  return data.do_show_early_cooking_time_feedback_overlay ? setOrderIsEarlyAction(feedback) : undefined;
};

/** After one feedback, the next ones are kept back for a while, or for some orders. */
const muteNextFeedback = (state: RootState): Action[] => {
  const config = selectAlertCookingTimeConfig(state, selectMinProviderId(state));
  const muteTillTime = config?.mute_seconds ? TarvAdjustedDate.now() + config.mute_seconds * 1000 : undefined;
  const isMutedTillOrderCount = Boolean(config?.mute_order_count);
  if (!muteTillTime && !isMutedTillOrderCount) return [];
  return [muteOrderCookingTimeFeedbackOverlayAction({ muteTillTime, isMutedTillOrderCount })];
};

/** What follows a finished preparation: a word to the kitchen when it was much faster or slower than agreed. */
export const onFinishPreparationActions = (
  state: RootState,
  { order_cooking_time_overlay_data: data }: OrderRequestReply,
  appLog: AppLogService,
  orderId: string,
): Action[] => {
  if (selectIsCookingTimeFeedbackOverlayMuted(state)) {
    appLog.showIsCookingTimeFeedbackOverlayMuted(orderId, state, data);
    return [updateCookingTimeFeedbackMuteSettingsAction()];
  }
  if (!data) return [];
  appLog.showCookingTimeFeedbackOverlay(orderId, data);
  const feedback = getFeedback(orderId, data);
  return feedback ? [feedback, ...muteNextFeedback(state)] : [];
};
