import type { Action } from '@reduxjs/toolkit';
import { catchError, concat, defer, filter, from, map, merge, mergeMap, type Observable, take, takeUntil } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import { getCashOnPickupPaymentInfo } from '@/orderEngine/cashPayments';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import {
  fetchOrdersAsyncAction,
  hideOrderStateTransitionError,
  removeOrdersFromPendingActionsAction,
  setOrderStateTransitionWithError,
  setPendingOrderTransitionRequestFinished,
} from '@/rdx/order/actions';
import { isNoOpStateTransitionError, isOutcomeUnknown } from '@/rdx/order/effects/commands/commandErrors';
import { getCommandFailureActions } from '@/rdx/order/effects/commands/commandOutcomes';
import { answerOrEffect, awaitFetchedOrder, getNewerCommands } from '@/rdx/order/effects/commands/watchOrder';
import { untilStoreCleanup } from '@/rdx/order/effects/untilStoreCleanup';
import { selectIsOrderInPendingState, selectOrderById, selectProviderIdsForOrderIds } from '@/rdx/order/selectors';
import { type OrderCommand, toOrderNumber } from '@/rdx/order/types';
import { selectShardingKeyId } from '@/rdx/provider/selectors';
import { confirmCashReceivedAction, hidePaymentConfirmationDialogAction, rejectCashReceivedAction } from './actions';

interface CashReport {
  name: string;
  triple: typeof confirmCashReceivedAction;
  operation: 'confirmCashPayment2' | 'rejectCashPayment2';
  command: OrderCommand['type'];
  /** What the payment becomes. */
  target: 'finished' | 'failed';
}

const makeOutcomes = ({ triple, command }: CashReport, orderId: string, state: RootState) => ({
  succeed: (): Action[] => [
    triple.success({ orderId }),
    hidePaymentConfirmationDialogAction(),
    hideOrderStateTransitionError({ orderId }),
  ],
  /** Shown like the failure of any other command. */
  fail: (error: unknown): Action[] => [
    triple.failure({ orderId, error }),
    hidePaymentConfirmationDialogAction(),
    ...getCommandFailureActions(state, orderId, { type: command, payload: { order_id: orderId } }, error),
  ],
});

/** The order's next record may show what became of the money before the answer does, or when that was lost. */
const awaitPayment = ({ target }: CashReport, ...tools: Parameters<typeof awaitFetchedOrder>) =>
  awaitFetchedOrder(...tools).pipe(
    filter((order) => getCashOnPickupPaymentInfo(order)?.state === target),
    take(1),
  );

/** Tells the platform what became of a courier's cash. */
const reportCash =
  (report: CashReport): AppEpic =>
  (action$, state$, { apiClient, appLog }) => {
    const { name, operation, triple } = report;

    const send = (orderId: string): Observable<Action> => {
      const { value: state } = state$;
      const { succeed, fail } = makeOutcomes(report, orderId, state);
      const order = selectOrderById(state, orderId);
      if (!order) {
        logger.error(`orderIdApi is not defined in ${name}`);
        return from(fail(new Error('orderIdApi is not defined')));
      }
      const { order_id, provider_id } = order;
      const request = { city_id: selectShardingKeyId(state), order_id, provider_id };
      const payment$ = awaitPayment(report, action$, state$, orderId);
      const takeBack$ = payment$.pipe(map(() => setOrderStateTransitionWithError({ orderId, isErrorVisible: false })));
      const answer$ = defer(() => apiClient.deliveryProviderClient.deliveryProviderApp[operation](request)).pipe(
        mergeMap(succeed),
        catchError((error) => {
          const isDone = isNoOpStateTransitionError(error);
          const note = isDone ? 'DuplicateStateTransitionError' : 'OrderCommandError';
          appLog.apiError(error, note, { actionType: triple.request.type, orderId: order_id });
          if (isDone) return succeed();
          return isOutcomeUnknown(error) ? concat(fail(error), takeBack$) : fail(error);
        }),
      );
      return answerOrEffect(answer$, payment$, succeed);
    };

    return action$.pipe(
      actionFilter(triple.request),
      mergeMap(({ payload }) => send(payload.orderId).pipe(untilStoreCleanup(action$))),
    );
  };

export const confirmCashPaymentEpic = reportCash({
  name: 'confirmCashPaymentEpic',
  triple: confirmCashReceivedAction,
  operation: 'confirmCashPayment2',
  command: 'DO_CONFIRM_COURIER_CASH',
  target: 'finished',
});

export const rejectCashPaymentEpic = reportCash({
  name: 'rejectCashPaymentEpic',
  triple: rejectCashReceivedAction,
  operation: 'rejectCashPayment2',
  command: 'DO_REJECT_COURIER_CASH',
  target: 'failed',
});

const answers = [
  confirmCashReceivedAction.success,
  confirmCashReceivedAction.failure,
  rejectCashReceivedAction.success,
  rejectCashReceivedAction.failure,
];

/** Whatever became of the cash, the order itself tells it best. */
const fetchOrderAfterReportEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(answers),
    mergeMap(({ payload: { orderId } }) => [
      fetchOrdersAsyncAction.request({ ordersPerProvider: selectProviderIdsForOrderIds(state$.value, [orderId]) }),
      setPendingOrderTransitionRequestFinished(orderId),
    ]),
  );

/** The order waits for its new record before it takes commands again, but not for one that cannot be had. */
const freeOrderWithoutRecordEpic: AppEpic = (action$, state$) => {
  const isFree = (orderId: string) => !selectIsOrderInPendingState(state$.value, orderId);
  return action$.pipe(
    actionFilter([confirmCashReceivedAction.success, rejectCashReceivedAction.success]),
    mergeMap(({ payload: { orderId } }) =>
      action$.pipe(
        actionFilter(fetchOrdersAsyncAction.failure),
        filter(({ payload }) =>
          payload.ordersPerProvider.some(({ order_ids }) => order_ids.includes(toOrderNumber(orderId))),
        ),
        map(() => removeOrdersFromPendingActionsAction([orderId])),
        take(1),
        takeUntil(merge(action$.pipe(filter(() => isFree(orderId))), getNewerCommands(action$, orderId))),
      ),
    ),
  );
};

export const cashEpics: AppEpic = combineEpics(
  confirmCashPaymentEpic,
  rejectCashPaymentEpic,
  fetchOrderAfterReportEpic,
  freeOrderWithoutRecordEpic,
);
