import type { Action } from '@reduxjs/toolkit';
import { concatMap, EMPTY, filter, map, merge, of, switchMap, take, takeUntil, tap, timer } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { navigateAction, openOrderScreen } from '@/rdx/navigation/slice';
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
  checkIsNewOrder,
  generateFullSortingKey,
  getFirstMovedToPreparingOrderId,
  getFirstPinnedFailedOrderId,
  selectExpectedTimeWhenPreparationIsReadyInSeconds,
  selectFailedOrdersMap,
  selectFirstNewOrder,
  selectOrderById,
  selectOrderIdsByOrderIdsApi,
  selectOrderState,
  selectOrdersMap,
} from '@/rdx/order/selectors';
import {
  type AnnouncePollingResponse,
  isBaseVirtualOrder,
  isOrderFailedReason,
  isScheduledOrder,
  type OrderClientMarks,
  type OrderFailureState,
  type OrderId,
  type OrderInfo,
  type OrdersMap,
  toOrderId,
} from '@/rdx/order/types';

// Removes orders from the store when they are finished, dismissed or no longer listed by the polls.

const removeFromList = (orderIds: string[]): Action[] =>
  orderIds.length > 0 ? [removeOrdersFromOrderMapAction(orderIds)] : [];

/**
 * Dismisses finished orders. Orders that the platform didn't return are only removed, not dismissed: they are requested again
 * and come back as new ones.
 */
const dismissOrdersThatShouldBeDismissedEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(fetchOrdersAsyncAction.success),
    concatMap(({ payload: { ordersMap, missingOrderIds = [] } }) => [
      ...Object.values(ordersMap)
        .filter(({ should_be_dismissed }) => should_be_dismissed)
        .map(({ full_order_id }) => dismissOrderAction({ orderId: full_order_id })),
      ...removeFromList(selectOrderIdsByOrderIdsApi(state$.value, missingOrderIds)),
    ]),
  );

/** Checks all stored orders, because one may have been stored after the last poll that listed it. */
const removeNoLongerPollingOrdersEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(updatePollingMapFromAnnouncePollingResponse),
    concatMap(({ payload: { announcePollingResponse: response } }) => {
      const { map: listed } = response.current;
      const goneOrders = Object.values(selectOrdersMap(state$.value)).filter(({ order_id }) => !listed[order_id]);
      const goneIds = response.previous.ids.filter((id) => !listed[id]);
      return [
        ...removeFromList(goneOrders.map(({ full_order_id }) => full_order_id)),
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

const handleOrderDismissalEpic: AppEpic = (action$, state$, { analytics }) =>
  action$.pipe(
    actionFilter(requestOrderDismissalAction),
    tap(({ payload }) => {
      if (selectOrderState(state$.value, payload.orderId) !== 'did_not_respond') return;
      analytics.events.didNotRespondOrderDismissed({ orderId: payload.orderId });
    }),
    map(({ payload }) => dismissOrderAction(payload)),
  );

/** The base record, if it has to be removed too. For a table, that is only the case if the whole order failed. */
const findBaseToRemove = (state: RootState, orderId: string) => {
  const order = selectOrderById(state, orderId);
  const base = order && selectOrderById(state, toOrderId(order.order_id));
  return base && (base === order || isOrderFailedReason(base.state)) ? base : undefined;
};

const removeOrder = (state: RootState, orderId: string): Action[] => {
  const base = findBaseToRemove(state, orderId);
  const orderIds = [...new Set([orderId, ...(base ? [base.full_order_id] : [])])];
  return [
    ...(base ? [removeOrderFromPolling(base.order_id)] : []),
    removeOrdersFromOrderMapAction(orderIds),
    removeOrdersFromPendingActionsAction(orderIds),
  ];
};

/** Without waiting for the next poll: an order that is still in the polling map but not in the store would count as new. */
const removeDismissedOrderEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(dismissOrderAction),
    concatMap(({ payload }) => removeOrder(state$.value, payload.orderId)),
  );

// Sorts the orders, and opens one of them.

type SortOptions = ReturnType<typeof sortOrdersAction>['payload'];

type Marks = Partial<OrderClientMarks>;

const getSortingMarks = (
  order: OrderInfo,
  { shouldSelectFirstIncomingOrder }: SortOptions,
  state: RootState,
): Marks => {
  const secondsLeft = selectExpectedTimeWhenPreparationIsReadyInSeconds(state, order.full_order_id);
  const full_sorting_key = generateFullSortingKey(order.sorting_key, secondsLeft);
  return shouldSelectFirstIncomingOrder
    ? { full_sorting_key, is_visible: !isBaseVirtualOrder(order) }
    : { full_sorting_key };
};

const findOrderToSelect = (ordersMap: OrdersMap, options: SortOptions) => {
  if (options.shouldSelectFirstMovedToPreparingOrder) return getFirstMovedToPreparingOrderId(ordersMap);
  return options.shouldSelectFirstFailedOrder ? getFirstPinnedFailedOrderId(ordersMap) : undefined;
};

/** Opening an order ends its alert. */
const getAlertMarks = (order: OrderInfo, { shouldSelectFirstMovedToPreparingOrder }: SortOptions): Marks => {
  if (!shouldSelectFirstMovedToPreparingOrder) return { should_show_failure_alert: false };
  return isScheduledOrder(order) ? {} : { is_start_preparation_alert_dismissed: true };
};

const sortOrders = (options: SortOptions, state: RootState): Action[] => {
  const marks: Record<OrderId, Marks> = {};
  const sortedMap: OrdersMap = {};
  for (const [orderId, order] of Object.entries(selectOrdersMap(state))) {
    marks[orderId] = getSortingMarks(order, options, state);
    sortedMap[orderId] = { ...order, ...marks[orderId] };
  }
  const orderIdToSelect = findOrderToSelect(sortedMap, options);
  const order = orderIdToSelect && sortedMap[orderIdToSelect];
  if (order) marks[orderIdToSelect] = { ...marks[orderIdToSelect], ...getAlertMarks(order, options) };
  const { shouldSelectFirstIncomingOrder, isActionSourceOrderAlert } = options;
  return [
    ...(options.shouldSelectFirstMovedToPreparingOrder ? [stopSoundAction('startPrepRing')] : []),
    updateOrdersMap({ marks, shouldSelectFirstIncomingOrder, orderIdToSelect, isActionSourceOrderAlert }),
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
    concatMap(({ payload: { shouldSelectFirstIncomingOrder, orderIdToSelect, isActionSourceOrderAlert } }) => {
      if (shouldSelectFirstIncomingOrder) return of(selectFirstOrderAction({ isActionSourceOrderAlert }));
      return orderIdToSelect ? of(selectOrderByIdAction(orderIdToSelect)) : EMPTY;
    }),
  );

const openDetails = (orderId: OrderId) => openOrderScreen('OrderManagementOrderDetails', { orderId });

/** For how long staff who have tapped an alert wait for its order. */
const LONGEST_WAIT_MS = 10_000;

/**
 * Opens the first new order. An alert can come before its order, which then opens as soon as it has been fetched. No other order
 * opens in its place: staff expect "Accept" there, and could report the other one ready.
 */
const selectFirstOrderEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(selectFirstOrderAction),
    switchMap(({ payload: source }) => {
      const order = selectFirstNewOrder(state$.value);
      if (order) return of(openDetails(order.full_order_id));
      return action$.pipe(
        actionFilter(fetchOrdersAsyncAction.success),
        filter(({ payload }) => Object.values(payload.ordersMap).some(checkIsNewOrder)),
        map(() => sortOrdersAction({ ...source, shouldSelectFirstIncomingOrder: true })),
        take(1),
        takeUntil(merge(timer(LONGEST_WAIT_MS), action$.pipe(actionFilter(navigateAction)))),
      );
    }),
  );

const selectOrderByIdEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(selectOrderByIdAction),
    map(({ payload }) => openDetails(payload)),
  );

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
