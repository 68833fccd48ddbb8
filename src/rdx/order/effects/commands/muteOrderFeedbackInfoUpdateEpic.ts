import type { Action } from '@reduxjs/toolkit';
import { mergeMap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { selectAlertCookingTimeConfig, selectMinProviderId } from '@/rdx/provider/selectors';
import {
  incrementCountCookingTimeFeedbackMuteSettingsAction,
  resetCookingTimeFeedbackMuteSettingsAction,
  updateCookingTimeFeedbackMuteSettingsAction,
} from '../../actions';
import { selectCookingTimeFeedbackMuteSettings } from '../../selectors';

const getActions = (state: RootState): Action[] => {
  const config = selectAlertCookingTimeConfig(state, selectMinProviderId(state));
  const settings = selectCookingTimeFeedbackMuteSettings(state);
  if (!config || !settings) return [];
  const { ordersCount, muteTillTime, isMutedTillOrderCount } = settings;
  if (ordersCount === undefined && !muteTillTime) return [];

  const { mute_order_count: limit, mute_seconds } = config;
  const shouldResetOrders = limit > 0 && isMutedTillOrderCount && ordersCount !== undefined && ordersCount + 1 >= limit;
  const shouldResetTime = mute_seconds > 0 && !!muteTillTime && TarvAdjustedDate.now() >= muteTillTime;
  return [
    ...(shouldResetOrders ? [] : [incrementCountCookingTimeFeedbackMuteSettingsAction()]),
    ...(shouldResetOrders || shouldResetTime
      ? [resetCookingTimeFeedbackMuteSettingsAction({ shouldResetOrders, shouldResetTime })]
      : []),
  ];
};

/** Counts an order that was finished while the feedback on cooking times is muted, and ends the muting in time. */
export const muteOrderFeedbackInfoUpdateEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(updateCookingTimeFeedbackMuteSettingsAction),
    mergeMap(() => getActions(state$.value)),
  );
