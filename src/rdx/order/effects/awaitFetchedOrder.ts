import type { Action } from '@reduxjs/toolkit';
import { EMPTY, mergeMap, type Observable, of, skip, takeUntil } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { announcePollingResponse, fetchOrdersAsyncAction } from '../actions';
import type { OrderInfo } from '../types';

/** As many answers as a command has for showing its effect. */
const ANSWERS = 3;

/** The records of an order that the next polling answers bring. While there is no connection, this waits. */
export const awaitFetchedOrder = (action$: Observable<Action>, orderId: string): Observable<OrderInfo> =>
  action$.pipe(
    actionFilter(fetchOrdersAsyncAction.success),
    mergeMap(({ payload: { ordersMap } }) => (ordersMap[orderId] ? of(ordersMap[orderId]) : EMPTY)),
    takeUntil(action$.pipe(actionFilter(announcePollingResponse), skip(ANSWERS))),
  );
