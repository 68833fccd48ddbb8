import type { Action } from '@reduxjs/toolkit';
import { catchError, concat, defer, filter, from, map, mergeMap, type Observable, take } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import { getCashOnPickupPaymentInfo } from '@/orderEngine/cashPayments';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import {
  fetchOrdersAsyncAction,
  hideOrderStateTransitionError,
  setOrderStateTransitionWithError,
  setPendingOrderTransitionRequestFinished,
} from '@/rdx/order/actions';
import { isNoOpStateTransitionError, isOutcomeUnknown } from '@/rdx/order/effects/commands/commandErrors';
import { getCommandFailureActions } from '@/rdx/order/effects/commands/commandOutcomes';
import { answerOrEffect, awaitFetchedOrder, freeOnceShown } from '@/rdx/order/effects/commands/watchOrder';
import { selectOrderById, selectProviderIdsForOrderIds } from '@/rdx/order/selectors';
import type { OrderCommand, OrderId, OrderInfo } from '@/rdx/order/types';
import { selectShardingKeyId } from '@/rdx/provider/selectors';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import { confirmCashReceivedAction, hidePaymentConfirmationDialogAction, rejectCashReceivedAction } from './actions';

interface CashReport {
  name: string;
  triple: typeof confirmCashReceivedAction;
  operation: 'confirmCashPayment2' | 'rejectCashPayment2';
  command: OrderCommand['type'];
  /** What the payment becomes. */
  target: 'finished' | 'failed';
}

const isPaid =
  ({ target }: CashReport) =>
  (order: OrderInfo) =>
    getCashOnPickupPaymentInfo(order)?.state === target;

const makeSuccessActions = ({ triple }: CashReport, orderId: OrderId): Action[] => [
  triple.success({ orderId }),
  hidePaymentConfirmationDialogAction(),
  hideOrderStateTransitionError({ orderId }),
];

/** Shown like the failure of any other command. */
const makeFailureActions = (
  { triple, command }: CashReport,
  orderId: OrderId,
  state: RootState,
  error: unknown,
): Action[] => [
  triple.failure({ orderId, error }),
  hidePaymentConfirmationDialogAction(),
  ...getCommandFailureActions(state, orderId, { type: command, payload: { order_id: orderId } }, error),
];

/** Tells the platform what became of a courier's cash. */
const reportCash =
  (report: CashReport): AppEpic =>
  (action$, state$, { apiClient, appLog }) => {
    const { name, operation, triple } = report;

    const send = (orderId: OrderId): Observable<Action> => {
      const { value: state } = state$;
      const fail = (error: unknown) => makeFailureActions(report, orderId, state, error);
      const succeed = () =>
        concat(
          makeSuccessActions(report, orderId),
          defer(() => freeOnceShown(action$, state$, orderId, isPaid(report))),
        );
      const order = selectOrderById(state, orderId);
      if (!order) {
        logger.error(`orderIdApi is not defined in ${name}`);
        return from(fail(new Error('orderIdApi is not defined')));
      }
      const { order_id, provider_id } = order;
      const request = { city_id: selectShardingKeyId(state), order_id, provider_id };
      // The order's next record may show what became of the money before the answer does, or when that was lost.
      const payment$ = awaitFetchedOrder(action$, state$, orderId).pipe(filter(isPaid(report)), take(1));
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

const { success: confirmed, failure: notConfirmed } = confirmCashReceivedAction;
const { success: rejected, failure: notRejected } = rejectCashReceivedAction;

/** Whatever became of the cash, the order itself tells it best. */
const fetchOrderAfterReportEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter([confirmed, notConfirmed, rejected, notRejected]),
    mergeMap(({ payload: { orderId } }) => [
      fetchOrdersAsyncAction.request({ ordersPerProvider: selectProviderIdsForOrderIds(state$.value, [orderId]) }),
      setPendingOrderTransitionRequestFinished(orderId),
    ]),
  );

export const cashEpics: AppEpic = combineEpics(
  confirmCashPaymentEpic,
  rejectCashPaymentEpic,
  fetchOrderAfterReportEpic,
);
