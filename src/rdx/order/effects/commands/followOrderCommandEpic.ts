import type { Action } from '@reduxjs/toolkit';
import {
  catchError,
  concat,
  defaultIfEmpty,
  defer,
  EMPTY,
  filter,
  map,
  merge,
  mergeMap,
  type Observable,
  of,
  skip,
  startWith,
  take,
  takeUntil,
  withLatestFrom,
} from 'rxjs';
import { ClientOrderState, type ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { PollingOrder } from '@/api/contract/records/polling';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import { convertOrderInfoFromAPIToOrderInfo } from '@/orderEngine/convertOrderInfoFromAPIToOrderInfo';
import { fetchAndMapOrdersByIds } from '@/orderEngine/fetchAndMapOrdersByIds';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import {
  announcePollingResponse,
  fetchOrderAndSetOptimisticState,
  fetchOrdersAsyncAction,
  logOrderETAAction,
  removeOptimisticOrdersState,
  runOrderCommandAction,
  setOptimisticOrderState,
  setOrderStateTransitionWithError,
  setPendingOrderTransitionRequestFinished,
} from '../../actions';
import {
  selectOptimisticOrderState,
  selectOrderById,
  selectOrderIdApiByOrderId,
  selectOrdersMap,
} from '../../selectors';
import {
  type AnnouncePollingResponse,
  checkIsVirtualOrder,
  isOrderFailedReason,
  type MappedOrderInfo,
  type OrderInfo,
} from '../../types';
import { releaseOrder } from './commandOutcomes';
import { answerOrEffect, awaitFetchedOrder, freeOnceShown, getNewerCommands, hasReachedState } from './watchOrder';

/** So many polling answers a command has for showing its effect. */
const ANSWERS = 3;

type Follow = ReturnType<typeof fetchOrderAndSetOptimisticState>['payload'];
type FetchedOrders = Record<string, MappedOrderInfo>;
type Tools = Parameters<AppEpic>;

const getOrdersPerProvider = ({ provider_id, order_id }: Pick<OrderInfo, 'provider_id' | 'order_id'>) => [
  { provider_id, order_ids: [order_id] },
];

/** A failed order has moved on as well. */
const showsEffect = ({ state }: MappedOrderInfo, target: ExtendedProviderOrderState) =>
  hasReachedState(state, target) || isOrderFailedReason(state);

// First, the order as the platform has it now.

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
  return [fetchOrdersAsyncAction.success({ ordersMap })];
};

/** Gets the order's new record; then follows whatever was to come after the success. */
const fetchOrder = (request: Follow, asked: OrderInfo, ...[action$, state$, services]: Tools): Observable<Action> => {
  const { orderId, fallbackOptimisticState, onSuccessActions = [], isForMockTransition } = request;
  const ordersPerProvider = getOrdersPerProvider(asked);
  const nextCommand = request.onSuccessCommand ? [runOrderCommandAction(request.onSuccessCommand)] : [];

  /** Without a new record, the buttons go on waiting: they still say what the platform has done already. */
  const assume = (order?: MappedOrderInfo): Action[] => {
    const state = order?.initial_order_details.provider_state_for_app ?? fallbackOptimisticState;
    const assumed = setOptimisticOrderState({ orderId, state });
    return order ? [assumed, setPendingOrderTransitionRequestFinished(orderId)] : [assumed];
  };

  const answer$ = defer(() =>
    fetchAndMapOrdersByIds(ordersPerProvider, state$, services, { isOSMMapperRerunRequest: isForMockTransition }),
  ).pipe(
    mergeMap((fetched) => [
      ...assume(fetched[orderId]),
      ...store(asked, raiseVersion(fetched, request), state$.value),
      ...nextCommand,
      ...onSuccessActions,
    ]),
    catchError((error) => {
      logger.error('Failed to fetch order.', error, 'xhrRes');
      const failure = fetchOrdersAsyncAction.failure({ error, ordersPerProvider });
      // The next polls ask for the order again: an accepted one must not go without its receipt. If they do not bring it
      // either, what the app knows of it has to do.
      const late$ = awaitFetchedOrder(action$, state$, orderId).pipe(
        take(1),
        takeUntil(action$.pipe(actionFilter(announcePollingResponse), skip(ANSWERS))),
        defaultIfEmpty(asked),
        mergeMap(() => (selectOrderById(state$.value, orderId) ? onSuccessActions : [])),
      );
      return concat(of(failure, ...assume(), ...nextCommand), late$);
    }),
  );
  const shown$ = awaitFetchedOrder(action$, state$, orderId).pipe(
    filter((order) => showsEffect(order, fallbackOptimisticState)),
  );
  return answerOrEffect(answer$, shown$, () => [
    ...assume(selectOrderById(state$.value, orderId)),
    ...nextCommand,
    ...onSuccessActions,
  ]);
};

// Meanwhile, the polls have to agree.

const getEtaBefore = ({ metadata }: Follow) => {
  const etaMinutes = metadata?.beforeStateChangeETAMinutes;
  if (!etaMinutes) return null;
  const delayDiff = metadata.beforeStateChangeDelayDiff || undefined;
  return { etaMinutes, state: metadata.beforeStateChangeState ?? null, delayDiff };
};

/** To the platform, a provider's part ends with the pick-up; that its own driver has delivered shows elsewhere. */
const getPolledState = ({ order_state, provider_state }: PollingOrder): ExtendedProviderOrderState | undefined =>
  order_state === ClientOrderState.DELIVERED ? 'delivered' : provider_state;

/**
 * True when the polled order shows the command's effect, has moved on since, or failed. The groups of a dine-in order
 * share one polled state, so that its version has to tell.
 */
const isSettled = (request: Follow, polled: PollingOrder, state: RootState, isLastAnswer: boolean) => {
  if (isOrderFailedReason(polled.provider_state)) return true;
  // Nothing is assumed of an order before it was fetched. In the end, what the command was meant to reach has to do.
  const assumed = selectOptimisticOrderState(state, request.orderId);
  const expected = assumed ?? (isLastAnswer ? request.fallbackOptimisticState : undefined);
  if (expected && hasReachedState(getPolledState(polled), expected)) return true;
  const { versionBeforeCommand } = request;
  const order = selectOrderById(state, request.orderId);
  if (!order || !checkIsVirtualOrder(order) || !versionBeforeCommand) return false;
  return (polled.version ?? 0) > versionBeforeCommand;
};

/** Watches the command on its own until the polls agree, or no longer list the order; then the order is free. */
const awaitAgreement = (request: Follow, ...[action$, state$, { appLog }]: Tools): Observable<Action> => {
  const { orderId } = request;

  /** The polled order, if it does not show the command's effect yet. */
  const findUnsettled = ({ current }: AnnouncePollingResponse, isLastAnswer: boolean) => {
    const state = state$.value;
    const polled = current.map[selectOrderIdApiByOrderId(state, orderId) ?? 0];
    return polled && !isSettled(request, polled, state, isLastAnswer) ? polled : undefined;
  };

  const giveUp = (polled: PollingOrder): Action[] => {
    appLog.orderStatusUpdateError(orderId, selectOptimisticOrderState(state$.value, orderId), polled.provider_state);
    return [
      setOrderStateTransitionWithError({ orderId, isErrorVisible: true }),
      fetchOrdersAsyncAction.request({ ordersPerProvider: getOrdersPerProvider(polled) }),
    ];
  };

  const end = (unsettled?: PollingOrder): Action[] => [
    ...(unsettled ? giveUp(unsettled) : []),
    removeOptimisticOrdersState([orderId]),
    logOrderETAAction({ orderId, beforeStateChangeETA: unsettled ? null : getEtaBefore(request) }),
  ];

  /** What the polls refute did not happen: the order offers the command again, with good reason. */
  const freeOrder = (unsettled?: PollingOrder) => {
    const expected = selectOptimisticOrderState(state$.value, orderId) ?? request.fallbackOptimisticState;
    return freeOnceShown(action$, state$, orderId, (order) => !!unsettled || showsEffect(order, expected));
  };

  // A newer command has a watch of its own, which frees the order in its time.
  const isOutdated$ = getNewerCommands(action$, orderId).pipe(
    map(() => true),
    startWith(false),
  );
  return action$.pipe(
    actionFilter(announcePollingResponse),
    map(({ payload }, index) => {
      const isLastAnswer = index === ANSWERS - 1;
      const unsettled = findUnsettled(payload, isLastAnswer);
      return { unsettled, isOver: isLastAnswer || !unsettled };
    }),
    withLatestFrom(isOutdated$),
    filter(([{ isOver }]) => isOver),
    take(1),
    mergeMap(([{ unsettled }, isOutdated]) => concat(end(unsettled), isOutdated ? EMPTY : freeOrder(unsettled))),
  );
};

/** After a command that the platform took: fetches the order, waits until the polls agree, and frees it. */
export const followOrderCommandEpic: AppEpic = (...tools) => {
  const [action$, state$] = tools;

  const follow = (request: Follow) => {
    const { orderId, onSuccessCommand } = request;
    const asked = selectOrderById(state$.value, orderId);
    // Finished and gone before the command was answered.
    if (!asked)
      return of(...releaseOrder(orderId), ...(onSuccessCommand ? [runOrderCommandAction(onSuccessCommand)] : []));
    const agreement$ = request.isForMockTransition
      ? of(removeOptimisticOrdersState([orderId]), ...releaseOrder(orderId))
      : awaitAgreement(request, ...tools);
    return merge(agreement$, fetchOrder(request, asked, ...tools));
  };

  return action$.pipe(
    actionFilter(fetchOrderAndSetOptimisticState),
    mergeMap(({ payload }) => follow(payload).pipe(untilStoreCleanup(action$))),
  );
};
