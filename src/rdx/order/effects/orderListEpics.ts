import type { Action } from '@reduxjs/toolkit';
import { concatMap, EMPTY, filter, map, of, tap } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { openOrderScreen } from '@/rdx/navigation/slice';
import {
  announcePollingResponse,
  dismissOrderAction,
  fetchOrdersAsyncAction,
  removeOrderFromPolling,
  removeOrdersFromOrderMapAction,
  removeOrdersFromPendingActionsAction,
  removeOrdersFromPolling,
  requestOrderDismissalAction,
  selectFirstOrderAction,
  selectOrderByIdAction,
  sortOrdersAction,
  stopSoundAction,
  updateFailedOrdersMapAction,
  updateOrdersMap,
  updatePollingMapFromAnnouncePollingResponse,
} from '@/rdx/order/actions';
import {
  generateFullSortingKey,
  getFirstMovedToPreparingOrderId,
  getFirstPinnedFailedOrderId,
  selectExpectedTimeWhenPreparationIsReadyInSeconds,
  selectFailedOrdersMap,
  selectOrderById,
  selectOrderIdsByOrderIdsApi,
  selectOrderState,
  selectOrdersMap,
  selectVisibleOrders,
} from '@/rdx/order/selectors';
import {
  type AnnouncePollingResponse,
  isBaseVirtualOrder,
  isOrderFailedReason,
  isScheduledOrder,
  type OrderFailureState,
  type OrderId,
  type OrderInfo,
  type OrdersMap,
  toOrderId,
} from '@/rdx/order/types';

// Keeps the stored orders in step with what the polls list and the fetches bring.

const takeOffList = (orderIds: string[]): Action[] =>
  orderIds.length > 0 ? [removeOrdersFromOrderMapAction(orderIds)] : [];

/**
 * Finished orders are done with. An order that the platform merely did not return leaves the list, but is not taken for
 * done: it is asked for again, and comes back as a new one.
 */
const dismissOrdersThatShouldBeDismissedEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(fetchOrdersAsyncAction.success),
    concatMap(({ payload: { ordersMap, missingOrderIds = [] } }) => [
      ...Object.values(ordersMap)
        .filter(({ should_be_dismissed }) => should_be_dismissed)
        .map(({ full_order_id }) => dismissOrderAction({ orderId: full_order_id })),
      ...takeOffList(selectOrderIdsByOrderIdsApi(state$.value, missingOrderIds)),
    ]),
  );

/** Goes by what the answer lists, so that an order which came in after its last answer leaves as well. */
const removeNoLongerPollingOrdersEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(updatePollingMapFromAnnouncePollingResponse),
    concatMap(({ payload: { announcePollingResponse: answer } }) => {
      const { map: listed } = answer.current;
      const goneOrders = Object.values(selectOrdersMap(state$.value)).filter(({ order_id }) => !listed[order_id]);
      const goneIds = answer.previous.ids.filter((id) => !listed[id]);
      return [
        ...takeOffList(goneOrders.map(({ full_order_id }) => full_order_id)),
        ...(goneIds.length > 0 ? [removeOrdersFromPolling(goneIds)] : []),
      ];
    }),
  );

const findFailedOrders = ({ current }: AnnouncePollingResponse, state: RootState) => {
  const failedOrders: Record<string, OrderFailureState> = {};
  for (const { order_id, full_order_id } of Object.values(selectOrdersMap(state))) {
    const polledState = current.map[order_id]?.provider_state;
    if (isOrderFailedReason(polledState)) failedOrders[full_order_id] = polledState;
  }
  return failedOrders;
};

const updateFailedOrdersEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    filter(({ payload }) => payload.hasChangedOrders),
    map(({ payload }) => findFailedOrders(payload, state$.value)),
    filter((failedOrders) => {
      const known = selectFailedOrdersMap(state$.value);
      return Object.entries(failedOrders).some(([orderId, state]) => known[orderId] !== state);
    }),
    map((failedOrders) => updateFailedOrdersMapAction(failedOrders)),
  );

/** Staff put an order away. */
const handleOrderDismissalEpic: AppEpic = (action$, state$, { analytics }) =>
  action$.pipe(
    actionFilter(requestOrderDismissalAction),
    tap(({ payload }) => {
      if (selectOrderState(state$.value, payload.orderId) !== 'did_not_respond') return;
      analytics.events.didNotRespondOrderDismissed({ orderId: payload.orderId });
    }),
    map(({ payload }) => dismissOrderAction(payload)),
  );

/** The record that stands for the whole order, if it leaves too. That of a table stays unless the whole order failed. */
const findLeavingBase = (state: RootState, orderId: string) => {
  const order = selectOrderById(state, orderId);
  const base = order && selectOrderById(state, toOrderId(order.order_id));
  return base && (base === order || isOrderFailedReason(base.state)) ? base : undefined;
};

const removeOrder = (state: RootState, orderId: string): Action[] => {
  const base = findLeavingBase(state, orderId);
  const orderIds = [...new Set([orderId, ...(base ? [base.full_order_id] : [])])];
  return [
    ...(base ? [removeOrderFromPolling(base.order_id)] : []),
    removeOrdersFromOrderMapAction(orderIds),
    removeOrdersFromPendingActionsAction(orderIds),
  ];
};

/** At once: the next polling answer may take long, and what is still listed without a record counts as a new order. */
const removeDismissedOrderEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(dismissOrderAction),
    concatMap(({ payload }) => removeOrder(state$.value, payload.orderId)),
  );

// Sorts them, and leads staff to one.

type Wish = ReturnType<typeof sortOrdersAction>['payload'];

/** An order whose place does not change stays the same object, so that its row is not drawn anew. */
const placeOrder = (order: OrderInfo, { shouldSelectFirstIncomingOrder }: Wish, state: RootState): OrderInfo => {
  const secondsLeft = selectExpectedTimeWhenPreparationIsReadyInSeconds(state, order.full_order_id);
  const full_sorting_key = generateFullSortingKey(order.sorting_key, secondsLeft);
  const is_visible = shouldSelectFirstIncomingOrder ? !isBaseVirtualOrder(order) : order.is_visible;
  const isInPlace = full_sorting_key === order.full_sorting_key && is_visible === order.is_visible;
  return isInPlace ? order : { ...order, full_sorting_key, is_visible };
};

const findOrderToSelect = (ordersMap: OrdersMap, wish: Wish) => {
  if (wish.shouldSelectFirstMovedToPreparingOrder) return getFirstMovedToPreparingOrderId(ordersMap);
  return wish.shouldSelectFirstFailedOrder ? getFirstPinnedFailedOrderId(ordersMap) : undefined;
};

/** Staff are being led to the order, so that it need not call for them any longer. */
const endItsAlert = (order: OrderInfo, { shouldSelectFirstMovedToPreparingOrder }: Wish): OrderInfo => {
  if (!shouldSelectFirstMovedToPreparingOrder) return { ...order, should_show_failure_alert: false };
  return isScheduledOrder(order) ? order : { ...order, is_start_preparation_alert_dismissed: true };
};

const sortOrders = (wish: Wish, state: RootState): Action[] => {
  const ordersMap = Object.fromEntries(
    Object.entries(selectOrdersMap(state)).map(([orderId, order]) => [orderId, placeOrder(order, wish, state)]),
  );
  const orderIdToSelect = findOrderToSelect(ordersMap, wish);
  const order = orderIdToSelect && ordersMap[orderIdToSelect];
  if (order) ordersMap[orderIdToSelect] = endItsAlert(order, wish);
  const { shouldSelectFirstIncomingOrder, isActionSourceOrderAlert } = wish;
  return [
    ...(wish.shouldSelectFirstMovedToPreparingOrder ? [stopSoundAction('startPrepRing')] : []),
    updateOrdersMap({ ordersMap, shouldSelectFirstIncomingOrder, orderIdToSelect, isActionSourceOrderAlert }),
  ];
};

const sortOrdersEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(sortOrdersAction),
    concatMap(({ payload }) => sortOrders(payload, state$.value)),
  );

const updateOrdersEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(updateOrdersMap),
    concatMap(({ payload: { shouldSelectFirstIncomingOrder, orderIdToSelect } }) => {
      if (shouldSelectFirstIncomingOrder) return of(selectFirstOrderAction());
      return orderIdToSelect ? of(selectOrderByIdAction(orderIdToSelect)) : EMPTY;
    }),
  );

const openDetails = (orderId: OrderId) => openOrderScreen('OrderManagementOrderDetails', { orderId });

const selectFirstOrderEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(selectFirstOrderAction),
    concatMap(() => {
      const [first] = selectVisibleOrders(state$.value);
      return first?.full_order_id ? of(openDetails(first.full_order_id)) : EMPTY;
    }),
  );

const selectOrderByIdEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(selectOrderByIdAction),
    map(({ payload }) => openDetails(payload)),
  );

/** Keeps the list of orders, and leads staff to one of them. */
export const orderListEpics = combineEpics(
  dismissOrdersThatShouldBeDismissedEpic,
  removeNoLongerPollingOrdersEpic,
  updateFailedOrdersEpic,
  handleOrderDismissalEpic,
  removeDismissedOrderEpic,
  sortOrdersEpic,
  updateOrdersEpic,
  selectFirstOrderEpic,
  selectOrderByIdEpic,
);
