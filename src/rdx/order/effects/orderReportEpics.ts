import { isAnyOf } from '@reduxjs/toolkit';
import { catchError, EMPTY, filter, ignoreElements, map, mergeMap, tap } from 'rxjs';
import type { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter, waitForOneOf } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import {
  announceEtaChangeForOrder,
  fetchOrdersAsyncAction,
  logOrderETAAction,
  orderPrimaryActionButtonPressedAction,
  orderPrimaryActionButtonShowedAction,
  updatePollingMap,
  updatePollingMapFromAnnouncePollingResponse,
} from '@/rdx/order/actions';
import {
  selectExpectedTimeWhenPreparationIsReadyInSeconds,
  selectOrderById,
  selectOrderETAToRender,
  selectOrderState,
} from '@/rdx/order/selectors';
import { type OrderInfo, shouldAnnounceEtaChangeForOrderEvent, toOrderId } from '@/rdx/order/types';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';

type Success = ReturnType<typeof fetchOrdersAsyncAction.success>['payload'];

const findEtaChanges = ({ ordersMap, fromPollingResponse: response }: Success, state: RootState) =>
  (response?.changedOrderIds.allIds ?? []).flatMap((id) => {
    const polledOrder = response?.current.map[id];
    const etaComputedAtOrderState = polledOrder?.order_preparation_eta?.eta_computed_at_state;
    if (!polledOrder || !etaComputedAtOrderState) return [];
    if (!shouldAnnounceEtaChangeForOrderEvent(ordersMap, polledOrder, response.previous.map[id])) return [];
    const orderId = toOrderId(id);
    const expectedTimeWhenPreparationIsReadyInSeconds = selectExpectedTimeWhenPreparationIsReadyInSeconds(
      state,
      orderId,
    );
    return { orderId, etaComputedAtOrderState, expectedTimeWhenPreparationIsReadyInSeconds };
  });

const checkPreparationEtaChangesEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(fetchOrdersAsyncAction.success),
    map(({ payload }) => findEtaChanges(payload, state$.value)),
    filter((changes) => changes.length > 0),
    map((changes) => announceEtaChangeForOrder(changes)),
  );

const describeOrder = (order: OrderInfo) => ({
  orderId: order.order_id,
  fullOrderId: order.full_order_id,
  itemGroupId: order.item_group_id,
  state: order.state,
  deliveryType: order.delivery_type,
  dispatchType: order.dispatch_type,
  version: order.version,
});

const handleOrderPrimaryActionButtonEpic: AppEpic = (action$, state$, { appLog }) =>
  action$.pipe(
    filter(isAnyOf(orderPrimaryActionButtonShowedAction, orderPrimaryActionButtonPressedAction)),
    tap((action) => {
      const { orderId, actionName } = action.payload;
      const order = selectOrderById(state$.value, orderId);
      if (!order) return;
      const fields = { ...describeOrder(order), actionName };
      if (orderPrimaryActionButtonPressedAction.match(action)) appLog.orderActionButtonPressed(fields);
      else appLog.orderActionButtonShown(fields);
    }),
    ignoreElements(),
  );

const handleOrderListUpdatedEpic: AppEpic = (action$, _, { appLog, featureFlags }) =>
  action$.pipe(
    actionFilter(fetchOrdersAsyncAction.success),
    filter(({ payload }) => payload.fromPollingResponse?.hasChangedOrders === true),
    filter(() => !featureFlags.getFlags().disable_order_list_log),
    tap(({ payload }) => appLog.orderListUpdated(Object.values(payload.ordersMap).map(describeOrder))),
    ignoreElements(),
  );

type ShownEta = NonNullable<ReturnType<typeof logOrderETAAction>['payload']['beforeStateChangeETA']>;

const getPercentageRange = (percentage: number) => {
  const upTo = [25, 50, 75, 100].find((limit) => percentage <= limit);
  return upTo ? `${upTo - 25}%-${upTo}%` : '>100%';
};

const describeDelay = (seconds: number) => {
  if (seconds === 0) return 'not_delayed';
  return seconds > 0 ? 'delayed' : 'early';
};

/** Logs the difference between the preparation times shown before and after an order was accepted. */
export const logOrderETA = (orderId: string, before: ShownEta, after: ShownEta, appLog: AppLogService) => {
  if (!before.etaMinutes || !after.etaMinutes) return;
  const diffMinutes = Math.abs(after.etaMinutes - before.etaMinutes);
  const delaySeconds = before.delayDiff ?? 0;
  appLog.orderETA(orderId, {
    beforeStateChangeETA: before.etaMinutes,
    firstState: before.state ?? 'unknown',
    afterStateChangeETA: after.etaMinutes,
    secondState: after.state ?? 'unknown',
    diffMinutes,
    diffPercentage: getPercentageRange((diffMinutes / before.etaMinutes) * 100),
    delayInfo: describeDelay(delaySeconds),
    delaySeconds,
  });
};

const WAIT_IN_MS = 60_000;
const pollingMapUpdates = [updatePollingMapFromAnnouncePollingResponse, updatePollingMap];

/** Writes the log entry only if another poll succeeds within a minute. */
const logOrderETAEpic: AppEpic = (action$, state$, { appLog }) =>
  action$.pipe(
    actionFilter(logOrderETAAction),
    mergeMap(({ payload: { orderId, beforeStateChangeETA: before } }) => {
      if (!before) return EMPTY;
      const { value: state } = state$;
      const after = {
        etaMinutes: selectOrderETAToRender(state, orderId),
        state: selectOrderState(state, orderId) ?? null,
      };
      return waitForOneOf(pollingMapUpdates, WAIT_IN_MS, { emitOnSuccess: after })(action$).pipe(
        tap((eta) => logOrderETA(orderId, before, eta, appLog)),
        ignoreElements(),
        catchError((error) => {
          logger.error('Failed to log order ETA.', error, 'xhrRes');
          return EMPTY;
        }),
        untilStoreCleanup(action$),
      );
    }),
  );

/** Reports changes of orders to logs and to other features. */
export const orderReportEpics = combineEpics(
  checkPreparationEtaChangesEpic,
  handleOrderPrimaryActionButtonEpic,
  handleOrderListUpdatedEpic,
  logOrderETAEpic,
);
