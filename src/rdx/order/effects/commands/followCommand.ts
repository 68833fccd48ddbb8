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
import { isNoOpStateTransitionError, type News, type Progress, type Step, type Story, tell } from './commandStory';

/** The order takes commands again, and its buttons no longer wait. */
export const releaseOrder = (orderId: OrderId): Action[] => [
  setPendingOrderTransitionRequestFinished(orderId),
  removeOrdersFromPendingActionsAction([orderId]),
];

export const askForOrder = (
  { order_id, provider_id }: OrderInfo,
  options: Omit<Parameters<typeof fetchOrdersAsyncAction.request>[0], 'ordersPerProvider'> = {},
) => fetchOrdersAsyncAction.request({ ordersPerProvider: [{ provider_id, order_ids: [order_id] }], ...options });

/** Something in front of the platform answered in its place. */
const isGatewayError = (error: unknown) => HttpErrorUtils.isInstanceOf(error, HttpStatusError);

/**
 * Tells staff that a command failed. The error counts for as long as the order stays in the state in which the command was
 * given. What staff had to enter is not kept for another try.
 */
export const showCommandError = (
  stateWhenGiven: RootState,
  orderId: string,
  command: OrderCommand,
  error: unknown,
): Action[] => [
  setOrderStateTransitionWithError({
    orderId,
    isErrorVisible: true,
    failedOrderCommand: guardIsOrderCommand(command) ? command : undefined,
    orderState: selectOrderState(stateWhenGiven, orderId),
    pollingOrderState: selectPollingOrderByFullOrderId(stateWhenGiven, orderId)?.provider_state,
  }),
  ...(isGatewayError(error) ? [updatePlatformStatusAsyncAction.request()] : []),
];

const asksPlatform = (command: OrderCommand) =>
  checkOrderCommandHasLoadingIndicator(command) && !command.payload.is_mock_scheduled_order_state_transition;

/** Whatever staff, or the app, ask the platform to do with an order from now on. */
export const getNewerCommands = (action$: Observable<Action>, orderId: OrderId) =>
  action$.pipe(
    actionFilter(runOrderCommandAction),
    filter(({ payload }) => payload.payload.order_id === orderId && asksPlatform(payload)),
  );

export interface Followed {
  order: OrderInfo;
  /** The story as far as it is known before the platform is asked. */
  story: Story;
  /** For the log: what the command turned into. */
  actionType: string;
  /** Others take the same step, and may well be first. */
  isOftenNeedless?: boolean;
  send(): Promise<object>;
  readRecord(order: OrderInfo): Progress | undefined;
  isSameWish(command: OrderCommand): boolean;
  /** What a step means for this command, beside what it means for all. */
  steps: Partial<Record<Step, (story: Story) => Action[]>>;
}

/** Sends a command, feeds its story with all that happens to the order, and takes each step that follows. */
export const followCommand = (followed: Followed, ...[action$, state$, { appLog }]: Parameters<AppEpic>) => {
  const { order, story, steps } = followed;
  const { full_order_id: orderId, order_id } = order;

  let answeredAt = Number.POSITIVE_INFINITY;
  const answer$ = defer(() => followed.send()).pipe(
    map((reply): News => ({ reply })),
    catchError((error: unknown) => {
      const isNeedless = isNoOpStateTransitionError(error);
      if (!isNeedless || !followed.isOftenNeedless) {
        const note = isNeedless ? 'DuplicateStateTransitionError' : 'OrderCommandError';
        appLog.apiError(error, note, { actionType: followed.actionType, orderId: order_id });
      }
      return of<News>({ error });
    }),
    tap(() => {
      answeredAt = performance.now();
    }),
  );

  const record$ = action$.pipe(
    actionFilter(fetchOrdersAsyncAction.success),
    mergeMap(({ payload }): News[] => {
      const fetched = payload.ordersMap[orderId];
      const record = fetched && followed.readRecord(fetched);
      const { askedAt = 0 } = payload;
      return record ? [{ record, isRecordSure: askedAt > answeredAt + LONGEST_LAG_MS }] : [];
    }),
  );

  const versionBefore = selectPollingOrderById(state$.value, order_id)?.version ?? 0;
  const readPolled = () => {
    const polled = selectPollingOrderById(state$.value, order_id);
    // A dismissed group of a table leaves by itself.
    if (!polled || selectDismissedOrderIds(state$.value).includes(orderId)) return 'gone';
    // These groups share one polled state, so that its version has to tell.
    if (guardIsDineInOrder(order) && (polled.version ?? 0) > versionBefore) return story.target;
    return getPolledState(polled);
  };
  const polled$ = action$.pipe(
    actionFilter(updatePollingMapFromAnnouncePollingResponse),
    map((): News => ({ polled: readPolled() })),
  );

  const command$ = getNewerCommands(action$, orderId).pipe(
    map(({ payload }): News => ({ newerCommand: followed.isSameWish(payload) ? 'same' : 'other' })),
  );

  /** The marks on an order belong to its newest command. */
  const setMarks = (step: Step, { newerCommand }: Story): Action[] => {
    if (newerCommand) return [];
    if (step === 'wakeButtons') return [setPendingOrderTransitionRequestFinished(orderId)];
    return step === 'complain' || step === 'leave' || step === 'free' ? releaseOrder(orderId) : [];
  };

  const take = (step: Step, known: Story): Action[] => [
    ...setMarks(step, known),
    ...(step === 'askAgain' ? [askForOrder(order)] : []),
    ...(steps[step]?.(known) ?? []),
    // The order's place on the list goes by its state, and by its time, which the polls tell later.
    ...(step === 'wakeButtons' || step === 'free' ? [sortOrdersAction({})] : []),
  ];

  return merge(record$, polled$, command$, answer$).pipe(
    scan(tell, story),
    mergeMap((known) => known.steps.map((step) => ({ step, known }))),
    takeWhile(({ step }) => step !== 'leave' && step !== 'free', true),
    mergeMap(({ step, known }) => take(step, known)),
  );
};
