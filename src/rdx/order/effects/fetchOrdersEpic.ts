import type { Action } from '@reduxjs/toolkit';
import type { StateObservable } from 'redux-observable';
import { catchError, concat, defer, EMPTY, finalize, map, merge, mergeMap, type Observable, of } from 'rxjs';
import type { ExtendedProviderOrderState as State } from '@/api/contract/enums/DeliveryProviderAppService';
import { isHttpClientRequestError } from '@/api/http/errors';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import { concernsAllOrders } from '@/orderEngine/concernsAllOrders';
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
  groupOrdersToFetch,
  selectOptimisticOrderState,
  selectOrderById,
  selectOrdersMap,
  selectOrdersToFetch,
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
  type OrderToFetch,
} from '@/rdx/order/types';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import type { AppServices } from '@/services/AppServices';
import { FetchQueue, type OrdersRequest } from './FetchQueue';

/** A failed order is never behind: failure is a final state. */
const isBehind = (state: State, other?: State) =>
  !!other && !isOrderFailedReason(state) && !hasReachedState(state, other);

/** Only compares records with the same state: a record with a later state is newer, whatever its payment. */
const isUnpaidAgain = (order: MappedOrderInfo, stored: MappedOrderInfo) => {
  const payment = getCashOnPickupPaymentInfo(order);
  const wasPaid = getCashOnPickupPaymentInfo(stored)?.state === 'finished';
  return wasPaid && !!payment && payment.state !== 'finished' && order.state === stored.state;
};

/**
 * Orders and payments never go back to an earlier state, so a record with an earlier state is older than the stored one. The
 * polls or a successful command have to be ahead of the record, too, except for the groups of a table, whose states the polls
 * don't contain.
 */
const isOutdated = (order: MappedOrderInfo, now: RootState) => {
  const stored = selectOrderById(now, order.full_order_id);
  if (!stored) return false;
  const { provider_state_for_app: state } = order.initial_order_details;
  const polled = selectPollingOrderById(now, order.order_id);
  const otherStates = [polled && getPolledState(polled), selectOptimisticOrderState(now, order.full_order_id)];
  const isGroup = guardIsDineInOrder(order) && !isBaseVirtualOrder(order);
  return (
    isUnpaidAgain(order, stored) ||
    (isBehind(state, stored.initial_order_details.provider_state_for_app) &&
      (isGroup || otherStates.some((other) => isBehind(state, other))))
  );
};

/**
 * Turns a response into the payload of the success action. Incomplete and missing orders are not among `fetchedOrderIds`, so
 * they are requested again. Orders that are no longer in `requested` are ignored, because a newer request has fetched them.
 */
const receiveOrders = (mapped: MappedOrders, requested: Record<OrderNumber, OrderToFetch>, now: RootState) => {
  const polled = selectPollingOrdersMap(now);
  const failedIds = mapped.failures.map(({ orderId }) => orderId);
  const returnedIds = new Set(failedIds);
  const incompleteIds = new Set([...failedIds, ...mapped.orderIdsWithoutDurations]);
  const received: MappedOrders['ordersMap'] = {};
  for (const [fullId, order] of Object.entries(mapped.ordersMap)) {
    if (!requested[order.order_id]) continue;
    returnedIds.add(order.order_id);
    if (isOutdated(order, now)) incompleteIds.add(order.order_id);
    // The order may have left the polls in the meantime, or the user may have signed out.
    else if (polled[order.order_id]) received[fullId] = order;
  }
  for (const { orderId, error } of mapped.failures) logger.error(`Failed to fetch order ${orderId}.`, error, 'xhrRes');

  const ordersToFetch = selectOrdersToFetch(now);
  const requestedIds = listOrderNumbers(requested);
  const fetchedOrderIds = requestedIds.filter((id) => returnedIds.has(id) && !incompleteIds.has(id));
  return {
    ordersMap: convertOrderInfoFromAPIToOrderInfo(received, selectOrdersMap(now), now),
    fetchedOrderIds,
    missingOrderIds: requestedIds.filter((id) => !returnedIds.has(id)),
    shouldIgnoreNewStateCheckOnSuccess: fetchedOrderIds.some(
      (id) => ordersToFetch[id]?.shouldIgnoreNewStateCheckOnSuccess,
    ),
  };
};

type FetchPayload = ReturnType<typeof fetchOrdersAsyncAction.request>['payload'];

const { success, failure } = fetchOrdersAsyncAction;

/** For a step that only the app knows: maps the stored records again, without a request. */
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
 * The orders to request come from the store (`selectOrdersToFetch`), not from the action's payload: the reducer has already
 * added the payload's orders there (`addOrdersToFetch` in `reducers/orders.ts`). Requests run in parallel. If a new one
 * cancelled the previous one, orders would never arrive on a slow connection.
 */
export const fetchOrdersEpic: AppEpic = (action$, state$, services) => {
  const queue = new FetchQueue();

  const send = (
    request: OrdersRequest,
    { currentPollingOrdersMap, fromPollingResponse }: FetchPayload,
  ): Observable<Action> => {
    const { timeout } = request;
    const ordersPerProvider = groupOrdersToFetch(request.orders);
    return defer(() =>
      fetchAndMapOrdersByIds(ordersPerProvider, state$, services, { timeout }, currentPollingOrdersMap),
    ).pipe(
      map((mapped) => {
        queue.finish(request);
        return success({
          fromPollingResponse,
          requestedAt: request.sentAt,
          ...receiveOrders(mapped, request.orders, state$.value),
        });
      }),
      catchError((error) => {
        logger.error('Failed to fetch order details.', error, 'xhrRes');
        if (concernsAllOrders(error)) queue.pause();
        else if (!isHttpClientRequestError(error) && queue.split(request)) return EMPTY;
        return of(failure({ error, ordersPerProvider: groupOrdersToFetch(request.orders) }));
      }),
      finalize(() => queue.remove(request)),
    );
  };

  /** When a request ends, the next one in the queue starts. */
  const sendAll = (requests: OrdersRequest[], payload: FetchPayload): Observable<Action> =>
    merge(
      ...requests.map((request) =>
        concat(
          send(request, payload),
          defer(() => {
            queue.remove(request);
            return sendAll(queue.startNext(selectOrdersToFetch(state$.value)), payload);
          }),
        ),
      ),
    );

  return action$.pipe(
    actionFilter(fetchOrdersAsyncAction.request),
    mergeMap(({ payload }) => {
      const outcome$ = payload.isForMockTransition
        ? mapStoredAgain(payload, state$, services)
        : sendAll(queue.startAll(selectOrdersToFetch(state$.value)), payload);
      return outcome$.pipe(untilStoreCleanup(action$));
    }),
  );
};
