/*
 * Gives the other selectors their direct access to the order slice. The plain ones return the very
 * value that the store holds, so memoized selectors built on them recompute when that value is
 * replaced. The dismissed ids are derived as a new array, and are memoized for that reason: the
 * same array comes back until the map of dismissed orders changes.
 */
import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';

export const selectOrdersMap = ({ order }: RootState) => order.ordersMap;
/**
 * Keyed by order number, so a full id has to go through toOrderNumber first.
 */
export const selectPollingOrdersMap = ({ order }: RootState) => order.pollingOrdersMap;
export const selectFailedOrdersMap = ({ order }: RootState) => order.failedOrdersMap;
export const selectPendingActions = ({ order }: RootState) => order.pendingActions;
export const selectIsServerReachableViaPolling = ({ order }: RootState) => order.isServerReachableViaPolling;
/**
 * Undefined while no alert is visible.
 */
export const selectVisibleOrderAlertType = ({ order }: RootState) => order.visibleOrderAlertType;
export const selectVisibleOrderAlertTimestamp = ({ order }: RootState) => order.visibleOrderAlertTimestamp;
export const selectIsOrderAlertAutoDismissedWhenNotAcceptingOrders = ({ order }: RootState) =>
  order.isOrderAlertAutoDismissedWhenNotAcceptingOrders;
export const selectCookingTimeFeedbackMuteSettings = ({ order }: RootState) => order.cookingTimeFeedbackMuteSettings;
export const selectCookingTimeFeedbackInfo = ({ order }: RootState) => order.cookingTimeFeedbackInfo;
export const selectOrderStateTransitionErrors = ({ order }: RootState) => order.orderStateTransitionErrors;
export const selectIsLastPlayedSoundTest = ({ order }: RootState) => order.isLastPlayedSoundTest;

/** The full ids of the orders that are done with, although the polls still list them. */
export const selectDismissedOrderIds = createSelector(
  ({ order }: RootState) => order.dismissedOrders,
  (dismissedOrders) => Object.keys(dismissedOrders),
);
