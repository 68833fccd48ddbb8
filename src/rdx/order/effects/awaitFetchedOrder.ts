import type { Action } from '@reduxjs/toolkit';
import { defer, filter, mergeMap, type Observable, takeUntil, takeWhile, tap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { announcePollingResponse, fetchOrdersAsyncAction, removeOrdersFromOrderMapAction } from '../actions';
import type { OrderInfo } from '../types';

/** So many polling answers a command has for showing its effect. */
export const ANSWERS = 3;

/**
 * The records of an order that come with the next polling answers. However long it cannot be fetched, the first record
 * after them still comes; then, or when the order leaves, the wait is over.
 */
export const awaitFetchedOrder = (action$: Observable<Action>, orderId: string): Observable<OrderInfo> =>
  defer(() => {
    let answers = 0;
    const isGone$ = action$.pipe(
      actionFilter(removeOrdersFromOrderMapAction),
      filter(({ payload }) => payload.includes(orderId)),
    );
    return action$.pipe(
      tap((action) => {
        if (announcePollingResponse.match(action)) answers += 1;
      }),
      actionFilter(fetchOrdersAsyncAction.success),
      mergeMap(({ payload: { ordersMap } }) => (ordersMap[orderId] ? [ordersMap[orderId]] : [])),
      takeWhile(() => answers <= ANSWERS, true),
      takeUntil(isGone$),
    );
  });
