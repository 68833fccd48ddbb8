import type { Action } from '@reduxjs/toolkit';
import type { StateObservable } from 'redux-observable';
import { catchError, defer, filter, map, mergeMap, type Observable, of, tap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import type { AppServices } from '@/services/AppServices';
import { convertOrderInfoFromAPIToOrderInfo } from '@/services/orderEngine/convertOrderInfoFromAPIToOrderInfo';
import { fetchAndMapOrders } from '@/services/orderEngine/fetchAndMapOrdersByIds';
import type { MappedOrders } from '@/services/orderEngine/generateOrdersMap';
import { fetchOrdersAsyncAction } from '../actions';
import { selectOrdersMap, selectOwedOrders, selectOwedOrdersPerProvider, selectPollingOrdersMap } from '../selectors';
import type { OrderSliceState, OrdersMap } from '../types';

type Request = ReturnType<typeof fetchOrdersAsyncAction.request>['payload'];
type Run = (request: Request, state$: StateObservable<RootState>, services: AppServices) => Observable<Action>;

const { success, failure } = fetchOrdersAsyncAction;

/** Makes the records ready for the store. What left the polls in the meantime, or with a logout, stays away. */
const finish = ({ ordersMap, failures }: MappedOrders, state: RootState): OrdersMap => {
  for (const { orderId, error } of failures) logger.error(`Failed to map order ${orderId}.`, error, 'xhrRes');
  const polled = selectPollingOrdersMap(state);
  const orders = convertOrderInfoFromAPIToOrderInfo(ordersMap, selectOrdersMap(state), state);
  return Object.fromEntries(Object.entries(orders).filter(([, { order_id }]) => polled[order_id]));
};

/** What an answer means for the orders that it was to bring. One that was asked for anew since is still owed. */
const settle = (
  asked: OrderSliceState['owedOrders'],
  { ordersMap, failures, orderIdsWithoutDurations }: MappedOrders,
  state: RootState,
) => {
  const owed = selectOwedOrders(state);
  const askedIds = Object.keys(asked).map(Number);
  const mapped = new Set(Object.values(ordersMap).map(({ order_id }) => order_id));
  const failed = new Set(failures.map(({ orderId }) => orderId));
  const isWhole = (id: number) => mapped.has(id) && !failed.has(id) && !orderIdsWithoutDurations.includes(id);
  const settledOrderIds = askedIds.filter((id) => isWhole(id) && owed[id] === asked[id]);
  return {
    settledOrderIds,
    missingOrderIds: askedIds.filter((id) => !mapped.has(id) && !failed.has(id)),
    shouldIgnoreNewStateCheckOnSuccess: settledOrderIds.some((id) => owed[id]?.shouldIgnoreNewStateCheckOnSuccess),
  };
};

/** Fetches all that is owed, the orders of this request among it. */
const fetchOwed: Run = ({ currentPollingOrdersMap, fromPollingResponse }, state$, services) => {
  const asked = selectOwedOrders(state$.value);
  const ordersPerProvider = selectOwedOrdersPerProvider(state$.value);
  return defer(() => fetchAndMapOrders(ordersPerProvider, state$, services, {}, currentPollingOrdersMap)).pipe(
    map((mapped) => {
      const ordersMap = finish(mapped, state$.value);
      return success({ ordersMap, fromPollingResponse, ...settle(asked, mapped, state$.value) });
    }),
    catchError((error) => {
      logger.error('Failed to fetch order details.', error, 'xhrRes');
      return of(failure({ error, ordersPerProvider }));
    }),
  );
};

/** For a step that the platform does not know of. It is asked nothing, and what it still owes stays as it is. */
const mapStoredAgain: Run = ({ ordersPerProvider, currentPollingOrdersMap }, state$, services) => {
  const options = { isOSMMapperRerunRequest: true };
  return defer(() => fetchAndMapOrders(ordersPerProvider, state$, services, options, currentPollingOrdersMap)).pipe(
    map((mapped) => success({ ordersMap: finish(mapped, state$.value) })),
  );
};

/**
 * Fetches run side by side. Each asks for everything that is still owed, so that the first answer serves, however late
 * or lost the others are: if the newest request replaced those before it, a slow line would never bring an order. An
 * answer that comes after that to a newer request is out of date, and dropped.
 */
export const fetchOrdersEpic: AppEpic = (action$, state$, services) => {
  let requestCount = 0;
  let newestAnswered = 0;
  return action$.pipe(
    actionFilter(fetchOrdersAsyncAction.request),
    mergeMap(({ payload }) => {
      if (payload.isForMockTransition) return mapStoredAgain(payload, state$, services);
      requestCount += 1;
      const number = requestCount;
      return fetchOwed(payload, state$, services).pipe(
        filter(() => number > newestAnswered),
        tap((outcome) => {
          if (success.match(outcome)) newestAnswered = number;
        }),
      );
    }),
  );
};
