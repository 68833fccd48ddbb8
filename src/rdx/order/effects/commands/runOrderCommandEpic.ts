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
import { findOrderRequest, type OrderRequest } from './commandRequests';
import { beginStory } from './commandStory';
import { giveCookingTimeFeedback } from './cookingTimeFeedback';
import { askForOrder, type Followed, followCommand, releaseOrder, showCommandError } from './followCommand';

/** A command for the platform, with the state in which it was given: all of it is judged by that one. */
interface SentCommand {
  command: OrderCommand;
  action: Action;
  request: OrderRequest;
  order: OrderInfo;
  state: RootState;
  /** What follows its success. */
  next: Action[];
}

const send = ({ request, order, state }: SentCommand, { apiClient, featureFlags }: AppServices) => {
  const moment = { order, cityId: selectShardingKeyId(state), flags: featureFlags.getFlags() };
  // Should the app end before the answer comes, the next run knows that a receipt is owed.
  saveNow();
  const reply = request.send(apiClient.deliveryProviderClient.deliveryProviderApp, moment);
  const { order_id: orderId, provider_id: providerId } = order;
  logger.info(Messages.orderRequestSent, { orderId, providerId, orderState: request.getTarget(order) }, 'appLog');
  return reply;
};

/** The app takes this step by itself at that provider, and so may well come second. */
const isKnownAutomaticStep = ({ action, order, state }: SentCommand) => {
  const settings = selectOrderFlowSettingsByProviderId(state, order.provider_id);
  return (
    (acceptOrderAction.match(action) && isAutoAcceptanceOrderFlow(settings)) ||
    (startOrderPreparationAction.match(action) && isOrderTransitionByApp('waiting_preparing_confirmation', settings))
  );
};

/** What was agreed and shown at an acceptance: the receipt tells the one, and the log compares the other with what comes. */
const describeAcceptance = ({ action, order, state, request: { orderId } }: SentCommand) => {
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

/** Nobody may be there to see that the app failed at its own task: the order is fetched, and so announced, once more. */
const repeatAutomaticCommand = ({ command, order }: SentCommand) =>
  order.automatic_commands?.some(({ type }) => type === command.type)
    ? [askForOrder(order, { shouldIgnoreNewStateCheckOnSuccess: true })]
    : [];

/** Asks the platform for what a command is about, and does what follows from its answer, the records and the polls. */
const sendOrderCommand = (sent: SentCommand, ...tools: Parameters<AppEpic>) => {
  const { action, command, next, order, request, state } = sent;
  const [, , services] = tools;
  const { full_order_id: orderId, provider_id: providerId } = order;
  const target = request.getTarget(order);
  const acceptance = describeAcceptance(sent);
  let feedback: Action[] = [];

  const steps: Followed['steps'] = {
    complain: ({ error }) => showCommandError(state, orderId, command, error),
    tryAgain: () => repeatAutomaticCommand(sent),
    succeed: ({ reply }) => {
      const isFinished = finishOrderPreparationAction.match(action) && reply;
      if (isFinished) feedback = giveCookingTimeFeedback(state, reply, services.appLog, orderId);
      return [
        fetchOrderAndSetOptimisticState({ orderId, providerId, fallbackOptimisticState: target }),
        setOptimisticOrderState({ orderId, state: target }),
        askForOrder(order),
        hideOrderStateTransitionError({ orderId }),
      ];
    },
    // The feedback on the cooking time stands on the order's details, which therefore stay open.
    goOn: () => (feedback.length > 0 ? feedback : next),
    settle: () => (acceptance ? [setClientStoredPreparationDurationAction({ orderId, ...acceptance.agreedTime })] : []),
    doubt: ({ polled }) => {
      services.appLog.orderStatusUpdateError(orderId, target, polled);
      return [setOrderStateTransitionWithError({ orderId, isErrorVisible: true })];
    },
    free: ({ isPolled }) => [
      removeOptimisticOrdersState([orderId]),
      logOrderETAAction({ orderId, beforeStateChangeETA: (isPolled && acceptance?.shownEta) || null }),
    ],
  };

  const followed: Followed = {
    order,
    story: beginStory(target),
    actionType: action.type,
    isOftenNeedless: isKnownAutomaticStep(sent),
    send: () => send(sent, services),
    readRecord: (record) => record.state,
    isSameWish: (newer) => getCommandActions(newer).some((wish) => findOrderRequest(wish)?.getTarget(order) === target),
    steps,
  };
  return followCommand(followed, ...tools);
};

/** Long enough for staff to see that something happens. */
const MOCK_START_IN_MS = 1000;

const chooseFollowUp = (command: OrderCommand, state: RootState) =>
  selectAppContentOrientation(state) === 'landscape'
    ? command.on_success_command
    : command.on_success_command_portrait_mode;

/** The platform starts a scheduled order by itself; that the kitchen has begun is known to the app alone. */
const startScheduledOrder = (order: OrderInfo, next: Action[]) =>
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
        askForOrder(order, { isForMockTransition }),
        hideOrderStateTransitionError({ orderId }),
        ...releaseOrder(orderId),
        ...next,
      ];
    }),
  );

/** Each command runs beside the others, to its own end, by the state in which it was given. */
export const runOrderCommandEpic: AppEpic = (action$, state$, services) => {
  const carryOut = (action: Action, command: OrderCommand, state: RootState): Observable<Action> => {
    const followUp = chooseFollowUp(command, state);
    const next = followUp ? [runOrderCommandAction(followUp)] : [];
    const request = findOrderRequest(action);
    if (!request) return of(action, ...next);

    const { orderId } = request;
    const order = selectOrderById(state, orderId);
    if (!order) {
      const error = new Error('The order is not there any more');
      services.appLog.apiError(error, 'OrderCommandError', { actionType: action.type, orderId });
      return of(...releaseOrder(orderId), ...showCommandError(state, orderId, command, error));
    }
    const isKnownHereAlone =
      startOrderPreparationAction.match(action) && action.payload.isMockScheduledOrderStateTransition;
    if (isKnownHereAlone) return startScheduledOrder(order, next);
    return sendOrderCommand({ command, action, request, order, state, next }, action$, state$, services);
  };

  const run = (command: OrderCommand) =>
    defer(() => {
      const state = state$.value;
      return merge(...getCommandActions(command).map((action) => carryOut(action, command, state)));
    }).pipe(
      catchError((error) => {
        logger.error('An order command broke off.', error);
        return of(...releaseOrder(command.payload.order_id ?? ''));
      }),
      untilStoreCleanup(action$),
    );

  return action$.pipe(
    actionFilter(runOrderCommandAction),
    mergeMap(({ payload }) => run(payload)),
  );
};
