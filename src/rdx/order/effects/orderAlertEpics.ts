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
 * Whether a fetched order still waits for staff. Polls and records can both be out of date, and orders never go back:
 * an order has moved on as soon as one of them says so, or the platform has taken a command for it.
 */
const hasWaitingOrder = (polled: PollingOrdersMap, state: RootState) =>
  listOrders(polled, state).some((order) => {
    // The polls tell one state for a whole table, so each of its groups goes by its own record.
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

/** Staff have to hear of an order even if its record can't be fetched. At a table, a new group may lack its record. */
const hasUnfetchedOrderSinceLastAnswer = ({ current, previous }: AnnouncePollingResponse, state: RootState) =>
  current.ids.some((id) => {
    const order = selectOrdersMap(state)[id];
    const isMissing = !order || guardIsDineInOrder(order);
    return isMissing && [current, previous].every(({ map }) => map[id]?.provider_state === 'waiting_confirmation');
  });

const isStartDue = (order: OrderInfo) =>
  !!order.scheduled_order && order.should_show_start_preparation_alert && !order.is_start_preparation_alert_dismissed;

const findReason = (answer: AnnouncePollingResponse, state: RootState): OrderAlertType | undefined => {
  const { map: polled } = answer.current;
  if (hasWaitingOrder(polled, state) || hasUnfetchedOrderSinceLastAnswer(answer, state)) return 'incomingOrder';
  const orders = listOrders(polled, state);
  if (orders.some(isStartDue)) return 'scheduledOrder';
  const isFailureUnseen = orders.some(({ should_show_failure_alert }) => should_show_failure_alert);
  return isFailureUnseen || hasUnfetchedOrder(polled, 'failed', state) ? 'failedOrder' : undefined;
};

const askForAlert = (alertType: OrderAlertType) =>
  checkOrderAlertAction({ alertType, isAllowedToOverrideConflictingAlertType: true });

/** Asks for the alert that the orders call for, and hides it once none of them does. */
const checkEachAnswerEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    mergeMap(({ payload }): Action[] => {
      const { value: state } = state$;
      const alertType = selectIsReadOnlyAccount(state) ? undefined : findReason(payload, state);
      if (alertType) return [askForAlert(alertType)];
      const visible = selectVisibleOrderAlertType(state);
      return visible ? [hideOrderAlertAction({ alertType: visible, timestamp: TarvAdjustedDate.now() })] : [];
    }),
  );

/** A new order doesn't wait for the next polling answer. */
const checkFetchedOrdersEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(fetchOrdersAsyncAction.success),
    filter(({ payload }) => !!payload.fromPollingResponse),
    filter(() => hasWaitingOrder(selectPollingOrdersMap(state$.value), state$.value)),
    map(() => askForAlert('incomingOrder')),
  );

/** A little longer than the pause between two polls. */
const LONGEST_WAIT_FOR_ANSWER_MS = 5000;

/** On a slow or dead line, the next polling answer may take a minute. Orders that wait must ring in the meantime. */
const checkBetweenAnswersEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    switchMap(() =>
      timer(LONGEST_WAIT_FOR_ANSWER_MS, LONGEST_WAIT_FOR_ANSWER_MS).pipe(
        map(() => selectPollingOrdersMap(state$.value)),
        filter(
          (polled) =>
            hasWaitingOrder(polled, state$.value) || hasUnfetchedOrder(polled, 'waiting_confirmation', state$.value),
        ),
        map(() => askForAlert('incomingOrder')),
        untilStoreCleanup(action$),
      ),
    ),
  );

/** Every order alert passes here, and shows unless something silences it. */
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

/** Opening an order ends its alert. Only that of a scheduled order goes on until staff confirm the start. */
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

/** A closed kitchen hears of a new order for a few seconds only. */
const hideIncomingOrderAlertIfProviderNotAcceptingOrdersEpic: AppEpic = (action$, state$, { appLog, config }) =>
  action$.pipe(
    actionFilter(showOrderAlertAction),
    filter(({ payload }) => payload.alertType === 'incomingOrder'),
    // Not `debounceTime`: it goes by the device's clock, and would wait for hours if somebody set that back.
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

/** Decide which order alert shows, and what happens when it shows or hides. */
export const orderAlertEpics: AppEpic = combineEpics(
  checkEachAnswerEpic,
  checkFetchedOrdersEpic,
  checkBetweenAnswersEpic,
  checkOrderAlertEpic,
  focusOrderEpic,
  hideIncomingOrderAlertIfProviderNotAcceptingOrdersEpic,
  openAnnouncedOrderEpic,
);
