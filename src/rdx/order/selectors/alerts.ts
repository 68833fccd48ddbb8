import { type Config, config } from '@/config';
import type { AudioName } from '@/foundation/sounds/AudioName';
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

export const selectVisibleOrderAlertType = ({ order }: RootState) => order.visibleOrderAlertType;
export const selectVisibleOrderAlertTimestamp = ({ order }: RootState) => order.visibleOrderAlertTimestamp;
export const selectIsOrderAlertAutoDismissedWhenNotAcceptingOrders = ({ order }: RootState) =>
  order.isOrderAlertAutoDismissedWhenNotAcceptingOrders;
export const selectIsLastPlayedSoundTest = ({ order }: RootState) => order.isLastPlayedSoundTest;

/** After the clock was set back, a timestamp may lie in the future. It must not silence alerts until then. */
const isRecent = (timestamp: number, interval: number) => {
  const age = TarvAdjustedDate.now() - timestamp;
  return timestamp !== 0 && age >= 0 && age < interval;
};

export const selectHasUserDismissedOrderAlertRecently = ({ order }: RootState, interval: number) =>
  isRecent(order.lastManualOrderAlertDismissalTimestamp, interval);

export const selectWasUserActiveRecently = (
  { system }: RootState,
  { userIdleThreshold }: Pick<Config, 'userIdleThreshold'>,
) => isRecent(system.lastUserActivity, userIdleThreshold);

export const selectIsOrderAlertVisible = (state: RootState) => selectVisibleOrderAlertType(state) !== undefined;

export const selectNewOrderSoundAudioName = (state: RootState): AudioName =>
  selectFeatureFlags(state).use_new_order_sound_v3 ? 'incomingOrderRingV3' : 'incomingOrderRing';

/** The orders of such an account are accepted elsewhere. */
export const selectIsReadOnlyAccount = (state: RootState) => selectProviderAppUsageMode(state) === 'limited';

/**
 * True if the platform reports that the account's only kitchen accepts no orders. Working hours don't count: the owner may
 * have extended them since the app loaded them, and the tablet's clock or time zone may be wrong.
 */
export const selectIsKitchenClosed = (state: RootState) => {
  const status = selectProviderAvailabilityStateByProviderId(state, selectFirstProviderId(state));
  return selectIsSingleProviderMode(state) && status !== undefined && !isAvailableStatus(status);
};

/** Automatic acceptance takes less time than this, and then hides the alert. */
export const LONGEST_AUTO_ACCEPTANCE_MS = 5000;

interface Silence {
  applies(state: RootState): boolean;
  /** Also silences the alerts for failed and for scheduled orders. */
  isForEveryAlert?: true;
}

/**
 * Everything that may silence the alert for a new order. Nothing else may: no air alert, incident or dialog on the screen,
 * and no request that fails or hangs.
 */
const silences: Record<string, Silence> = {
  /** Once the alert is visible, only a tap on it counts: a wet screen registers touches all the time. */
  staffAreActive: {
    applies: (state) => !selectIsOrderAlertVisible(state) && selectWasUserActiveRecently(state, config),
    isForEveryAlert: true,
  },
  staffClosedAnAlert: {
    applies: (state) => selectHasUserDismissedOrderAlertRecently(state, ORDER_ALERT_RECENCY_INTERVAL),
    isForEveryAlert: true,
  },
  /**
   * A new order still rings for a few seconds, and again when the kitchen opens and the order is still waiting. It doesn't fall
   * silent if the kitchen closes while its alert is visible.
   */
  kitchenIsClosed: {
    applies: (state) =>
      selectVisibleOrderAlertType(state) !== 'incomingOrder' &&
      selectIsOrderAlertAutoDismissedWhenNotAcceptingOrders(state) &&
      selectIsKitchenClosed(state),
  },
  ordersAreAcceptedElsewhere: { applies: (state) => selectOrderAlertRecencyInterval(state, 'incomingOrder') === null },
  accountIsReadOnly: { applies: selectIsReadOnlyAccount, isForEveryAlert: true },
  /** If the alert is still visible after some seconds, the app has failed to accept the order, and staff have to. */
  appIsAccepting: {
    applies: (state) =>
      selectVisibleOrderAlertType(state) === 'incomingOrder' &&
      selectIsAutoAcceptanceOrderFlow(state) &&
      isRecent(selectVisibleOrderAlertTimestamp(state) ?? 0, LONGEST_AUTO_ACCEPTANCE_MS),
  },
};

export const selectIsAlertSilenced = (state: RootState, alertType: OrderAlertType) =>
  Object.values(silences).some(
    ({ applies, isForEveryAlert }) => (isForEveryAlert || alertType === 'incomingOrder') && applies(state),
  );

/** The app rings for a new order as long as this is true. */
export const selectMustRingForNewOrder = (state: RootState) =>
  selectVisibleOrderAlertType(state) === 'incomingOrder' && !selectIsAlertSilenced(state, 'incomingOrder');
