import type { Action } from '@reduxjs/toolkit';
import { catchError, defer, merge, mergeMap, type Observable, of, timer } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { selectAppContentOrientation } from '@/rdx/orientation/slice';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import {
  confirmMockScheduledOrderStartPreparationAction,
  fetchOrderAndSetOptimisticState,
  hideOrderStateTransitionError,
  runOrderCommandAction,
  startOrderPreparationAction,
} from '../../actions';
import { selectOrderById } from '../../selectors';
import type { OrderCommand, OrderInfo } from '../../types';
import { getCommandActions } from './commandActions';
import { showCommandError } from './commandErrors';
import { askForOrder, releaseOrder } from './followCommand';
import { findOrderRequest } from './orderRequests';
import { sendOrderCommand } from './sendOrderCommand';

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
