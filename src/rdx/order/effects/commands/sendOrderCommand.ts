import type { Action } from '@reduxjs/toolkit';
import type { StateObservable } from 'redux-observable';
import { catchError, concat, defer, filter, mergeMap, type Observable, of, take, takeUntil } from 'rxjs';
import { Messages } from '@/diagnostics/appLog/Messages';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import type { RootState } from '@/rdx/allReducers';
import { selectShardingKeyId } from '@/rdx/provider/selectors';
import type { AppServices } from '@/services/AppServices';
import {
  getCommandFailureActions,
  isOutcomeUnknown,
  releaseOrder,
} from '@/services/orderEngine/commands/commandFailure';
import { hasReachedState } from '@/services/orderEngine/commands/hasReachedState';
import { isKnownAutomaticOrderTransitionAction } from '@/services/orderEngine/commands/isKnownAutomaticOrderTransitionAction';
import type { OrderRequest, OrderRequestReply } from '@/services/orderEngine/commands/orderRequests';
import { isNoOpStateTransitionError } from '@/services/orderEngine/stateTransitionErrors';
import { runOrderCommandAction } from '../../actions';
import { selectOrderState } from '../../selectors';
import { checkOrderCommandHasLoadingIndicator, type OrderCommand, type OrderInfo } from '../../types';
import { awaitFetchedOrder } from '../awaitFetchedOrder';
import { getCommandSuccessActions } from './getCommandSuccessActions';

/** A command for the platform, with the state in which it was given: all of it is judged by that one. */
export interface SentCommand {
  command: OrderCommand;
  action: Action;
  request: OrderRequest;
  order: OrderInfo;
  state: RootState;
  followUp?: OrderCommand;
}

type Tools = [action$: Observable<Action>, state$: StateObservable<RootState>, services: AppServices];

const send = ({ request, order, state }: SentCommand, { apiClient, featureFlags }: AppServices) => {
  const moment = { order, cityId: selectShardingKeyId(state), flags: featureFlags.getFlags() };
  const reply = request.send(apiClient.deliveryProviderClient.deliveryProviderApp, moment);
  const { order_id: orderId, provider_id: providerId } = order;
  logger.info(Messages.orderRequestSent, { orderId, providerId, orderState: request.getTarget(order) }, 'appLog');
  return reply;
};

/** The polls may show the effect of a command whose answer was lost. Another command for the order makes this needless. */
const followLostCommand = (sent: SentCommand, [action$, , { appLog }]: Tools) => {
  const { orderId, getTarget } = sent.request;
  const newerCommand$ = action$.pipe(
    actionFilter(runOrderCommandAction),
    filter(({ payload }) => payload.payload.order_id === orderId && checkOrderCommandHasLoadingIndicator(payload)),
  );
  return awaitFetchedOrder(action$, orderId).pipe(
    filter(({ state }) => hasReachedState(state, getTarget(sent.order))),
    take(1),
    takeUntil(newerCommand$),
    // Staff have gone on with something else by now.
    mergeMap(() => getCommandSuccessActions({ ...sent, followUp: undefined }, appLog)),
  );
};

const settleError = (error: unknown, sent: SentCommand, tools: Tools): Observable<Action> => {
  const [, state$, { appLog }] = tools;
  const { action, command, order, request, state } = sent;
  const { orderId } = request;
  const details = { actionType: action.type, orderId: order.order_id };
  const succeed = () => of(...getCommandSuccessActions(sent, appLog), ...releaseOrder(orderId));

  if (isNoOpStateTransitionError(error)) {
    const isExpected = isKnownAutomaticOrderTransitionAction(action, state, order.provider_id);
    if (!isExpected) appLog.apiError(error, 'DuplicateStateTransitionError', details);
    return succeed();
  }
  appLog.apiError(error, 'OrderCommandError', details);
  const failure$ = of(...getCommandFailureActions(state, orderId, command, error));
  if (!isOutcomeUnknown(error)) return failure$;
  const isCarriedOut = hasReachedState(selectOrderState(state$.value, orderId), request.getTarget(order));
  return isCarriedOut ? succeed() : concat(failure$, followLostCommand(sent, tools));
};

/** Asks the platform for what a command is about, and ends in what the platform then believes. */
export const sendOrderCommand = (sent: SentCommand, ...tools: Tools): Observable<Action> =>
  defer(() => send(sent, tools[2])).pipe(
    mergeMap((reply: OrderRequestReply) => getCommandSuccessActions(sent, tools[2].appLog, reply)),
    catchError((error) => settleError(error, sent, tools)),
  );
