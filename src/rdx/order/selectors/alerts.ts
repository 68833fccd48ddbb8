import type { Config } from '@/config';
import type { AudioName } from '@/foundation/sounds/AudioName';
import type { RootState } from '@/rdx/allReducers';
import { selectFeatureFlags } from '@/rdx/flags/selectors';
import {
  selectCookingTimeFeedbackInfo,
  selectCookingTimeFeedbackMuteSettings,
  selectVisibleOrderAlertType,
} from './slice';

/** A time stamp from the future was taken before the clock was set back; it must not silence alerts until then. */
const isWithin = (timestamp: number, interval: number) => {
  const age = TarvAdjustedDate.now() - timestamp;
  return timestamp !== 0 && age >= 0 && age < interval;
};

export const selectIsOrderAlertVisible = (state: RootState) => selectVisibleOrderAlertType(state) !== undefined;

export const selectNewOrderSoundAudioName = (state: RootState): AudioName =>
  selectFeatureFlags(state).use_new_order_sound_v3 ? 'incomingOrderRingV3' : 'incomingOrderRing';

export const selectHasUserDismissedOrderAlertRecently = ({ order }: RootState, interval: number) =>
  isWithin(order.lastManualOrderAlertDismissalTimestamp, interval);

export const selectWasUserActiveRecently = (
  { system }: RootState,
  { userIdleThreshold }: Pick<Config, 'userIdleThreshold'>,
) => isWithin(system.lastUserActivity, userIdleThreshold);

export const selectIsCookingTimeFeedbackOverlayMuted = (state: RootState) => {
  const settings = selectCookingTimeFeedbackMuteSettings(state);
  if (!settings) return false;
  return settings.isMutedTillOrderCount || (!!settings.muteTillTime && TarvAdjustedDate.now() < settings.muteTillTime);
};

export const selectShouldShowCookingTimeFeedbackOverlay = (state: RootState, orderId: string | undefined) => {
  const info = selectCookingTimeFeedbackInfo(state);
  return !!info?.orderId && info.orderId === orderId && (info.isOrderEarly ?? info.isOrderLate ?? false);
};

export const selectOrderIdForStateTransitionErrorModal = ({ order }: RootState): string | undefined =>
  Object.keys(order.showOrderStateTransitionErrorModal)[0];

export const selectErrorForStateTransitionErrorModal = (state: RootState) => {
  const orderId = selectOrderIdForStateTransitionErrorModal(state);
  return orderId === undefined ? null : state.order.orderStateTransitionErrors[orderId];
};
