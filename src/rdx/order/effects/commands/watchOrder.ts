import type { Action } from '@reduxjs/toolkit';
import type { StateObservable } from 'redux-observable';
import {
  concat,
  filter,
  from,
  map,
  mergeMap,
  NEVER,
  type Observable,
  type ObservableInput,
  race,
  take,
  takeUntil,
  takeWhile,
} from 'rxjs';
import type { ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import { actionFilter } from '@/foundation/effects/operators';
import type { RootState } from '@/rdx/allReducers';
import { announcePollingResponse, fetchOrdersAsyncAction, runOrderCommandAction } from '../../actions';
import { selectIsOrderExist, selectOrderById, selectOwedOrders } from '../../selectors';
import { checkOrderCommandHasLoadingIndicator, type OrderInfo } from '../../types';
import { releaseOrder } from './commandOutcomes';

// How to watch what becomes of an order once the platform was asked for something.

type State = ExtendedProviderOrderState;

/** From the new order to the eater's door; the side exits are not on the way. */
const way: State[] = [
  'dispatch_first_init',
  'waiting_confirmation',
  'accepted',
  'waiting_preparing_confirmation',
  'preparing',
  'waiting_pickup',
  'picked_up',
  'delivered',
];

/** True when the order is where a command was to take it, or further on: it may not rest in that state for long. */
export const hasReachedState = (state: State | undefined, target: State) => {
  if (!state) return false;
  return state === target || (way.includes(target) && way.indexOf(state) > way.indexOf(target));
};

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

/** Whatever staff, or the app, ask the platform to do with an order from now on. */
export const getNewerCommands = (action$: Observable<Action>, orderId: string) =>
  action$.pipe(
    actionFilter(runOrderCommandAction),
    filter(({ payload }) => payload.payload.order_id === orderId && checkOrderCommandHasLoadingIndicator(payload)),
  );

/**
 * Waits for the answer to a request about an order, or for its effect. An answer may hang where the connection broke for
 * a moment. The polls are back sooner: what they show counts, and nobody in the kitchen has to wait for the rest.
 */
export const answerOrEffect = (
  answer$: Observable<Action>,
  effect$: Observable<unknown>,
  succeed: () => ObservableInput<Action>,
): Observable<Action> => race(answer$, concat(effect$, NEVER).pipe(take(1), mergeMap(succeed)));

/**
 * Lets the order take commands again once its stored record shows what the last one brought about: until then it would
 * offer the same one once more. The next records may still be from before the command, so that another one is asked for;
 * that one counts, whatever it says. Until it is there, the order is owed.
 */
export const freeOnceShown = (
  action$: Observable<Action>,
  state$: StateObservable<RootState>,
  orderId: string,
  isShown: (order: OrderInfo) => boolean,
): Observable<Action> => {
  const stored = selectOrderById(state$.value, orderId);
  if (!stored || isShown(stored)) return from(releaseOrder(orderId));
  const { provider_id, order_id } = stored;
  const askAgain = fetchOrdersAsyncAction.request({ ordersPerProvider: [{ provider_id, order_ids: [order_id] }] });
  return awaitFetchedOrder(action$, state$, orderId).pipe(
    map((order, index) => isShown(order) || (index > 0 && !selectOwedOrders(state$.value)[order.order_id])),
    takeWhile((isOver) => !isOver, true),
    mergeMap((isOver, index) => {
      if (isOver) return releaseOrder(orderId);
      return index === 0 ? [askAgain] : [];
    }),
    takeUntil(getNewerCommands(action$, orderId)),
  );
};
