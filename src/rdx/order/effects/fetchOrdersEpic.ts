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
import { FetchQueue, type OrdersRequest } from './FetchQueue';

/** An order that failed is further on than any other. */
const isBehind = (state: State, other?: State) =>
  !!other && !isOrderFailedReason(state) && !hasReachedState(state, other);

/** Only for an order in the same state: one that has moved on is newer, whatever it says of the payment. */
const isUnpaidAgain = (order: MappedOrderInfo, known: MappedOrderInfo) => {
  const payment = getCashOnPickupPaymentInfo(order);
  const wasPaid = getCashOnPickupPaymentInfo(known)?.state === 'finished';
  return wasPaid && !!payment && payment.state !== 'finished' && order.state === known.state;
};

/**
 * Orders never go back to an earlier state, nor does a payment. A record that says so is older than the stored one. Its state
 * counts as older only if the polls are ahead of it, too; they say nothing about the groups of a table.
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
 * Turns an answer into the payload for the store. Orders that came incomplete or not at all stay owed. Orders that are no
 * longer in `asked` are ignored, since a newer request has brought them.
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

type FetchPayload = ReturnType<typeof fetchOrdersAsyncAction.request>['payload'];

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

/** For a step that the platform does not know of: maps the stored records again, without a request. */
const mapStoredAgain = (
  { ordersPerProvider }: FetchPayload,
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
 * Which orders to request stands in the store (`selectOwedOrders`), not in the payload. Requests run in parallel, and each is for
 * all that is still owed: if a new one replaced those before it, a slow line would never bring an order.
 */
export const fetchOrdersEpic: AppEpic = (action$, state$, services) => {
  const queue = new FetchQueue();

  const send = (
    request: OrdersRequest,
    { currentPollingOrdersMap, fromPollingResponse }: FetchPayload,
  ): Observable<Action> => {
    const { timeout } = request;
    const ordersPerProvider = groupOwedOrders(request.orders);
    return defer(() =>
      fetchAndMapOrdersByIds(ordersPerProvider, state$, services, { timeout }, currentPollingOrdersMap),
    ).pipe(
      map((mapped) => {
        queue.finish(request);
        return success({
          fromPollingResponse,
          askedAt: request.sentAt,
          ...receiveOrders(mapped, request.orders, state$.value),
        });
      }),
      catchError((error) => {
        logger.error('Failed to fetch order details.', error, 'xhrRes');
        if (concernsAllOrders(error)) queue.pause();
        else if (!isHttpClientRequestError(error) && queue.split(request)) return EMPTY;
        return of(failure({ error, ordersPerProvider: groupOwedOrders(request.orders) }));
      }),
      finalize(() => queue.remove(request)),
    );
  };

  /** Each request that ends makes room for the next one. */
  const sendAll = (requests: OrdersRequest[], payload: FetchPayload): Observable<Action> =>
    merge(
      ...requests.map((request) =>
        concat(
          send(request, payload),
          defer(() => {
            queue.remove(request);
            return sendAll(queue.startNext(selectOwedOrders(state$.value)), payload);
          }),
        ),
      ),
    );

  return action$.pipe(
    actionFilter(fetchOrdersAsyncAction.request),
    mergeMap(({ payload }) => {
      const outcome$ = payload.isForMockTransition
        ? mapStoredAgain(payload, state$, services)
        : sendAll(queue.startAll(selectOwedOrders(state$.value)), payload);
      return outcome$.pipe(untilStoreCleanup(action$));
    }),
  );
};
