import { type Config, config } from '@/config';
import type { AudioName } from '@/foundation/sounds/AudioName';
import { nativeOrderAlert } from '@/platform/orderAlert';
import type { RootState } from '@/rdx/allReducers';
import { selectFeatureFlags } from '@/rdx/flags/slice';
import { selectProviderAvailabilityStateByProviderId } from '@/rdx/provider/selectors/availability';
import {
  selectFirstProviderId,
  selectIsSingleProviderMode,
  selectProviderAppUsageMode,
} from '@/rdx/provider/selectors/infos';
import {
  ORDER_ALERT_RECENCY_INTERVAL,
  selectIsAutoAcceptanceOrderFlow,
  selectOrderAlertRecencyInterval,
} from '@/rdx/provider/selectors/orderFlow';
import { isAvailableStatus } from '@/rdx/provider/types/isAvailableStatus';
import type { OrderAlertType } from '../types';
import {
  selectCookingTimeFeedbackInfo,
  selectCookingTimeFeedbackMuteSettings,
  selectIsOrderAlertAutoDismissedWhenNotAcceptingOrders,
  selectVisibleOrderAlertTimestamp,
  selectVisibleOrderAlertType,
} from './oneOrder';

/** A time stamp from the future was taken before the clock was set back; it must not silence alerts until then. */
const isWithin = (timestamp: number, interval: number) => {
  const age = TarvAdjustedDate.now() - timestamp;
  return timestamp !== 0 && age >= 0 && age < interval;
};

export const selectHasUserDismissedOrderAlertRecently = ({ order }: RootState, interval: number) =>
  isWithin(order.lastManualOrderAlertDismissalTimestamp, interval);

export const selectWasUserActiveRecently = (
  { system }: RootState,
  { userIdleThreshold }: Pick<Config, 'userIdleThreshold'>,
) => isWithin(system.lastUserActivity, userIdleThreshold);

export const selectIsOrderAlertVisible = (state: RootState) => selectVisibleOrderAlertType(state) !== undefined;

export const selectNewOrderSoundAudioName = (state: RootState): AudioName =>
  selectFeatureFlags(state).use_new_order_sound_v3 ? 'incomingOrderRingV3' : 'incomingOrderRing';

/** Others take the orders of such an account. */
export const selectIsForReadingOnly = (state: RootState) => selectProviderAppUsageMode(state) === 'limited';

/**
 * Whether the platform says that the only kitchen of an account takes no orders. Working hours don't count: the owner
 * may have extended them since the app read them, and the tablet's clock or time zone may be wrong.
 */
export const selectIsKitchenClosed = (state: RootState) => {
  const status = selectProviderAvailabilityStateByProviderId(state, selectFirstProviderId(state));
  return selectIsSingleProviderMode(state) && status !== undefined && !isAvailableStatus(status);
};

/** Android only tells whether its own alert is up, and is asked only while an order waits. */
const androidAlert = { since: 0, seenAt: 0 };
const LONGEST_GAP_MS = 30_000;

const readAndroidAlertSince = () => {
  if (!nativeOrderAlert.isNativeOrderAlertActive()) {
    androidAlert.seenAt = 0;
    return 0;
  }
  const now = TarvAdjustedDate.now();
  if (!isWithin(androidAlert.seenAt, LONGEST_GAP_MS)) androidAlert.since = now;
  androidAlert.seenAt = now;
  return androidAlert.since;
};

interface Silence {
  /** When it began, on the corrected clock; 0 while there is no such thing. */
  since(state: RootState): number;
  /** Milliseconds after which the order rings all the same. */
  longest: number;
  /** Alerts on failed and on scheduled orders wait for it, too. */
  isForEveryAlert?: true;
}

/** For what lasts as long as it lasts. */
const always = (isSo: boolean) => Number(isSo);

/** Longer than the app takes before it accepts an order by itself, which ends the alert. */
export const SELF_ACCEPTANCE_MS = 5000;

/**
 * All that holds the ring for a new order back, and for how long at most. Whatever is not in this table may not: neither an
 * air alert, an incident or a dialog over the screen, nor an answer that doesn't come.
 */
const silences: Record<string, Silence> = {
  /** Only a tap on an alert that is up ends it: a wet screen is touched all the time. */
  staffAreThere: {
    since: (state) => (selectIsOrderAlertVisible(state) ? 0 : state.system.lastUserActivity),
    longest: config.userIdleThreshold,
    isForEveryAlert: true,
  },
  staffClosedAnAlert: {
    since: ({ order }) => order.lastManualOrderAlertDismissalTimestamp,
    longest: ORDER_ALERT_RECENCY_INTERVAL,
    isForEveryAlert: true,
  },
  /** It heard of the order for a moment, and hears of it again once it opens. */
  kitchenIsClosed: {
    since: (state) =>
      always(selectIsOrderAlertAutoDismissedWhenNotAcceptingOrders(state) && selectIsKitchenClosed(state)),
    longest: Infinity,
  },
  othersAccept: {
    since: (state) => always(selectOrderAlertRecencyInterval(state, 'incomingOrder') === null),
    longest: Infinity,
  },
  accountIsForReadingOnly: {
    since: (state) => always(selectIsForReadingOnly(state)),
    longest: Infinity,
    isForEveryAlert: true,
  },
  androidRings: { since: readAndroidAlertSince, longest: 60_000 },
  /** When the alert stays, the app is not able to accept the order, perhaps because it cannot be fetched. */
  appAccepts: {
    since: (state) =>
      selectVisibleOrderAlertType(state) === 'incomingOrder' && selectIsAutoAcceptanceOrderFlow(state)
        ? (selectVisibleOrderAlertTimestamp(state) ?? 0)
        : 0,
    longest: SELF_ACCEPTANCE_MS,
  },
};

export const selectIsAlertHeldBack = (state: RootState, alertType: OrderAlertType) =>
  Object.values(silences).some(
    ({ since, longest, isForEveryAlert }) =>
      (isForEveryAlert || alertType === 'incomingOrder') && isWithin(since(state), longest),
  );

/** The ring for a new order is to be heard for as long as its alert shows. */
export const selectMustRingForNewOrder = (state: RootState) =>
  selectVisibleOrderAlertType(state) === 'incomingOrder' && !selectIsAlertHeldBack(state, 'incomingOrder');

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
