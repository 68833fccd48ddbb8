import type { Action } from '@reduxjs/toolkit';
import { catchError, concat, defaultIfEmpty, defer, mergeMap, type Observable, of, skip, take, takeUntil } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import { releaseOrder } from '@/orderEngine/commands/commandFailure';
import { convertOrderInfoFromAPIToOrderInfo } from '@/orderEngine/convertOrderInfoFromAPIToOrderInfo';
import { fetchAndMapOrdersByIds } from '@/orderEngine/fetchAndMapOrdersByIds';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import {
  announcePollingResponse,
  fetchOrderAndSetOptimisticState,
  fetchOrdersAsyncAction,
  runOrderCommandAction,
  setOptimisticOrderState,
  setPendingOrderTransitionRequestFinished,
} from '../../actions';
import { selectOrderById, selectOrdersMap } from '../../selectors';
import type { MappedOrderInfo, OrderInfo } from '../../types';
import { awaitFetchedOrder } from '../awaitFetchedOrder';
import { untilStoreCleanup } from '../untilStoreCleanup';
import { ANSWERS } from './confirmOrderStateChangeEpic';

type Follow = ReturnType<typeof fetchOrderAndSetOptimisticState>['payload'];
type FetchedOrders = Record<string, MappedOrderInfo>;

const getOrdersPerProvider = ({ provider_id, order_id }: OrderInfo) => [{ provider_id, order_ids: [order_id] }];

/** The polls do not tell the new version yet. Each command raises it by one. */
const raiseVersion = (fetched: FetchedOrders, { orderId, versionBeforeCommand }: Follow): FetchedOrders => {
  const order = fetched[orderId];
  if (!order || !versionBeforeCommand) return fetched;
  return { ...fetched, [orderId]: { ...order, version: Math.max(order.version ?? 0, versionBeforeCommand + 1) } };
};

/** Stores the order, unless a newer record came in the meantime: then only another request tells which one is right. */
const store = (asked: OrderInfo, fetched: FetchedOrders, state: RootState): Action[] => {
  const stored = selectOrderById(state, asked.full_order_id);
  if (!stored) return [];
  if (stored.initial_order_details !== asked.initial_order_details) {
    return [fetchOrdersAsyncAction.request({ ordersPerProvider: getOrdersPerProvider(asked) })];
  }
  const ordersMap = convertOrderInfoFromAPIToOrderInfo(fetched, selectOrdersMap(state), state);
  return [fetchOrdersAsyncAction.success({ ordersMap, notHidePendingIndicator: true })];
};

const follow = (
  request: Follow,
  asked: OrderInfo,
  ...[action$, state$, services]: Parameters<AppEpic>
): Observable<Action> => {
  const { orderId, fallbackOptimisticState, onSuccessActions = [], isForMockTransition } = request;
  const ordersPerProvider = getOrdersPerProvider(asked);
  const nextCommand = request.onSuccessCommand ? [runOrderCommandAction(request.onSuccessCommand)] : [];
  return defer(() =>
    fetchAndMapOrdersByIds(ordersPerProvider, state$, services, { isOSMMapperRerunRequest: isForMockTransition }),
  ).pipe(
    mergeMap((fetched) => [
      setOptimisticOrderState({
        orderId,
        state: fetched[orderId]?.initial_order_details.provider_state_for_app ?? fallbackOptimisticState,
      }),
      setPendingOrderTransitionRequestFinished(orderId),
      ...store(asked, raiseVersion(fetched, request), state$.value),
      ...nextCommand,
      ...onSuccessActions,
    ]),
    catchError((error) => {
      logger.error('Failed to fetch order.', error, 'xhrRes');
      const outcome$ = of(
        fetchOrdersAsyncAction.failure({ error, ordersPerProvider }),
        setOptimisticOrderState({ orderId, state: fallbackOptimisticState }),
        setPendingOrderTransitionRequestFinished(orderId),
        ...nextCommand,
      );
      // The next polls ask for the order again: an accepted one must not go without its receipt. If they do not bring it
      // either, what the app knows of it has to do.
      const late$ = awaitFetchedOrder(action$, state$, orderId).pipe(
        take(1),
        takeUntil(action$.pipe(actionFilter(announcePollingResponse), skip(ANSWERS))),
        defaultIfEmpty(asked),
        mergeMap(() => (selectOrderById(state$.value, orderId) ? onSuccessActions : [])),
      );
      return concat(outcome$, late$);
    }),
  );
};

/** After a command: the order as the platform has it now, then whatever was to follow the success. */
export const fetchOrderAndSetOptimisticStateEpic: AppEpic = (action$, state$, services) =>
  action$.pipe(
    actionFilter(fetchOrderAndSetOptimisticState),
    mergeMap(({ payload }) => {
      const { orderId, onSuccessCommand } = payload;
      const asked = selectOrderById(state$.value, orderId);
      if (asked) return follow(payload, asked, action$, state$, services).pipe(untilStoreCleanup(action$));
      // Finished and gone before the command was answered.
      return [...releaseOrder(orderId), ...(onSuccessCommand ? [runOrderCommandAction(onSuccessCommand)] : [])];
    }),
  );
