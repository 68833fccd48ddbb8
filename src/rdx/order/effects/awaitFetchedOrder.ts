import type { Action } from '@reduxjs/toolkit';
import type { StateObservable } from 'redux-observable';
import { filter, mergeMap, type Observable, takeUntil } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { RootState } from '@/rdx/allReducers';
import { announcePollingResponse, fetchOrdersAsyncAction } from '../actions';
import { selectIsOrderExist } from '../selectors';
import type { OrderInfo } from '../types';

/** The records of an order as they are fetched, however late. An answer that finds the order gone ends the wait. */
export const awaitFetchedOrder = (
  action$: Observable<Action>,
  state$: StateObservable<RootState>,
  orderId: string,
): Observable<OrderInfo> => {
  const isGone$ = action$.pipe(
    actionFilter(announcePollingResponse),
    filter(() => !selectIsOrderExist(state$.value, orderId)),
  );
  return action$.pipe(
    actionFilter(fetchOrdersAsyncAction.success),
    mergeMap(({ payload: { ordersMap } }) => (ordersMap[orderId] ? [ordersMap[orderId]] : [])),
    takeUntil(isGone$),
  );
};
