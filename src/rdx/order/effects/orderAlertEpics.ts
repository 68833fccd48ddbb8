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
  selectIsAlertHeldBack,
  selectIsForReadingOnly,
  selectIsKitchenClosed,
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

/** Of an order that calls for staff. */
type CallingState = 'waiting_confirmation' | 'failed';

/**
 * The polled state of a dine-in order is that of the group that is least far; each group counts for itself. Where the polls
 * tell no state, the fetched record does.
 */
const isInState = (order: OrderInfo, polled: PollingOrdersMap, state: CallingState) => {
  if (guardIsDineInOrder(order)) return order.state === state && !isBaseVirtualOrder(order);
  return (polled[order.order_id]?.provider_state ?? order.state) === state;
};

const listOrders = (polled: PollingOrdersMap, state: RootState) =>
  Object.values(selectOrdersMap(state)).filter(({ order_id }) => polled[order_id]);

const listWaiting = (polled: PollingOrdersMap, state: RootState) =>
  listOrders(polled, state).filter((order) => isInState(order, polled, 'waiting_confirmation'));

/** Nobody here has seen it at all. */
const hasUnfetchedOrder = (polled: PollingOrdersMap, callingState: CallingState, state: RootState) =>
  Object.values(polled).some(
    ({ order_id, provider_state }) => provider_state === callingState && !selectOrdersMap(state)[order_id],
  );

/** Two answers say so: staff have to hear of it, though its record, or that of a table's new group, could not be had. */
const hasWaitedBefore = ({ current, previous }: AnnouncePollingResponse) =>
  current.ids.some((id) => [current, previous].every(({ map }) => map[id]?.provider_state === 'waiting_confirmation'));

const isStartDue = (order: OrderInfo) =>
  !!order.scheduled_order && order.should_show_start_preparation_alert && !order.is_start_preparation_alert_dismissed;

const findReason = (answer: AnnouncePollingResponse, state: RootState): OrderAlertType | undefined => {
  const { map: polled } = answer.current;
  if (listWaiting(polled, state).length > 0 || hasWaitedBefore(answer)) return 'incomingOrder';
  const orders = listOrders(polled, state);
  if (orders.some(isStartDue)) return 'scheduledOrder';
  const isFailureUnseen = orders.some((order) => isInState(order, polled, 'failed') && order.should_show_failure_alert);
  return isFailureUnseen || hasUnfetchedOrder(polled, 'failed', state) ? 'failedOrder' : undefined;
};

const askForAlert = (alertType: OrderAlertType) =>
  checkOrderAlertAction({ alertType, isAllowedToOverrideConflictingAlertType: true });

/** Asks for the alert that the orders call for, and takes it away when none of them does any more. */
const checkEachAnswerEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    mergeMap(({ payload }): Action[] => {
      const { value: state } = state$;
      const alertType = selectIsForReadingOnly(state) ? undefined : findReason(payload, state);
      if (alertType) return [askForAlert(alertType)];
      const visible = selectVisibleOrderAlertType(state);
      return visible ? [hideOrderAlertAction({ alertType: visible, timestamp: TarvAdjustedDate.now() })] : [];
    }),
  );

/** A new order calls as soon as it was fetched. */
const checkFetchedOrdersEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(fetchOrdersAsyncAction.success),
    filter(({ payload }) => !!payload.fromPollingResponse),
    filter(() => listWaiting(selectPollingOrdersMap(state$.value), state$.value).length > 0),
    map(() => askForAlert('incomingOrder')),
  );

/** The platform may have taken a command since the last answer. */
const doesOrderStillWait = (state: RootState) => {
  const polled = selectPollingOrdersMap(state);
  return (
    hasUnfetchedOrder(polled, 'waiting_confirmation', state) ||
    listWaiting(polled, state).some(({ full_order_id }) => !selectOptimisticOrderState(state, full_order_id))
  );
};

/** A little longer than the pause between two polls. On a slow line, the second answer may take a minute. */
const PATIENCE_MS = 5000;

/** What holds an order's ring back must not last longer because no answer comes. */
const checkBetweenAnswersEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    switchMap(() =>
      timer(PATIENCE_MS, PATIENCE_MS).pipe(
        filter(() => doesOrderStillWait(state$.value)),
        map(() => askForAlert('incomingOrder')),
        untilStoreCleanup(action$),
      ),
    ),
  );

/** The gate that every order alert has to pass. */
const checkOrderAlertEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(checkOrderAlertAction),
    mergeMap(({ payload: { alertType, isAllowedToOverrideConflictingAlertType } }): Action[] => {
      const visible = selectVisibleOrderAlertType(state$.value);
      if (visible === alertType || selectIsAlertHeldBack(state$.value, alertType)) return [];

      const timestamp = TarvAdjustedDate.now();
      const show = showOrderAlertAction({ alertType, timestamp });
      if (!visible) return [show];
      return isAllowedToOverrideConflictingAlertType
        ? [hideOrderAlertAction({ alertType: visible, timestamp }), show]
        : [];
    }),
  );

/** False, not absent: the next mapping would raise the mark again. */
const seenFailure = { should_show_failure_alert: false };
const seenStart = { is_start_preparation_alert_dismissed: true };

const markOrder = (order: OrderInfo, marks: Partial<OrderInfo>, state: RootState) =>
  updateOrdersMap({ ordersMap: { ...selectOrdersMap(state), [order.full_order_id]: { ...order, ...marks } } });

/** Whoever opens an order has seen what it called attention to. A scheduled order goes on until its start is confirmed. */
const focusOrderEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(focusOrderAction),
    mergeMap(({ payload: { orderId } }): Action[] => {
      const { value: state } = state$;
      const order = selectOrderById(state, orderId);
      if (!order) return [];
      if (order.should_show_start_preparation_alert) {
        return isScheduledOrder(order) ? [] : [stopSoundAction('startPrepRing'), markOrder(order, seenStart, state)];
      }
      return order.should_show_failure_alert ? [markOrder(order, seenFailure, state)] : [];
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

/** Leads whoever tapped the alert to the order. */
const openAnnouncedOrderEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(hideOrderAlertAction),
    filter(({ payload }) => payload.isManual === true && payload.shouldNavigate === true),
    mergeMap(({ payload }) => [
      openOrderScreen('OrderManagementOrderList'),
      sortOrdersAction({ ...selections[payload.alertType], isActionSourceOrderAlert: true }),
    ]),
  );

/** Decides which order alert shows, and what follows when it comes and goes. */
export const orderAlertEpics: AppEpic = combineEpics(
  checkEachAnswerEpic,
  checkFetchedOrdersEpic,
  checkBetweenAnswersEpic,
  checkOrderAlertEpic,
  focusOrderEpic,
  hideIncomingOrderAlertIfProviderNotAcceptingOrdersEpic,
  openAnnouncedOrderEpic,
);
