import type { Action } from '@reduxjs/toolkit';
import { concatMap, EMPTY, map, of } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { openOrderScreen } from '@/rdx/navigation/slice';
import {
  selectFirstOrderAction,
  selectOrderByIdAction,
  sortOrdersAction,
  stopSoundAction,
  updateOrdersMap,
} from '../actions';
import {
  generateFullSortingKey,
  getFirstMovedToPreparingOrderId,
  getFirstPinnedFailedOrderId,
  selectExpectedTimeWhenPreparationIsReadyInSeconds,
  selectOrdersMap,
  selectVisibleOrders,
} from '../selectors';
import { isBaseVirtualOrder, isScheduledOrder, type OrderId, type OrderInfo, type OrdersMap } from '../types';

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

export const sortOrdersEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(sortOrdersAction),
    concatMap(({ payload }) => sortOrders(payload, state$.value)),
  );

export const updateOrdersEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(updateOrdersMap),
    concatMap(({ payload: { shouldSelectFirstIncomingOrder, orderIdToSelect } }) => {
      if (shouldSelectFirstIncomingOrder) return of(selectFirstOrderAction());
      return orderIdToSelect ? of(selectOrderByIdAction(orderIdToSelect)) : EMPTY;
    }),
  );

const openDetails = (orderId: OrderId) => openOrderScreen('OrderManagementOrderDetails', { orderId });

export const selectFirstOrderEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(selectFirstOrderAction),
    concatMap(() => {
      const [first] = selectVisibleOrders(state$.value);
      return first?.full_order_id ? of(openDetails(first.full_order_id)) : EMPTY;
    }),
  );

export const selectOrderByIdEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(selectOrderByIdAction),
    map(({ payload }) => openDetails(payload)),
  );
