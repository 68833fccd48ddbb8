import type { Action } from '@reduxjs/toolkit';
import type { StateObservable } from 'redux-observable';
import { catchError, defer, filter, map, mergeMap, type Observable, of, tap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import { convertOrderInfoFromAPIToOrderInfo } from '@/orderEngine/convertOrderInfoFromAPIToOrderInfo';
import { fetchAndMapOrders } from '@/orderEngine/fetchAndMapOrdersByIds';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import type { AppServices } from '@/services/AppServices';
import { fetchOrdersAsyncAction } from '../actions';
import { selectOrdersMap, selectOwedOrdersPerProvider } from '../selectors';
import { receiveOrders } from './receiveOrders';
import { untilStoreCleanup } from './untilStoreCleanup';

type Request = ReturnType<typeof fetchOrdersAsyncAction.request>['payload'];
type Run = (request: Request, state$: StateObservable<RootState>, services: AppServices) => Observable<Action>;

const { success, failure } = fetchOrdersAsyncAction;

/** Fetches all that is owed, the orders of this request among it. */
const fetchOwed: Run = ({ currentPollingOrdersMap, fromPollingResponse }, state$, services) => {
  const before = state$.value;
  const ordersPerProvider = selectOwedOrdersPerProvider(before);
  return defer(() => fetchAndMapOrders(ordersPerProvider, state$, services, {}, currentPollingOrdersMap)).pipe(
    map((mapped) => success({ fromPollingResponse, ...receiveOrders(mapped, before, state$.value) })),
    catchError((error) => {
      logger.error('Failed to fetch order details.', error, 'xhrRes');
      return of(failure({ error, ordersPerProvider }));
    }),
  );
};

/** For a step that the platform does not know of. It is asked nothing, and what it still owes stays as it is. */
const mapStoredAgain: Run = ({ ordersPerProvider }, state$, services) =>
  defer(() => fetchAndMapOrders(ordersPerProvider, state$, services, { isOSMMapperRerunRequest: true })).pipe(
    map(({ ordersMap }) => {
      const { value: state } = state$;
      return success({ ordersMap: convertOrderInfoFromAPIToOrderInfo(ordersMap, selectOrdersMap(state), state) });
    }),
  );

/**
 * Fetches run side by side. Each asks for everything that is still owed, so that the first answer serves, however late
 * or lost the others are: if the newest request replaced those before it, a slow line would never bring an order. An
 * answer that comes after that to a newer request is out of date, and dropped.
 */
export const fetchOrdersEpic: AppEpic = (action$, state$, services) => {
  let requestCount = 0;
  let newestAnswered = 0;

  const fetchInTurn = (request: Request) => {
    requestCount += 1;
    const number = requestCount;
    return fetchOwed(request, state$, services).pipe(
      filter(() => number > newestAnswered),
      tap((outcome) => {
        if (success.match(outcome)) newestAnswered = number;
      }),
    );
  };

  return action$.pipe(
    actionFilter(fetchOrdersAsyncAction.request),
    mergeMap(({ payload }) => {
      const outcome$ = payload.isForMockTransition ? mapStoredAgain(payload, state$, services) : fetchInTurn(payload);
      return outcome$.pipe(untilStoreCleanup(action$));
    }),
  );
};
