/*
 * Turns the platform's reply to a finished preparation into actions that show feedback and then
 * mute the next ones. While feedback is muted, a finished order yields only an update action
 * instead. The epic below answers that action by counting the order and, once a limit is reached,
 * by lifting the mute. Both halves share the mute settings in the store and read the limits from
 * the same provider's config.
 */
import type { Action } from '@reduxjs/toolkit';
import { mergeMap } from 'rxjs';
import type { CookingTimeFeedback } from '@/api/contract/records/order';
import type { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { selectAlertCookingTimeConfig, selectMinProviderId } from '@/rdx/provider/selectors';
import {
  incrementCountCookingTimeFeedbackMuteSettingsAction,
  muteOrderCookingTimeFeedbackOverlayAction,
  resetCookingTimeFeedbackMuteSettingsAction,
  setOrderIsEarlyAction,
  setOrderIsLateAction,
  updateCookingTimeFeedbackMuteSettingsAction,
} from '../../actions';
import { selectCookingTimeFeedbackMuteSettings, selectIsCookingTimeFeedbackOverlayMuted } from '../../selectors';
import type { CommandReply } from './commandRequests';

const getFeedback = (orderId: string, data: CookingTimeFeedback) => {
  // The amount loses its sign here, as the choice of action already says whether the order was
  // late or early.
  const feedback = { orderId, diffSeconds: Math.abs(data.order_preparation_discrepancy_seconds) };
  // Late wins if the platform sets both flags.
  if (data.do_show_late_cooking_time_feedback_overlay) return setOrderIsLateAction(feedback);
  return data.do_show_early_cooking_time_feedback_overlay ? setOrderIsEarlyAction(feedback) : undefined;
};

/** After feedback was shown, it is muted for a while or for a number of orders. */
const muteNextFeedback = (state: RootState): Action[] => {
  const config = selectAlertCookingTimeConfig(state, selectMinProviderId(state));
  // The config has seconds, the clock milliseconds: 600 becomes now + 600,000. Zero or a missing
  // config leaves this undefined, which means no limit by time.
  const muteTillTime = config?.mute_seconds ? TarvAdjustedDate.now() + config.mute_seconds * 1000 : undefined;
  const isMutedTillOrderCount = Boolean(config?.mute_order_count);
  // Without either limit nothing is muted, and the next order can show feedback again.
  if (!muteTillTime && !isMutedTillOrderCount) return [];
  return [muteOrderCookingTimeFeedbackOverlayAction({ muteTillTime, isMutedTillOrderCount })];
};

/** Tells staff after a finished preparation if it was much faster or slower than agreed. */
export const giveCookingTimeFeedback = (
  state: RootState,
  { order_cooking_time_overlay_data: data }: CommandReply,
  appLog: AppLogService,
  orderId: string,
): Action[] => {
  // Comes before the check for data, so that an order counts towards the limit even if its reply
  // has no feedback data.
  if (selectIsCookingTimeFeedbackOverlayMuted(state)) {
    appLog.showIsCookingTimeFeedbackOverlayMuted(orderId, state, data);
    return [updateCookingTimeFeedbackMuteSettingsAction()];
  }
  if (!data) return [];
  appLog.showCookingTimeFeedbackOverlay(orderId, data);
  const feedback = getFeedback(orderId, data);
  // Muting starts only if feedback is really shown. A reply with neither flag set must not silence
  // the orders after it.
  return feedback ? [feedback, ...muteNextFeedback(state)] : [];
};

const countMutedOrder = (state: RootState): Action[] => {
  const config = selectAlertCookingTimeConfig(state, selectMinProviderId(state));
  const settings = selectCookingTimeFeedbackMuteSettings(state);
  if (!config || !settings) return [];
  const { ordersCount, muteTillTime, isMutedTillOrderCount } = settings;
  // Neither a count nor an end time is set, so there is no muting to count for.
  if (ordersCount === undefined && !muteTillTime) return [];

  const { mute_order_count: limit, mute_seconds } = config;
  // The order at hand isn't in `ordersCount` yet, hence the + 1: with a limit of 2 and a count of
  // 1, this order is the second and ends the muting.
  const shouldResetOrders = limit > 0 && isMutedTillOrderCount && ordersCount !== undefined && ordersCount + 1 >= limit;
  // Checked only when an order is finished, so an expired time stays in the settings until then.
  const shouldResetTime = mute_seconds > 0 && !!muteTillTime && TarvAdjustedDate.now() >= muteTillTime;
  // If the order limit is reached, the reset replaces the increment. If only the time is over, the
  // order is still counted first, and the flags tell the reset which of the two limits has ended.
  return [
    ...(shouldResetOrders ? [] : [incrementCountCookingTimeFeedbackMuteSettingsAction()]),
    ...(shouldResetOrders || shouldResetTime
      ? [resetCookingTimeFeedbackMuteSettingsAction({ shouldResetOrders, shouldResetTime })]
      : []),
  ];
};

/** Counts the orders that are finished while feedback is muted, and unmutes it after the configured number or time. */
export const countMutedOrderEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(updateCookingTimeFeedbackMuteSettingsAction),
    mergeMap(() => countMutedOrder(state$.value)),
  );
