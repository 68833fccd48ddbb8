import type { Action } from '@reduxjs/toolkit';
import type { AppLogService } from '@/diagnostics/appLog/AppLogService';
import type { RootState } from '@/rdx/allReducers';
import { updatePlatformStatusAsyncAction } from '@/rdx/platformStatus/actions';
import {
  acceptOrderAction,
  announceAcceptedOrder,
  fetchOrderAndSetOptimisticState,
  finishOrderPreparationAction,
  hideOrderStateTransitionError,
  removeOrdersFromPendingActionsAction,
  setClientStoredPreparationDurationAction,
  setOrderStateTransitionWithError,
  setPendingOrderTransitionRequestFinished,
} from '../../actions';
import {
  selectExpectedTimeWhenPreparationIsReadyInSeconds,
  selectOrderETAToRender,
  selectOrderState,
  selectPollingOrderByFullOrderId,
  selectTotalPreparationDurationSeconds,
} from '../../selectors';
import { guardIsOrderCommand, type OrderCommand, type OrderInfo } from '../../types';
import { isGatewayError } from './commandErrors';
import { giveCookingTimeFeedback } from './cookingTimeFeedback';
import type { OrderRequest, OrderRequestReply } from './orderRequests';

// What follows from the platform's answer to a command.

/** A command for the platform, with the state in which it was given: all of it is judged by that one. */
export interface SentCommand {
  command: OrderCommand;
  action: Action;
  request: OrderRequest;
  order: OrderInfo;
  state: RootState;
  followUp?: OrderCommand;
}

/** The order takes commands again, and its buttons no longer wait. */
export const releaseOrder = (orderId: string): Action[] => [
  setPendingOrderTransitionRequestFinished(orderId),
  removeOrdersFromPendingActionsAction([orderId]),
];

/** The time that was shown before an acceptance, to be compared with the one after it. */
const describeEta = ({ action, order, state, request: { orderId } }: SentCommand) => {
  if (!acceptOrderAction.match(action)) return undefined;
  const { delayTimeInSeconds } = action.payload;
  const suggested = selectExpectedTimeWhenPreparationIsReadyInSeconds(state, orderId);
  return {
    beforeStateChangeETAMinutes: selectOrderETAToRender(state, orderId),
    beforeStateChangeState: order.state,
    beforeStateChangeDelayDiff: delayTimeInSeconds === undefined ? 0 : delayTimeInSeconds - suggested,
  };
};

const getFurtherActions = (
  { action, state, request: { orderId } }: SentCommand,
  appLog: AppLogService,
  reply?: OrderRequestReply,
) => {
  if (acceptOrderAction.match(action)) {
    const preparationDuration =
      action.payload.delayTimeInSeconds ?? selectTotalPreparationDurationSeconds(state, orderId);
    return [setClientStoredPreparationDurationAction({ orderId, preparationDuration })];
  }
  const isFinished = finishOrderPreparationAction.match(action) && reply;
  return isFinished ? giveCookingTimeFeedback(state, reply, appLog, orderId) : [];
};

/** The order is fetched anew; only then follows what was attached to the command. */
export const getCommandSuccessActions = (sent: SentCommand, appLog: AppLogService, reply?: OrderRequestReply) => {
  const { action, followUp, order, request } = sent;
  const onSuccessActions = getFurtherActions(sent, appLog, reply);
  // The feedback on the cooking time stands on the order's details, which therefore stay open.
  const staysOpen = finishOrderPreparationAction.match(action) && onSuccessActions.length > 0;
  const { orderId } = request;
  return [
    ...(acceptOrderAction.match(action) ? [announceAcceptedOrder({ orderId })] : []),
    fetchOrderAndSetOptimisticState({
      orderId,
      providerId: order.provider_id,
      fallbackOptimisticState: request.getTarget(order),
      versionBeforeCommand: order.version,
      onSuccessCommand: staysOpen ? undefined : followUp,
      onSuccessActions,
      metadata: describeEta(sent),
    }),
    hideOrderStateTransitionError({ orderId }),
  ] satisfies Action[];
};

/**
 * Frees the order and tells staff that the command failed. The error counts for as long as the order stays in the state
 * in which the command was given. What staff had to enter is not kept for another try.
 */
export const getCommandFailureActions = (
  stateWhenGiven: RootState,
  orderId: string,
  command: OrderCommand,
  error: unknown,
): Action[] => [
  ...releaseOrder(orderId),
  setOrderStateTransitionWithError({
    orderId,
    isErrorVisible: true,
    failedOrderCommand: guardIsOrderCommand(command) ? command : undefined,
    orderState: selectOrderState(stateWhenGiven, orderId),
    pollingOrderState: selectPollingOrderByFullOrderId(stateWhenGiven, orderId)?.provider_state,
  }),
  ...(isGatewayError(error) ? [updatePlatformStatusAsyncAction.request()] : []),
];
