import type { Action } from '@reduxjs/toolkit';
import {
  catchError,
  concat,
  defer,
  EMPTY,
  filter,
  from,
  map,
  merge,
  mergeMap,
  type Observable,
  take,
  takeUntil,
  timer,
} from 'rxjs';
import { Messages } from '@/diagnostics/appLog/Messages';
import { logger } from '@/foundation/logger';
import type { AppEpic } from '@/rdx/AppEpic';
import { selectOrderFlowSettingsByProviderId, selectShardingKeyId } from '@/rdx/provider/selectors';
import type { AppServices } from '@/services/AppServices';
import { acceptOrderAction, fetchOrdersAsyncAction, startOrderPreparationAction } from '../../actions';
import { selectOrderState } from '../../selectors';
import type { OrderCommand } from '../../types';
import { getCommandActions } from './commandActions';
import { isNoOpStateTransitionError } from './commandErrors';
import { getCommandFailureActions, getCommandSuccessActions, releaseOrder, type SentCommand } from './commandOutcomes';
import { findOrderRequest, type OrderRequestReply } from './orderRequests';
import { answerOrEffect, awaitFetchedOrder, getNewerCommands, hasReachedState } from './watchOrder';

type Tools = Parameters<AppEpic>;

/** Long enough for a short fault to pass, and short beside the minutes that an order waits. */
const PAUSE_BEFORE_NEXT_TRY_MS = 10_000;

const send = ({ request, order, state }: SentCommand, { apiClient, featureFlags }: AppServices) => {
  const moment = { order, cityId: selectShardingKeyId(state), flags: featureFlags.getFlags() };
  const reply = request.send(apiClient.deliveryProviderClient.deliveryProviderApp, moment);
  const { order_id: orderId, provider_id: providerId } = order;
  logger.info(Messages.orderRequestSent, { orderId, providerId, orderState: request.getTarget(order) }, 'appLog');
  return reply;
};

/** The first record that shows what the command was to bring about. */
const awaitEffect = ({ order, request }: SentCommand, [action$, state$]: Tools) =>
  awaitFetchedOrder(action$, state$, request.orderId).pipe(
    filter(({ state }) => hasReachedState(state, request.getTarget(order))),
    take(1),
  );

const succeedWithoutReply = (sent: SentCommand, [, , { appLog }]: Tools) => [
  ...getCommandSuccessActions(sent, appLog),
  ...releaseOrder(sent.request.orderId),
];

const isSameWish = ({ order, request }: SentCommand, command: OrderCommand) =>
  getCommandActions(command).some((action) => findOrderRequest(action)?.getTarget(order) === request.getTarget(order));

/**
 * The polls may show the effect of a command that failed: its answer was lost, or that of an earlier try. Then it has
 * succeeded after all, unless staff try the same again, which has a follower of its own.
 */
const followFailedCommand = (sent: SentCommand, tools: Tools) =>
  awaitEffect(sent, tools).pipe(
    takeUntil(
      getNewerCommands(tools[0], sent.request.orderId).pipe(filter(({ payload }) => isSameWish(sent, payload))),
    ),
    // Staff have gone on with something else by now.
    mergeMap(() => getCommandSuccessActions({ ...sent, followUp: undefined }, tools[2].appLog)),
  );

/** Nobody may be there to see that the app failed at its own task: the order is fetched, and so announced, once more. */
const repeatAutomaticCommand = ({ command, order }: SentCommand, [action$, state$]: Tools) => {
  const { automatic_commands, full_order_id, order_id, provider_id } = order;
  if (!automatic_commands?.some(({ type }) => type === command.type)) return EMPTY;
  return timer(PAUSE_BEFORE_NEXT_TRY_MS).pipe(
    filter(() => selectOrderState(state$.value, full_order_id) === order.state),
    map(() =>
      fetchOrdersAsyncAction.request({
        ordersPerProvider: [{ provider_id, order_ids: [order_id] }],
        shouldIgnoreNewStateCheckOnSuccess: true,
      }),
    ),
    takeUntil(getNewerCommands(action$, full_order_id)),
  );
};

/** The app takes this step by itself at that provider, and so may well come second. */
const isKnownAutomaticStep = ({ action, order, state }: SentCommand) => {
  const settings = selectOrderFlowSettingsByProviderId(state, order.provider_id);
  const isByApp = (from: 'waiting_confirmation' | 'waiting_preparing_confirmation') =>
    settings?.[from]?.condition_type === 'by_app_after_notification';
  return (
    (acceptOrderAction.match(action) && isByApp('waiting_confirmation')) ||
    (startOrderPreparationAction.match(action) && isByApp('waiting_preparing_confirmation'))
  );
};

const settleError = (error: unknown, sent: SentCommand, tools: Tools): Observable<Action> => {
  const { appLog } = tools[2];
  const { action, command, order, request, state } = sent;
  const details = { actionType: action.type, orderId: order.order_id };
  if (isNoOpStateTransitionError(error)) {
    if (!isKnownAutomaticStep(sent)) appLog.apiError(error, 'DuplicateStateTransitionError', details);
    return from(getCommandSuccessActions(sent, appLog));
  }
  appLog.apiError(error, 'OrderCommandError', details);
  return concat(
    getCommandFailureActions(state, request.orderId, command, error),
    merge(followFailedCommand(sent, tools), repeatAutomaticCommand(sent, tools)),
  );
};

/** Asks the platform for what a command is about, and ends in what the platform then believes. */
export const sendOrderCommand = (sent: SentCommand, ...tools: Tools): Observable<Action> => {
  const answer$ = defer(() => send(sent, tools[2])).pipe(
    mergeMap((reply: OrderRequestReply) => getCommandSuccessActions(sent, tools[2].appLog, reply)),
    catchError((error) => settleError(error, sent, tools)),
  );
  return answerOrEffect(answer$, awaitEffect(sent, tools), () => succeedWithoutReply(sent, tools));
};
