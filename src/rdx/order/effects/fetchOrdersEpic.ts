import type { Action } from '@reduxjs/toolkit';
import type { StateObservable } from 'redux-observable';
import { catchError, concat, defer, EMPTY, filter, finalize, map, merge, mergeMap, type Observable, of } from 'rxjs';
import {
  AuthTokenExpiredError,
  HttpErrorUtils,
  HttpStatusError,
  isHttpClientRequestError,
  saysPlatform,
} from '@/api/http/errors';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import { convertOrderInfoFromAPIToOrderInfo } from '@/orderEngine/convertOrderInfoFromAPIToOrderInfo';
import { fetchAndMapOrdersByIds } from '@/orderEngine/fetchAndMapOrdersByIds';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import type { AppServices } from '@/services/AppServices';
import { fetchOrdersAsyncAction } from '../actions';
import { groupOwedOrders, selectOrdersMap, selectOwedOrders } from '../selectors';
import { type Ask, FetchQueue, isOpen } from './FetchQueue';
import { receiveOrders } from './receiveOrders';

type Request = ReturnType<typeof fetchOrdersAsyncAction.request>['payload'];

const { success, failure } = fetchOrdersAsyncAction;

/** The line is down, the platform busy or the session away: no single order is to blame, and more requests would do harm. */
const concernsAllOrders = (error: unknown) =>
  isHttpClientRequestError(error) ||
  saysPlatform(error, 'TOO_MANY_REQUESTS') ||
  saysPlatform(error, 'NOT_AUTHORIZED') ||
  HttpErrorUtils.isInstanceOf<Error>(error, AuthTokenExpiredError) ||
  (HttpErrorUtils.isInstanceOf<HttpStatusError>(error, HttpStatusError) && error.response.status === 503);

/** For a step that the platform does not know of. It is asked nothing, and what it still owes stays as it is. */
const mapStoredAgain = (
  { ordersPerProvider }: Request,
  state$: StateObservable<RootState>,
  services: AppServices,
): Observable<Action> =>
  defer(() => fetchAndMapOrdersByIds(ordersPerProvider, state$, services, { isForMockTransition: true })).pipe(
    map(({ ordersMap }) => {
      const { value: state } = state$;
      return success({ ordersMap: convertOrderInfoFromAPIToOrderInfo(ordersMap, selectOrdersMap(state), state) });
    }),
  );

/**
 * Fetches run side by side. Each asks for everything that is still owed, so that the first answer serves, however late
 * or lost the others are: if the newest request replaced those before it, a slow line would never bring an order.
 */
export const fetchOrdersEpic: AppEpic = (action$, state$, services) => {
  const queue = new FetchQueue();

  const send = (ask: Ask, { currentPollingOrdersMap, fromPollingResponse }: Request): Observable<Action> => {
    const { timeout } = ask;
    const ordersPerProvider = groupOwedOrders(ask.orders);
    return defer(() =>
      fetchAndMapOrdersByIds(ordersPerProvider, state$, services, { timeout }, currentPollingOrdersMap),
    ).pipe(
      filter(() => isOpen(ask)),
      map((mapped) => {
        queue.takeAnswer(ask);
        return success({ fromPollingResponse, ...receiveOrders(mapped, ask.orders, state$.value) });
      }),
      catchError((error) => {
        logger.error('Failed to fetch order details.', error, 'xhrRes');
        if (!isOpen(ask) || (!concernsAllOrders(error) && queue.takeApart(ask))) return EMPTY;
        return of(failure({ error, ordersPerProvider: groupOwedOrders(ask.orders) }));
      }),
      finalize(() => queue.remove(ask)),
    );
  };

  /** Each request that ends makes room for the next one. */
  const sendAll = (asks: Ask[], request: Request): Observable<Action> =>
    merge(
      ...asks.map((ask) =>
        concat(
          send(ask, request),
          defer(() => {
            queue.remove(ask);
            return sendAll(queue.askNext(selectOwedOrders(state$.value)), request);
          }),
        ),
      ),
    );

  return action$.pipe(
    actionFilter(fetchOrdersAsyncAction.request),
    mergeMap(({ payload }) => {
      const outcome$ = payload.isForMockTransition
        ? mapStoredAgain(payload, state$, services)
        : sendAll(queue.ask(selectOwedOrders(state$.value)), payload);
      return outcome$.pipe(untilStoreCleanup(action$));
    }),
  );
};
