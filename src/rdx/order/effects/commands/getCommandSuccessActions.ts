import type { Action } from '@reduxjs/toolkit';
import type { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { onAcceptedOrderActions } from '@/orderEngine/commands/onAcceptedOrderActions';
import { onFinishPreparationActions } from '@/orderEngine/commands/onFinishPreparationActions';
import type { OrderRequestReply } from '@/orderEngine/commands/orderRequests';
import type { RootState } from '@/rdx/allReducers';
import {
  acceptOrderAction,
  fetchOrderAndSetOptimisticState,
  finishOrderPreparationAction,
  hideOrderStateTransitionError,
} from '../../actions';
import {
  selectExpectedTimeWhenPreparationIsReadyInSeconds,
  selectOrderETAToRender,
  selectTotalPreparationDurationSeconds,
} from '../../selectors';
import type { SentCommand } from './sendOrderCommand';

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
  now: RootState,
  appLog: AppLogService,
  reply?: OrderRequestReply,
) => {
  if (acceptOrderAction.match(action)) {
    const agreed = action.payload.delayTimeInSeconds ?? selectTotalPreparationDurationSeconds(state, orderId);
    return onAcceptedOrderActions(now, orderId, agreed);
  }
  const isFinished = finishOrderPreparationAction.match(action) && reply;
  return isFinished ? onFinishPreparationActions(state, reply, appLog, orderId) : [];
};

/** The order is fetched anew; only then follows what was attached to the command. */
export const getCommandSuccessActions = (
  sent: SentCommand,
  now: RootState,
  appLog: AppLogService,
  reply?: OrderRequestReply,
) => {
  const { action, followUp, order, request } = sent;
  const onSuccessActions = getFurtherActions(sent, now, appLog, reply);
  // The feedback on the cooking time stands on the order's details, which therefore stay open.
  const staysOpen = finishOrderPreparationAction.match(action) && onSuccessActions.length > 0;
  const { orderId } = request;
  return [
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
