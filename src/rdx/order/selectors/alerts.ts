import type { Config } from '@/config';
import type { AudioName } from '@/foundation/sounds/AudioName';
import { nativeOrderAlert } from '@/platform/orderAlert';
import type { RootState } from '@/rdx/allReducers';
import { selectFeatureFlags } from '@/rdx/flags/selectors';
import { selectIsAutoAcceptanceOrderFlow } from '@/rdx/provider/selectors/orderFlow';
import {
  selectCookingTimeFeedbackInfo,
  selectCookingTimeFeedbackMuteSettings,
  selectVisibleOrderAlertTimestamp,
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

/** Longer than the app takes before it accepts an order by itself, which ends the alert. */
export const SELF_ACCEPTANCE_MS = 5000;

/**
 * The ring for a new order is to be heard for as long as its alert shows. Android's own alert rings by itself, and so does
 * an order that the app accepts. When the alert on that one stays, the app is not able to accept it, perhaps because it
 * cannot be fetched: then staff have to hear of it.
 */
export const selectMustRingForNewOrder = (state: RootState) => {
  if (selectVisibleOrderAlertType(state) !== 'incomingOrder' || nativeOrderAlert.isNativeOrderAlertActive())
    return false;
  const shownAt = selectVisibleOrderAlertTimestamp(state) ?? 0;
  return !selectIsAutoAcceptanceOrderFlow(state) || !isWithin(shownAt, SELF_ACCEPTANCE_MS);
};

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
