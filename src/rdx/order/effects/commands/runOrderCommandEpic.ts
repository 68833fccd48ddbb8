import type { Action } from '@reduxjs/toolkit';
import { catchError, defer, merge, mergeMap, type Observable, of, timer } from 'rxjs';
import { Messages } from '@/diagnostics/appLog/vocabulary';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import {
  acceptOrderAction,
  confirmMockScheduledOrderStartPreparationAction,
  fetchOrderAndSetOptimisticState,
  finishOrderPreparationAction,
  hideOrderStateTransitionError,
  logOrderETAAction,
  removeOptimisticOrdersState,
  runOrderCommandAction,
  setClientStoredPreparationDurationAction,
  setOptimisticOrderState,
  setOrderStateTransitionWithError,
  startOrderPreparationAction,
} from '@/rdx/order/actions';
import {
  selectExpectedTimeWhenPreparationIsReadyInSeconds,
  selectOrderById,
  selectOrderETAToRender,
  selectTotalPreparationDurationSeconds,
} from '@/rdx/order/selectors';
import {
  isAutoAcceptanceOrderFlow,
  isOrderTransitionByApp,
  type OrderCommand,
  type OrderInfo,
} from '@/rdx/order/types';
import { selectAppContentOrientation } from '@/rdx/orientation/slice';
import { selectOrderFlowSettingsByProviderId, selectShardingKeyId } from '@/rdx/provider/selectors';
import { saveNow } from '@/rdx/savedState/savedState';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import type { AppServices } from '@/services/AppServices';
import { getCommandActions } from './commandActions';
import { createCommandState } from './commandReducer';
import { type CommandRequest, findCommandRequest } from './commandRequests';
import { giveCookingTimeFeedback } from './cookingTimeFeedback';
import {
  clearPendingState,
  type FollowedCommand,
  followCommand,
  refetchOrder,
  showCommandError,
} from './followCommand';

/** A command for the platform. */
interface SentCommand {
  command: OrderCommand;
  action: Action;
  request: CommandRequest;
  /** The order and the app's state as they were when the command was given. */
  order: OrderInfo;
  state: RootState;
  /** Returns what follows once the command has succeeded. */
  getNext(): Action[];
}

const send = ({ request, order, state }: SentCommand, { apiClient, featureFlags }: AppServices) => {
  const context = { order, cityId: selectShardingKeyId(state), flags: featureFlags.getFlags() };
  // If the app ends before the response comes, the next run prints the missing receipt.
  saveNow();
  const reply = request.send(apiClient.deliveryProviderClient.deliveryProviderApp, context);
  const { order_id: orderId, provider_id: providerId } = order;
  logger.info(Messages.orderRequestSent, { orderId, providerId, orderState: request.getTarget(order) }, 'appLog');
  return reply;
};

/** At this provider, orders take this step automatically, so the platform or another device is often faster. */
const isAutomaticStep = ({ action, order, state }: SentCommand) => {
  const settings = selectOrderFlowSettingsByProviderId(state, order.provider_id);
  return (
    (acceptOrderAction.match(action) && isAutoAcceptanceOrderFlow(settings)) ||
    (startOrderPreparationAction.match(action) && isOrderTransitionByApp('waiting_preparing_confirmation', settings))
  );
};

/** The agreed preparation time, for the receipt, and the time shown before the acceptance, for the log. */
const getAcceptanceTimes = ({ action, order, state, request: { orderId } }: SentCommand) => {
  if (!acceptOrderAction.match(action)) return undefined;
  const { delayTimeInSeconds } = action.payload;
  const suggested = selectExpectedTimeWhenPreparationIsReadyInSeconds(state, orderId);
  return {
    agreedTime: { preparationDuration: delayTimeInSeconds ?? selectTotalPreparationDurationSeconds(state, orderId) },
    shownEta: {
      etaMinutes: selectOrderETAToRender(state, orderId),
      state: order.state,
      delayDiff: delayTimeInSeconds === undefined ? 0 : delayTimeInSeconds - suggested,
    },
  };
};

/**
 * If an automatic command failed, perhaps no staff are there to see the error. Fetching the order with this option announces
 * it and runs its automatic commands again.
 */
const retryAutomaticCommand = ({ command, order }: SentCommand) =>
  order.automatic_commands?.some(({ type }) => type === command.type)
    ? [refetchOrder(order, { shouldIgnoreNewStateCheckOnSuccess: true })]
    : [];

const sendOrderCommand = (sent: SentCommand, ...epicArguments: Parameters<AppEpic>) => {
  const { action, command, getNext, order, request, state } = sent;
  const [, , services] = epicArguments;
  const { full_order_id: orderId, provider_id: providerId } = order;
  const target = request.getTarget(order);
  const acceptance = getAcceptanceTimes(sent);
  let feedback: Action[] = [];

  const steps: FollowedCommand['steps'] = {
    showFailure: ({ error }) => showCommandError(state, orderId, command, error),
    retry: () => retryAutomaticCommand(sent),
    succeed: ({ reply }) => {
      const isFinished = finishOrderPreparationAction.match(action) && reply;
      if (isFinished) feedback = giveCookingTimeFeedback(state, reply, services.appLog, orderId);
      return [
        fetchOrderAndSetOptimisticState({ orderId, providerId, fallbackOptimisticState: target }),
        setOptimisticOrderState({ orderId, state: target }),
        refetchOrder(order),
        hideOrderStateTransitionError({ orderId }),
      ];
    },
    // The feedback on the cooking time is shown on the order's screen, which therefore stays open.
    runNextCommand: () => (feedback.length > 0 ? feedback : getNext()),
    // An automatic receipt waits for this action (`automaticReceiptsEpic.ts`).
    printReceipt: () =>
      acceptance ? [setClientStoredPreparationDurationAction({ orderId, ...acceptance.agreedTime })] : [],
    showUnconfirmed: ({ polled }) => {
      services.appLog.orderStatusUpdateError(orderId, target, polled);
      return [setOrderStateTransitionWithError({ orderId, isErrorVisible: true })];
    },
    finish: ({ isConfirmedByPolls }) => [
      removeOptimisticOrdersState([orderId]),
      logOrderETAAction({ orderId, beforeStateChangeETA: (isConfirmedByPolls && acceptance?.shownEta) || null }),
    ],
  };

  const followed: FollowedCommand = {
    order,
    initialState: createCommandState(target),
    actionType: action.type,
    isOftenNoOp: isAutomaticStep(sent),
    send: () => send(sent, services),
    getProgress: (record) => record.state,
    hasSameTarget: (newer) =>
      getCommandActions(newer).some((other) => findCommandRequest(other)?.getTarget(order) === target),
    steps,
  };
  return followCommand(followed, ...epicArguments);
};

/** Long enough for staff to see the button's loading indicator. */
const MOCK_START_IN_MS = 1000;

/** In portrait, the list opens first. This is skipped if staff have already left the order: they stay where they are. */
const getNextCommand = (command: OrderCommand, state: RootState, { navigation }: AppServices) => {
  if (selectAppContentOrientation(state) === 'landscape') return command.on_success_command;
  const next = command.on_success_command_portrait_mode;
  const haveStaffLeft =
    next?.type === 'NAVIGATE_TO_LIST' && navigation.getCurrentOrderId() !== command.payload.order_id;
  return haveStaffLeft ? next.on_success_command_portrait_mode : next;
};

/** The platform isn't told that staff have begun with a scheduled order: only the app stores that. */
const startScheduledOrder = (order: OrderInfo, getNext: SentCommand['getNext']) =>
  timer(MOCK_START_IN_MS).pipe(
    mergeMap(() => {
      const { full_order_id: orderId, provider_id: providerId } = order;
      const isForMockTransition = true;
      return [
        confirmMockScheduledOrderStartPreparationAction({ orderId }),
        fetchOrderAndSetOptimisticState({
          orderId,
          providerId,
          fallbackOptimisticState: 'preparing',
          isForMockTransition,
        }),
        refetchOrder(order, { isForMockTransition }),
        hideOrderStateTransitionError({ orderId }),
        ...clearPendingState(orderId),
        ...getNext(),
      ];
    }),
  );

export const runOrderCommandEpic: AppEpic = (action$, state$, services) => {
  const runAction = (action: Action, command: OrderCommand, state: RootState): Observable<Action> => {
    const getNext = () => {
      const next = getNextCommand(command, state, services);
      return next ? [runOrderCommandAction(next)] : [];
    };
    const request = findCommandRequest(action);
    if (!request) return of(action, ...getNext());

    const { orderId } = request;
    const order = selectOrderById(state, orderId);
    if (!order) {
      const error = new Error('The order is not there any more');
      services.appLog.apiError(error, 'OrderCommandError', { actionType: action.type, orderId });
      return of(...clearPendingState(orderId), ...showCommandError(state, orderId, command, error));
    }
    const isLocalStep = startOrderPreparationAction.match(action) && action.payload.isMockScheduledOrderStateTransition;
    if (isLocalStep) return startScheduledOrder(order, getNext);
    return sendOrderCommand({ command, action, request, order, state, getNext }, action$, state$, services);
  };

  const run = (command: OrderCommand) =>
    defer(() => {
      const state = state$.value;
      return merge(...getCommandActions(command).map((action) => runAction(action, command, state)));
    }).pipe(
      catchError((error) => {
        logger.error('An order command broke off.', error);
        return of(...clearPendingState(command.payload.order_id ?? ''));
      }),
      untilStoreCleanup(action$),
    );

  return action$.pipe(
    actionFilter(runOrderCommandAction),
    mergeMap(({ payload }) => run(payload)),
  );
};
