import type { Action } from '@reduxjs/toolkit';
import { concatMap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import {
  dismissOrderAction,
  removeOrderFromPolling,
  removeOrdersFromOrderMapAction,
  removeOrdersFromPendingActionsAction,
} from '@/rdx/order/actions';
import { selectOrderById } from '@/rdx/order/selectors';
import { isBaseVirtualOrder, isOrderFailedReason, toOrderId } from '@/rdx/order/types';

/** The order that carries the platform's number: the base record of an item group, any other order itself. */
const findFailedBase = (state: RootState, orderId: string) => {
  const order = selectOrderById(state, orderId);
  const base = order && selectOrderById(state, toOrderId(order.order_id));
  return base && (isBaseVirtualOrder(order) || isOrderFailedReason(base.state)) ? base : undefined;
};

const clean = (state: RootState, orderId: string): Action[] => {
  const base = findFailedBase(state, orderId);
  const orderIds = [...new Set([orderId, ...(base ? [base.full_order_id] : [])])];
  return [
    ...(base ? [removeOrderFromPolling(base.order_id)] : []),
    removeOrdersFromOrderMapAction(orderIds),
    removeOrdersFromPendingActionsAction(orderIds),
  ];
};

/** A dismissed order leaves at once, not with the next answer. */
export const updatePollingMapOnFailedOrdersDissmisalEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(dismissOrderAction),
    concatMap(({ payload }) => clean(state$.value, payload.orderId)),
  );
