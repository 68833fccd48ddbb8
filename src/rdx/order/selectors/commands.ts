/*
 * Tells what the store holds about commands for orders: optimistic states, commands in flight,
 * transition errors and the order whose error a modal shows. It also decides on the cooking time
 * feedback overlay. The selectors that take an order id look it up in maps of the order slice, and
 * a missing id gives the same answer as an order without an entry. Nothing here is memoized, so
 * the mute check reads the clock on each call.
 */
import type { RootState } from '@/rdx/allReducers';
import type { OptionalOrderId } from './oneOrder';

export const selectPendingActions = ({ order }: RootState) => order.pendingActions;
export const selectOrderStateTransitionErrors = ({ order }: RootState) => order.orderStateTransitionErrors;

export const selectOptimisticOrderState = ({ order }: RootState, orderId: OptionalOrderId) =>
  orderId ? order.optimisticOrdersState[orderId] : undefined;

export const selectOrderStateTransitionError = ({ order }: RootState, orderId: OptionalOrderId) =>
  orderId ? order.orderStateTransitionErrors[orderId] : undefined;

/** True while a command for the order is in flight. */
export const selectIsOrderInPendingState = ({ order }: RootState, orderId: OptionalOrderId) =>
  !!orderId && order.pendingActions[orderId] !== undefined;

/** True while the order's buttons are disabled because of a command. */
export const selectIsOrderTransitionRequestInPendingState = ({ order }: RootState, orderId: OptionalOrderId) =>
  !!orderId && order.pendingOrderTransitionRequests[orderId] !== undefined;

/**
 * The first key of the map names the order, so one modal is due at a time even if several orders
 * have an entry. An empty map gives undefined.
 */
export const selectOrderIdForStateTransitionErrorModal = ({ order }: RootState): string | undefined =>
  Object.keys(order.showOrderStateTransitionErrorModal)[0];

/**
 * Null means that no modal is due; undefined, that the modal's order has no stored error.
 */
export const selectErrorForStateTransitionErrorModal = (state: RootState) => {
  const orderId = selectOrderIdForStateTransitionErrorModal(state);
  return orderId === undefined ? null : state.order.orderStateTransitionErrors[orderId];
};

export const selectCookingTimeFeedbackInfo = ({ order }: RootState) => order.cookingTimeFeedbackInfo;
export const selectCookingTimeFeedbackMuteSettings = ({ order }: RootState) => order.cookingTimeFeedbackMuteSettings;

/**
 * Either kind of mute is enough. The timed one ends at its limit: with muteTillTime 5000 the
 * overlay is muted at 4999 and no longer at 5000.
 */
export const selectIsCookingTimeFeedbackOverlayMuted = (state: RootState) => {
  const settings = selectCookingTimeFeedbackMuteSettings(state);
  if (!settings) return false;
  return settings.isMutedTillOrderCount || (!!settings.muteTillTime && TarvAdjustedDate.now() < settings.muteTillTime);
};

/**
 * Ignores the mute settings, which selectIsCookingTimeFeedbackOverlayMuted checks separately.
 */
export const selectShouldShowCookingTimeFeedbackOverlay = (state: RootState, orderId: string | undefined) => {
  const info = selectCookingTimeFeedbackInfo(state);
  return !!info?.orderId && info.orderId === orderId && (info.isOrderEarly ?? info.isOrderLate ?? false);
};
