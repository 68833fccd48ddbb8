import type { Action } from '@reduxjs/toolkit';
import { filter, map, mergeMap, switchMap, timer } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { isScheduleWithinWorkingHours } from '@/foundation/schedule/workingHours';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { openOrderScreen } from '@/rdx/navigation/slice';
import {
  announcePollingResponse,
  checkOrderAlertAction,
  fetchOrdersAsyncAction,
  focusOrderAction,
  hideOrderAlertAction,
  showOrderAlertAction,
  sortOrdersAction,
  stopSoundAction,
  updateOrdersMap,
} from '@/rdx/order/actions';
import {
  selectActiveOrderIds,
  selectIsAlertSilenced,
  selectIsKitchenClosed,
  selectIsReadOnlyAccount,
  selectOptimisticOrderState,
  selectOrderById,
  selectOrdersMap,
  selectPollingOrdersMap,
  selectVisibleOrderAlertTimestamp,
  selectVisibleOrderAlertType,
} from '@/rdx/order/selectors';
import {
  type AnnouncePollingResponse,
  guardIsDineInOrder,
  isBaseVirtualOrder,
  isScheduledOrder,
  type OrderAlertType,
  type OrderInfo,
  type PollingOrdersMap,
} from '@/rdx/order/types';
import { selectFirstProviderId, selectScheduleByProviderId } from '@/rdx/provider/selectors';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';

/** The fetched orders that the polls list, without the base record of a table, which staff never see. */
const listOrders = (polled: PollingOrdersMap, state: RootState) =>
  Object.values(selectOrdersMap(state)).filter((order) => polled[order.order_id] && !isBaseVirtualOrder(order));

/**
 * True if staff still have to accept a fetched order. Polls and records can both be outdated, but orders never go back to an
 * earlier state. So an order is no longer waiting as soon as one of the two, or a successful command, has a later state.
 */
const hasWaitingOrder = (polled: PollingOrdersMap, state: RootState) =>
  listOrders(polled, state).some((order) => {
    // The polls have only one state for a whole table, so they don't count for its groups.
    const polledState = guardIsDineInOrder(order) ? undefined : polled[order.order_id]?.provider_state;
    const states = [order.state, polledState, selectOptimisticOrderState(state, order.full_order_id)];
    return states.every((known) => !known || known === 'waiting_confirmation');
  });

const hasUnfetchedOrder = (
  polled: PollingOrdersMap,
  callingState: 'waiting_confirmation' | 'failed',
  state: RootState,
) =>
  Object.values(polled).some(
    ({ order_id, provider_state }) => provider_state === callingState && !selectOrdersMap(state)[order_id],
  );

/** An order that can't be fetched rings with the second poll that lists it. At a table, a new group may be missing. */
const hasUnfetchedOrderSinceLastPoll = ({ current, previous }: AnnouncePollingResponse, state: RootState) =>
  current.ids.some((id) => {
    const order = selectOrdersMap(state)[id];
    const isMissing = !order || guardIsDineInOrder(order);
    return isMissing && [current, previous].every(({ map }) => map[id]?.provider_state === 'waiting_confirmation');
  });

const isStartDue = (order: OrderInfo) =>
  !!order.scheduled_order && order.should_show_start_preparation_alert && !order.is_start_preparation_alert_dismissed;

const findAlertType = (response: AnnouncePollingResponse, state: RootState): OrderAlertType | undefined => {
  const { map: polled } = response.current;
  if (hasWaitingOrder(polled, state) || hasUnfetchedOrderSinceLastPoll(response, state)) return 'incomingOrder';
  const orders = listOrders(polled, state);
  if (orders.some(isStartDue)) return 'scheduledOrder';
  const isFailureUnseen = orders.some(({ should_show_failure_alert }) => should_show_failure_alert);
  return isFailureUnseen || hasUnfetchedOrder(polled, 'failed', state) ? 'failedOrder' : undefined;
};

const requestAlert = (alertType: OrderAlertType) =>
  checkOrderAlertAction({ alertType, isAllowedToOverrideConflictingAlertType: true });

/** Requests an alert if an order needs one, and hides the visible one if none does. */
const checkEachPollEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    mergeMap(({ payload }): Action[] => {
      const { value: state } = state$;
      const alertType = selectIsReadOnlyAccount(state) ? undefined : findAlertType(payload, state);
      if (alertType) return [requestAlert(alertType)];
      const visible = selectVisibleOrderAlertType(state);
      return visible ? [hideOrderAlertAction({ alertType: visible, timestamp: TarvAdjustedDate.now() })] : [];
    }),
  );

/** A new order rings as soon as it is fetched, not only with the next poll. */
const checkFetchedOrdersEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(fetchOrdersAsyncAction.success),
    filter(({ payload }) => !!payload.fromPollingResponse),
    filter(() => hasWaitingOrder(selectPollingOrdersMap(state$.value), state$.value)),
    map(() => requestAlert('incomingOrder')),
  );

/** A little longer than the pause between two polls. */
const LONGEST_WAIT_FOR_POLL_MS = 5000;

/** On a slow connection, the next polling response may take a minute. Waiting orders must ring in the meantime. */
const checkBetweenPollsEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    switchMap(() =>
      timer(LONGEST_WAIT_FOR_POLL_MS, LONGEST_WAIT_FOR_POLL_MS).pipe(
        map(() => selectPollingOrdersMap(state$.value)),
        filter(
          (polled) =>
            hasWaitingOrder(polled, state$.value) || hasUnfetchedOrder(polled, 'waiting_confirmation', state$.value),
        ),
        map(() => requestAlert('incomingOrder')),
        untilStoreCleanup(action$),
      ),
    ),
  );

/** All order alerts go through here. They are shown unless something silences them. */
const checkOrderAlertEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(checkOrderAlertAction),
    mergeMap(({ payload: { alertType, isAllowedToOverrideConflictingAlertType } }): Action[] => {
      const visible = selectVisibleOrderAlertType(state$.value);
      if (visible === alertType || selectIsAlertSilenced(state$.value, alertType)) return [];

      const timestamp = TarvAdjustedDate.now();
      const show = showOrderAlertAction({ alertType, timestamp });
      if (!visible) return [show];
      return isAllowedToOverrideConflictingAlertType
        ? [hideOrderAlertAction({ alertType: visible, timestamp }), show]
        : [];
    }),
  );

/** False instead of undefined: otherwise the next fetch of the order would set it to true again. */
const seenFailure = { should_show_failure_alert: false };
const seenStart = { is_start_preparation_alert_dismissed: true };

/** Opening an order ends its alert, except for scheduled orders: their alert ends when staff confirm the start. */
const focusOrderEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(focusOrderAction),
    mergeMap(({ payload: { orderId } }): Action[] => {
      const { value: state } = state$;
      const order = selectOrderById(state, orderId);
      if (!order) return [];
      if (order.should_show_start_preparation_alert) {
        return isScheduledOrder(order)
          ? []
          : [stopSoundAction('startPrepRing'), updateOrdersMap({ marks: { [orderId]: seenStart } })];
      }
      return order.should_show_failure_alert ? [updateOrdersMap({ marks: { [orderId]: seenFailure } })] : [];
    }),
  );

const isStillVisible = (state: RootState, timestamp: number) =>
  selectVisibleOrderAlertType(state) === 'incomingOrder' && selectVisibleOrderAlertTimestamp(state) === timestamp;

/** While the kitchen is closed, the alert for a new order is hidden after a few seconds. */
const hideIncomingOrderAlertIfProviderNotAcceptingOrdersEpic: AppEpic = (action$, state$, { appLog, config }) =>
  action$.pipe(
    actionFilter(showOrderAlertAction),
    filter(({ payload }) => payload.alertType === 'incomingOrder'),
    // Not `debounceTime`: it uses the device's clock, and would wait for hours after somebody sets that back.
    switchMap(({ payload }) => timer(config.incomingOrderModalTimeoutWhenOffline).pipe(map(() => payload.timestamp))),
    filter((shownAt) => selectIsKitchenClosed(state$.value) && isStillVisible(state$.value, shownAt)),
    map(() => {
      const { value: state } = state$;
      const schedule = selectScheduleByProviderId(state, selectFirstProviderId(state));
      appLog.incomingOrderAlertTruncated({
        isProviderAvailable: false,
        // Tells support whether the kitchen was meant to be open.
        isWithinWorkingHours: !!schedule && isScheduleWithinWorkingHours(schedule),
        activeOrderIds: selectActiveOrderIds(state),
      });
      const timestamp = TarvAdjustedDate.now();
      return hideOrderAlertAction({ alertType: 'incomingOrder', timestamp, isAutomatedWhenNotAcceptingOrders: true });
    }),
  );

const selections = {
  incomingOrder: { shouldSelectFirstIncomingOrder: true },
  failedOrder: { shouldSelectFirstFailedOrder: true },
  scheduledOrder: { shouldSelectFirstMovedToPreparingOrder: true },
};

/** A tap on the alert opens the order. */
const openAnnouncedOrderEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(hideOrderAlertAction),
    filter(({ payload }) => payload.isManual === true && payload.shouldNavigate === true),
    mergeMap(({ payload }) => [
      openOrderScreen('OrderManagementOrderList'),
      sortOrdersAction({ ...selections[payload.alertType], isActionSourceOrderAlert: true }),
    ]),
  );

/** Decides which order alert is visible, and what happens when it appears or is closed. */
export const orderAlertEpics: AppEpic = combineEpics(
  checkEachPollEpic,
  checkFetchedOrdersEpic,
  checkBetweenPollsEpic,
  checkOrderAlertEpic,
  focusOrderEpic,
  hideIncomingOrderAlertIfProviderNotAcceptingOrdersEpic,
  openAnnouncedOrderEpic,
);
