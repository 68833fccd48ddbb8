import type { Action } from '@reduxjs/toolkit';
import type { StateObservable } from 'redux-observable';
import { defer, filter, mergeMap, type Observable, takeUntil, takeWhile, tap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { RootState } from '@/rdx/allReducers';
import { announcePollingResponse, fetchOrdersAsyncAction } from '../actions';
import { selectIsOrderExist } from '../selectors';
import type { OrderInfo } from '../types';

/** So many polling answers a command has for showing its effect. */
export const ANSWERS = 3;

/**
 * The records of an order that come with the next polling answers. However long it cannot be fetched, the first record
 * after them still comes. An answer that finds the order gone ends the wait.
 */
export const awaitFetchedOrder = (
  action$: Observable<Action>,
  state$: StateObservable<RootState>,
  orderId: string,
): Observable<OrderInfo> =>
  defer(() => {
    let answers = 0;
    const isGone$ = action$.pipe(
      actionFilter(announcePollingResponse),
      tap(() => {
        answers += 1;
      }),
      filter(() => !selectIsOrderExist(state$.value, orderId)),
    );
    return action$.pipe(
      actionFilter(fetchOrdersAsyncAction.success),
      mergeMap(({ payload: { ordersMap } }) => (ordersMap[orderId] ? [ordersMap[orderId]] : [])),
      takeWhile(() => answers <= ANSWERS, true),
      takeUntil(isGone$),
    );
  });
