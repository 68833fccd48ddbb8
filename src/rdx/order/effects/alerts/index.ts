import type { Action } from '@reduxjs/toolkit';
import { filter, map, mergeMap, switchMap, timer } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { openOrderScreen } from '@/rdx/navigation/slice';
import {
  focusOrderAction,
  hideOrderAlertAction,
  showOrderAlertAction,
  sortOrdersAction,
  stopSoundAction,
  updateOrdersMap,
} from '@/rdx/order/actions';
import {
  selectActiveOrderIds,
  selectKitchenReadiness,
  selectOrderById,
  selectOrdersMap,
  selectVisibleOrderAlertTimestamp,
  selectVisibleOrderAlertType,
} from '@/rdx/order/selectors';
import { isScheduledOrder, type OrderInfo } from '@/rdx/order/types';
import { callStaffEpic } from './callStaffEpic';
import { checkOrderAlertEpic, checkOrderAlertsEachPollEpic } from './checkOrderAlertsEachPollEpic';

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

/** A closed kitchen is told of a new order, but not kept awake by it. */
const hideIncomingOrderAlertIfProviderNotAcceptingOrdersEpic: AppEpic = (action$, state$, { appLog, config }) =>
  action$.pipe(
    actionFilter(showOrderAlertAction),
    filter(({ payload }) => payload.alertType === 'incomingOrder'),
    // `debounceTime` reckons by the device clock: set back meanwhile, it would let a closed kitchen ring for hours.
    switchMap(({ payload }) => timer(config.incomingOrderModalTimeoutWhenOffline).pipe(map(() => payload))),
    mergeMap(({ timestamp: shownAt }): Action[] => {
      const { value: state } = state$;
      const { isClosed, isProviderAvailable, isWithinWorkingHours } = selectKitchenReadiness(state);
      if (!isClosed || !isStillVisible(state, shownAt)) return [];

      const activeOrderIds = selectActiveOrderIds(state);
      appLog.incomingOrderAlertTruncated({ isProviderAvailable, isWithinWorkingHours, activeOrderIds });
      const timestamp = TarvAdjustedDate.now();
      return [hideOrderAlertAction({ alertType: 'incomingOrder', timestamp, isAutomatedWhenNotAcceptingOrders: true })];
    }),
  );

/** Opens the order that the alert was about. */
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
  openAnnouncedOrderEpic,
  checkOrderAlertsEachPollEpic,
  checkOrderAlertEpic,
  callStaffEpic,
  hideIncomingOrderAlertIfProviderNotAcceptingOrdersEpic,
  focusOrderEpic,
);
