import type { Action } from '@reduxjs/toolkit';
import {
  concat,
  EMPTY,
  filter,
  map,
  mergeMap,
  type Observable,
  of,
  startWith,
  take,
  takeUntil,
  withLatestFrom,
} from 'rxjs';
import type { PollingOrder } from '@/api/contract/records/polling';
import { actionFilter } from '@/foundation/effects/operators';
import { hasReachedState } from '@/orderEngine/commands/hasReachedState';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import {
  announcePollingResponse,
  fetchOrderAndSetOptimisticState,
  fetchOrdersAsyncAction,
  logOrderETAAction,
  removeOptimisticOrdersState,
  removeOrdersFromPendingActionsAction,
  setOrderStateTransitionWithError,
  setPendingOrderTransitionRequestFinished,
} from '../../actions';
import {
  selectIsOrderTransitionRequestInPendingState,
  selectOptimisticOrderState,
  selectOrderById,
  selectOrderIdApiByOrderId,
} from '../../selectors';
import { type AnnouncePollingResponse, checkIsVirtualOrder, isOrderFailedReason } from '../../types';
import { getNewerCommands } from '../getNewerCommands';
import { untilStoreCleanup } from '../untilStoreCleanup';

/** So many polling answers a command has for showing its effect. */
export const ANSWERS = 3;

type Follow = ReturnType<typeof fetchOrderAndSetOptimisticState>['payload'];

const getEtaBefore = ({ metadata }: Follow) => {
  const etaMinutes = metadata?.beforeStateChangeETAMinutes;
  if (!etaMinutes) return null;
  const delayDiff = metadata.beforeStateChangeDelayDiff || undefined;
  return { etaMinutes, state: metadata.beforeStateChangeState ?? null, delayDiff };
};

/**
 * True when the polled order shows the command's effect, has moved on since, or failed. The groups of a dine-in order
 * share one polled state, so that its version has to tell.
 */
const isSettled = (request: Follow, polled: PollingOrder, state: RootState, isLastAnswer: boolean) => {
  if (isOrderFailedReason(polled.provider_state)) return true;
  // Nothing is assumed of an order before it was fetched. In the end, what the command was meant to reach has to do.
  const assumed = selectOptimisticOrderState(state, request.orderId);
  const expected = assumed ?? (isLastAnswer ? request.fallbackOptimisticState : undefined);
  if (expected && hasReachedState(polled.provider_state, expected)) return true;
  const { versionBeforeCommand } = request;
  const order = selectOrderById(state, request.orderId);
  return (
    !!order && checkIsVirtualOrder(order) && !!versionBeforeCommand && (polled.version ?? 0) > versionBeforeCommand
  );
};

const giveUp = ({ provider_id, order_id }: PollingOrder, orderId: string): Action[] => [
  setOrderStateTransitionWithError({ orderId, isErrorVisible: true }),
  fetchOrdersAsyncAction.request({ ordersPerProvider: [{ provider_id, order_ids: [order_id] }] }),
];

/** Each command that succeeded is watched on its own until the polls agree, or no longer list the order. */
export const confirmOrderStateChangeEpic: AppEpic = (action$, state$, { appLog }) => {
  /** The polled order, if it does not show the command's effect yet. */
  const findUnsettled = (request: Follow, { current }: AnnouncePollingResponse, isLastAnswer: boolean) => {
    const state = state$.value;
    const polled = current.map[selectOrderIdApiByOrderId(state, request.orderId) ?? 0];
    return polled && !isSettled(request, polled, state, isLastAnswer) ? polled : undefined;
  };

  /** The order takes commands again, but not before the request for its new record has ended. */
  const freeOrder = (orderId: string): Observable<Action> => {
    const free = removeOrdersFromPendingActionsAction([orderId]);
    if (!selectIsOrderTransitionRequestInPendingState(state$.value, orderId)) return of(free);
    return action$.pipe(
      actionFilter(setPendingOrderTransitionRequestFinished),
      filter(({ payload }) => payload === orderId),
      take(1),
      map(() => free),
      takeUntil(getNewerCommands(action$, orderId)),
    );
  };

  const end = (request: Follow, unsettled?: PollingOrder): Action[] => {
    const { orderId } = request;
    if (unsettled) {
      const assumed = selectOptimisticOrderState(state$.value, orderId);
      appLog.orderStatusUpdateError(orderId, assumed, unsettled.provider_state);
    }
    return [
      ...(unsettled ? giveUp(unsettled, orderId) : []),
      removeOptimisticOrdersState([orderId]),
      logOrderETAAction({ orderId, beforeStateChangeETA: unsettled ? null : getEtaBefore(request) }),
    ];
  };

  const watch = (request: Follow) => {
    // A newer command has a watch of its own, which frees the order in its time.
    const isOutdated$ = getNewerCommands(action$, request.orderId).pipe(
      map(() => true),
      startWith(false),
    );
    return action$.pipe(
      actionFilter(announcePollingResponse),
      map(({ payload }, index) => {
        const isLastAnswer = index === ANSWERS - 1;
        const unsettled = findUnsettled(request, payload, isLastAnswer);
        return { unsettled, isOver: isLastAnswer || !unsettled };
      }),
      withLatestFrom(isOutdated$),
      filter(([{ isOver }]) => isOver),
      take(1),
      mergeMap(([{ unsettled }, isOutdated]) =>
        concat(end(request, unsettled), isOutdated ? EMPTY : freeOrder(request.orderId)),
      ),
      untilStoreCleanup(action$),
    );
  };

  return action$.pipe(
    actionFilter(fetchOrderAndSetOptimisticState),
    mergeMap(({ payload }) => {
      if (!payload.isForMockTransition) return watch(payload);
      return [removeOptimisticOrdersState([payload.orderId]), removeOrdersFromPendingActionsAction([payload.orderId])];
    }),
  );
};
