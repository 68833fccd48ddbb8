import type { Action } from '@reduxjs/toolkit';
import type { StateObservable } from 'redux-observable';
import { catchError, defer, EMPTY, filter, finalize, map, merge, mergeMap, type Observable, of } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import { convertOrderInfoFromAPIToOrderInfo } from '@/orderEngine/convertOrderInfoFromAPIToOrderInfo';
import { fetchAndMapOrders } from '@/orderEngine/fetchAndMapOrdersByIds';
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

/** For a step that the platform does not know of. It is asked nothing, and what it still owes stays as it is. */
const mapStoredAgain = (
  { ordersPerProvider }: Request,
  state$: StateObservable<RootState>,
  services: AppServices,
): Observable<Action> =>
  defer(() => fetchAndMapOrders(ordersPerProvider, state$, services, { isOSMMapperRerunRequest: true })).pipe(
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

  const send = (ask: Ask, { currentPollingOrdersMap, fromPollingResponse }: Request) => {
    const { timeout } = ask;
    const before = state$.value;
    const ordersPerProvider = groupOwedOrders(ask.orders);
    return defer(() =>
      fetchAndMapOrders(ordersPerProvider, state$, services, { timeout }, currentPollingOrdersMap),
    ).pipe(
      filter(() => isOpen(ask)),
      map((mapped) => {
        queue.takeAnswer(ask);
        return success({ fromPollingResponse, ...receiveOrders(mapped, ask.orders, before, state$.value) });
      }),
      catchError((error) => {
        logger.error('Failed to fetch order details.', error, 'xhrRes');
        return isOpen(ask) ? of(failure({ error, ordersPerProvider: groupOwedOrders(ask.orders) })) : EMPTY;
      }),
      finalize(() => queue.remove(ask)),
    );
  };

  return action$.pipe(
    actionFilter(fetchOrdersAsyncAction.request),
    mergeMap(({ payload }) => {
      const outcome$ = payload.isForMockTransition
        ? mapStoredAgain(payload, state$, services)
        : merge(...queue.ask(selectOwedOrders(state$.value)).map((ask) => send(ask, payload)));
      return outcome$.pipe(untilStoreCleanup(action$));
    }),
  );
};
