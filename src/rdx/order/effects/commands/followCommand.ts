import type { Action } from '@reduxjs/toolkit';
import { catchError, defer, filter, map, merge, mergeMap, type Observable, of, scan, takeWhile, tap } from 'rxjs';
import { HttpErrorUtils, HttpStatusError } from '@/api/http/errors';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { updatePlatformStatusAsyncAction } from '@/rdx/platformStatus/slice';
import {
  fetchOrdersAsyncAction,
  removeOrdersFromPendingActionsAction,
  runOrderCommandAction,
  setOrderStateTransitionWithError,
  setPendingOrderTransitionRequestFinished,
  sortOrdersAction,
  updatePollingMapFromAnnouncePollingResponse,
} from '../../actions';
import {
  selectDismissedOrderIds,
  selectOrderState,
  selectPollingOrderByFullOrderId,
  selectPollingOrderById,
} from '../../selectors';
import {
  checkOrderCommandHasLoadingIndicator,
  getPolledState,
  guardIsDineInOrder,
  guardIsOrderCommand,
  type OrderCommand,
  type OrderId,
  type OrderInfo,
} from '../../types';
import { LONGEST_LAG_MS } from '../fetchRequestEpics';
import {
  type CommandEvent,
  type CommandState,
  type CommandStep,
  isNoOpStateTransitionError,
  type Progress,
  reduceCommandState,
} from './commandReducer';

/** The order accepts commands again, and its buttons are enabled. */
export const clearPendingState = (orderId: OrderId): Action[] => [
  setPendingOrderTransitionRequestFinished(orderId),
  removeOrdersFromPendingActionsAction([orderId]),
];

export const refetchOrder = (
  { order_id, provider_id }: OrderInfo,
  options: Omit<Parameters<typeof fetchOrdersAsyncAction.request>[0], 'ordersPerProvider'> = {},
) => fetchOrdersAsyncAction.request({ ordersPerProvider: [{ provider_id, order_ids: [order_id] }], ...options });

/** The response came from a gateway in front of the platform. */
const isGatewayError = (error: unknown) => HttpErrorUtils.isInstanceOf(error, HttpStatusError);

/**
 * Shows staff that a command failed. Until the order changes its state, its card offers to retry the command, unless staff
 * had to enter something for it.
 */
export const showCommandError = (
  stateBefore: RootState,
  orderId: string,
  command: OrderCommand,
  error: unknown,
): Action[] => [
  setOrderStateTransitionWithError({
    orderId,
    isErrorVisible: true,
    failedOrderCommand: guardIsOrderCommand(command) ? command : undefined,
    orderState: selectOrderState(stateBefore, orderId),
    pollingOrderState: selectPollingOrderByFullOrderId(stateBefore, orderId)?.provider_state,
  }),
  ...(isGatewayError(error) ? [updatePlatformStatusAsyncAction.request()] : []),
];

const isSentToPlatform = (command: OrderCommand) =>
  checkOrderCommandHasLoadingIndicator(command) && !command.payload.is_mock_scheduled_order_state_transition;

/** All further commands for the order that are sent to the platform, by staff or by the app. */
export const getNewerCommands = (action$: Observable<Action>, orderId: OrderId) =>
  action$.pipe(
    actionFilter(runOrderCommandAction),
    filter(({ payload }) => payload.payload.order_id === orderId && isSentToPlatform(payload)),
  );

export interface FollowedCommand {
  order: OrderInfo;
  initialState: CommandState;
  /** For the log: the action that the command became. */
  actionType: string;
  /** The platform often takes the same step first. Its error then needs no entry in the log. */
  isOftenNoOp?: boolean;
  send(): Promise<object>;
  /** Reads from a fetched order how far the command has got. */
  getProgress(order: OrderInfo): Progress | undefined;
  /** Whether another command for the order leads to the same state. */
  hasSameTarget(command: OrderCommand): boolean;
  /** What this command does at each step, in addition to what all commands do. */
  steps: Partial<Record<CommandStep, (state: CommandState) => Action[]>>;
}

/**
 * Sends a command to the platform and watches what happens to its order, until the outcome is certain. `commandReducer.ts`
 * decides which steps to take; here they are turned into actions.
 */
export const followCommand = (command: FollowedCommand, ...[action$, state$, { appLog }]: Parameters<AppEpic>) => {
  const { initialState, order, steps } = command;
  const { full_order_id: orderId, order_id } = order;

  let respondedAt = Number.POSITIVE_INFINITY;
  const response$ = defer(() => command.send()).pipe(
    map((reply): CommandEvent => ({ reply })),
    catchError((error: unknown) => {
      const isNoOp = isNoOpStateTransitionError(error);
      if (!isNoOp || !command.isOftenNoOp) {
        const note = isNoOp ? 'DuplicateStateTransitionError' : 'OrderCommandError';
        appLog.apiError(error, note, { actionType: command.actionType, orderId: order_id });
      }
      return of<CommandEvent>({ error });
    }),
    tap(() => {
      respondedAt = performance.now();
    }),
  );

  const record$ = action$.pipe(
    actionFilter(fetchOrdersAsyncAction.success),
    mergeMap(({ payload }): CommandEvent[] => {
      const fetched = payload.ordersMap[orderId];
      const record = fetched && command.getProgress(fetched);
      const { requestedAt = 0 } = payload;
      return record ? [{ record, isRecordCurrent: requestedAt > respondedAt + LONGEST_LAG_MS }] : [];
    }),
  );

  const versionBefore = selectPollingOrderById(state$.value, order_id)?.version ?? 0;
  const readPolled = () => {
    const polled = selectPollingOrderById(state$.value, order_id);
    // The polls go on listing the table of a dismissed group.
    if (!polled || selectDismissedOrderIds(state$.value).includes(orderId)) return 'gone';
    // The groups of a table share one polled state, so a new version has to do as the sign that this group has changed.
    if (guardIsDineInOrder(order) && (polled.version ?? 0) > versionBefore) return initialState.target;
    return getPolledState(polled);
  };
  const polled$ = action$.pipe(
    actionFilter(updatePollingMapFromAnnouncePollingResponse),
    map((): CommandEvent => ({ polled: readPolled() })),
  );

  const newerCommand$ = getNewerCommands(action$, orderId).pipe(
    map(({ payload }): CommandEvent => ({ newerCommand: command.hasSameTarget(payload) ? 'same' : 'other' })),
  );

  /** Only the newest command of an order may change whether the order is pending. */
  const updatePending = (step: CommandStep, { newerCommand }: CommandState): Action[] => {
    if (newerCommand) return [];
    if (step === 'enableButtons') return [setPendingOrderTransitionRequestFinished(orderId)];
    return step === 'showFailure' || step === 'abandon' || step === 'finish' ? clearPendingState(orderId) : [];
  };

  const takeStep = (step: CommandStep, state: CommandState): Action[] => [
    ...updatePending(step, state),
    // After a failure, because the order may have been cancelled, or only the response got lost. Polls show that seconds later.
    ...(step === 'refetch' || step === 'showFailure' ? [refetchOrder(order)] : []),
    ...(steps[step]?.(state) ?? []),
    // Sorted twice: the list depends on the order's state, and on its remaining time, which only the polls contain.
    ...(step === 'enableButtons' || step === 'finish' ? [sortOrdersAction({})] : []),
  ];

  return merge(record$, polled$, newerCommand$, response$).pipe(
    scan(reduceCommandState, initialState),
    mergeMap((state) => state.steps.map((step) => ({ step, state }))),
    takeWhile(({ step }) => step !== 'abandon' && step !== 'finish', true),
    mergeMap(({ step, state }) => takeStep(step, state)),
  );
};
