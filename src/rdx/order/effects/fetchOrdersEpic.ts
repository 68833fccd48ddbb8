import type { Action } from '@reduxjs/toolkit';
import type { StateObservable } from 'redux-observable';
import { catchError, concat, defer, EMPTY, finalize, map, merge, mergeMap, type Observable, of } from 'rxjs';
import type { ExtendedProviderOrderState as State } from '@/api/contract/enums/DeliveryProviderAppService';
import {
  AuthTokenExpiredError,
  HttpErrorUtils,
  HttpStatusError,
  isHttpClientRequestError,
  saysPlatform,
} from '@/api/http/errors';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import {
  convertOrderInfoFromAPIToOrderInfo,
  fetchAndMapOrdersByIds,
  type MappedOrders,
} from '@/orderEngine/fetchAndMapOrdersByIds';
import { getCashOnPickupPaymentInfo } from '@/orderEngine/prices';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { fetchOrdersAsyncAction } from '@/rdx/order/actions';
import {
  groupOwedOrders,
  selectOrderById,
  selectOrdersMap,
  selectOwedOrders,
  selectPollingOrderById,
  selectPollingOrdersMap,
} from '@/rdx/order/selectors';
import {
  getPolledState,
  guardIsDineInOrder,
  hasReachedState,
  isBaseVirtualOrder,
  isOrderFailedReason,
  listOrderNumbers,
  type MappedOrderInfo,
  type OrderNumber,
  type OwedOrder,
} from '@/rdx/order/types';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import type { AppServices } from '@/services/AppServices';
import { type Ask, FetchQueue } from './FetchQueue';

/** An order that failed is further on than any other. */
const isBehind = (state: State, other?: State) =>
  !!other && !isOrderFailedReason(state) && !hasReachedState(state, other);

/** As long as the order stays where it is: one that has moved on is newer, whatever it says of the money. */
const isUnpaidAgain = (order: MappedOrderInfo, known: MappedOrderInfo) => {
  const payment = getCashOnPickupPaymentInfo(order);
  const wasPaid = getCashOnPickupPaymentInfo(known)?.state === 'finished';
  return wasPaid && !!payment && payment.state !== 'finished' && order.state === known.state;
};

/**
 * Orders never go back, nor does money that was taken: a record that says so is older than the one that the store has. Of the
 * state, it counts only when the polls say the same, which they do not tell of the groups of a table.
 */
const isFromBefore = (order: MappedOrderInfo, now: RootState) => {
  const known = selectOrderById(now, order.full_order_id);
  if (!known) return false;
  const { provider_state_for_app: state } = order.initial_order_details;
  const polled = selectPollingOrderById(now, order.order_id);
  const isGroup = guardIsDineInOrder(order) && !isBaseVirtualOrder(order);
  return (
    isUnpaidAgain(order, known) ||
    (isBehind(state, known.initial_order_details.provider_state_for_app) &&
      (isGroup || isBehind(state, polled && getPolledState(polled))))
  );
};

/**
 * Works out what an answer brings to the store, and what it leaves owed: orders that came incomplete or not at all. `asked`
 * are those that it may still bring.
 */
const receiveOrders = (mapped: MappedOrders, asked: Record<OrderNumber, OwedOrder>, now: RootState) => {
  const polled = selectPollingOrdersMap(now);
  const failedIds = mapped.failures.map(({ orderId }) => orderId);
  const returnedIds = new Set(failedIds);
  const unfinishedIds = new Set([...failedIds, ...mapped.orderIdsWithoutDurations]);
  const received: MappedOrders['ordersMap'] = {};
  for (const [fullId, order] of Object.entries(mapped.ordersMap)) {
    if (!asked[order.order_id]) continue;
    returnedIds.add(order.order_id);
    if (isFromBefore(order, now)) unfinishedIds.add(order.order_id);
    // What left the polls in the meantime, or with a logout, must not come back.
    else if (polled[order.order_id]) received[fullId] = order;
  }
  for (const { orderId, error } of mapped.failures) logger.error(`Failed to fetch order ${orderId}.`, error, 'xhrRes');

  const owed = selectOwedOrders(now);
  const askedIds = listOrderNumbers(asked);
  const settledOrderIds = askedIds.filter((id) => returnedIds.has(id) && !unfinishedIds.has(id));
  return {
    ordersMap: convertOrderInfoFromAPIToOrderInfo(received, selectOrdersMap(now), now),
    settledOrderIds,
    missingOrderIds: askedIds.filter((id) => !returnedIds.has(id)),
    shouldIgnoreNewStateCheckOnSuccess: settledOrderIds.some((id) => owed[id]?.shouldIgnoreNewStateCheckOnSuccess),
  };
};

type Request = ReturnType<typeof fetchOrdersAsyncAction.request>['payload'];

const { success, failure } = fetchOrdersAsyncAction;

/** How a gateway says "Too many requests" and "Service unavailable". */
const BUSY_STATUSES = [429, 503];

/** The platform is busy, or the session away: no single order is to blame, and more requests would do harm. */
const concernsAllOrders = (error: unknown) =>
  saysPlatform(error, 'TOO_MANY_REQUESTS') ||
  saysPlatform(error, 'NOT_AUTHORIZED') ||
  HttpErrorUtils.isInstanceOf<Error>(error, AuthTokenExpiredError) ||
  (HttpErrorUtils.isInstanceOf<HttpStatusError>(error, HttpStatusError) &&
    BUSY_STATUSES.includes(error.response.status));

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
      map((mapped) => {
        queue.takeAnswer(ask);
        return success({
          fromPollingResponse,
          askedAt: ask.sentAt,
          ...receiveOrders(mapped, ask.orders, state$.value),
        });
      }),
      catchError((error) => {
        logger.error('Failed to fetch order details.', error, 'xhrRes');
        if (concernsAllOrders(error)) queue.pause();
        else if (!isHttpClientRequestError(error) && queue.takeApart(ask)) return EMPTY;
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
