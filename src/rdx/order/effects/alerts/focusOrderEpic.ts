import type { Action } from '@reduxjs/toolkit';
import { mergeMap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { focusOrderAction, stopSoundAction, updateOrdersMap } from '../../actions';
import { selectOrderById, selectOrdersMap } from '../../selectors';
import { isScheduledOrder, type OrderInfo } from '../../types';

/** False, not absent: the next mapping would raise the mark again. */
const seenFailure = { should_show_failure_alert: false };
const seenStart = { is_start_preparation_alert_dismissed: true };

const markOrder = (order: OrderInfo, marks: Partial<OrderInfo>, state: RootState) =>
  updateOrdersMap({ ordersMap: { ...selectOrdersMap(state), [order.full_order_id]: { ...order, ...marks } } });

/** Whoever opens an order has seen what it called attention to. A scheduled order goes on until its start is confirmed. */
export const focusOrderEpic: AppEpic = (action$, state$) =>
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
