import { isAnyOf } from '@reduxjs/toolkit';
import { EMPTY, filter, ignoreElements, map, switchMap, take, tap, timer } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { shouldAnnounceEtaChangeForOrderEvent } from '@/orderEngine/etaChanges';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import {
  announceEtaChangeForOrder,
  announcePollingResponse,
  fetchOrdersAsyncAction,
  lostPollingConnectionAction,
  orderPrimaryActionButtonPressedAction,
  orderPrimaryActionButtonShowedAction,
  restoredPollingConnectionAction,
  startPollingAction,
} from '@/rdx/order/actions';
import {
  selectExpectedTimeWhenPreparationIsReadyInSeconds,
  selectIsServerReachableViaPolling,
  selectOrderById,
} from '@/rdx/order/selectors';
import { type OrderInfo, toOrderId } from '@/rdx/order/types';
import { logoutAsync } from '@/rdx/session/actions';

/** Tells once that no polling answer has come for too long. Each answer begins the wait anew, and a logout ends it. */
export const serverConnectivityLostEpic: AppEpic = (action$, state$, { config }) =>
  action$.pipe(
    filter(isAnyOf(startPollingAction, announcePollingResponse, logoutAsync.success)),
    switchMap((action) => (logoutAsync.success.match(action) ? EMPTY : timer(config.serverConnectivityIntervalInMS))),
    filter(() => selectIsServerReachableViaPolling(state$.value)),
    map(() => lostPollingConnectionAction()),
  );

/** Tells of the answer that ends the silence. */
export const setServerConnectivityRestoredEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(lostPollingConnectionAction),
    switchMap(() => action$.pipe(actionFilter(announcePollingResponse), take(1))),
    map(() => restoredPollingConnectionAction()),
  );

// What the app reports of its orders.

type Success = ReturnType<typeof fetchOrdersAsyncAction.success>['payload'];

const findEtaChanges = ({ ordersMap, fromPollingResponse: answer }: Success, state: RootState) =>
  (answer?.changedOrderIds.allIds ?? []).flatMap((id) => {
    const polledOrder = answer?.current.map[id];
    const etaComputedAtOrderState = polledOrder?.order_preparation_eta?.eta_computed_at_state;
    if (!polledOrder || !etaComputedAtOrderState) return [];
    if (!shouldAnnounceEtaChangeForOrderEvent(ordersMap, polledOrder, answer.previous.map[id])) return [];
    const orderId = toOrderId(id);
    const expectedTimeWhenPreparationIsReadyInSeconds = selectExpectedTimeWhenPreparationIsReadyInSeconds(
      state,
      orderId,
    );
    return { orderId, etaComputedAtOrderState, expectedTimeWhenPreparationIsReadyInSeconds };
  });

export const checkPreparationEtaChangesEpic: AppEpic = (action$, state$) =>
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

export const handleOrderPrimaryActionButtonEpic: AppEpic = (action$, state$, { appLog }) =>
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

export const handleOrderListUpdatedEpic: AppEpic = (action$, _, { appLog, featureFlags }) =>
  action$.pipe(
    actionFilter(fetchOrdersAsyncAction.success),
    filter(({ payload }) => payload.fromPollingResponse?.hasChangedOrders === true),
    filter(() => !featureFlags.getFlags().disable_order_list_log),
    tap(({ payload }) => appLog.orderListUpdated(Object.values(payload.ordersMap).map(describeOrder))),
    ignoreElements(),
  );
