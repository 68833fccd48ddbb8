/*
 * Tells the platform whether the cash for an order was received, and turns the outcome into
 * actions for the dialog, the order and its errors. Both epics come from one factory and differ
 * only in the values passed to it. For each request, the factory looks up the order in the store,
 * describes the command and hands it to followCommand, together with the steps for success and
 * failure. An order that isn't in the store takes the failure path without a call to the platform.
 */
import type { Action } from '@reduxjs/toolkit';
import { mergeMap, type Observable, of } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import { getCashOnPickupPaymentInfo } from '@/orderEngine/prices';
import type { AppEpic } from '@/rdx/AppEpic';
import { hideOrderStateTransitionError } from '@/rdx/order/actions';
import { createCommandState } from '@/rdx/order/effects/commands/commandReducer';
import {
  clearPendingState,
  type FollowedCommand,
  followCommand,
  refetchOrder,
  showCommandError,
} from '@/rdx/order/effects/commands/followCommand';
import { selectOrderById } from '@/rdx/order/selectors';
import type { OrderCommand, OrderId } from '@/rdx/order/types';
import { selectShardingKeyId } from '@/rdx/provider/selectors';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import { confirmCashReceivedAction, hidePaymentConfirmationDialogAction, rejectCashReceivedAction } from './slice';

/**
 * Holds what differs between the two reports; the steps themselves are shared.
 */
interface CashReport {
  name: string;
  actions: typeof confirmCashReceivedAction;
  operation: 'confirmCashPayment2' | 'rejectCashPayment2';
  /**
   * Used twice: to describe the failed command in the error display, and to recognise commands
   * with the same target.
   */
  type: OrderCommand['type'];
  /** The new state of the payment. */
  target: 'finished' | 'failed';
}

/** Reports to the platform whether a courier has handed over the cash. */
const reportCash =
  ({ name, operation, target, actions, type }: CashReport): AppEpic =>
  (action$, state$, services) => {
    // Reads the state once per request, so the order, the request and the error display all rest
    // on the same snapshot.
    const report = (orderId: OrderId): Observable<Action> => {
      const { value: state } = state$;
      /** Shows the error like that of any other command. */
      const fail = (error: unknown): Action[] => [
        actions.failure({ orderId, error }),
        hidePaymentConfirmationDialogAction(),
        ...showCommandError(state, orderId, { type, payload: { order_id: orderId } }, error),
      ];
      const order = selectOrderById(state, orderId);
      // followCommand isn't reached from here, so the pending state has to be cleared on the spot,
      // before the failure actions.
      if (!order) {
        logger.error(`orderIdApi is not defined in ${name}`);
        return of(...clearPendingState(orderId), ...fail(new Error('orderIdApi is not defined')));
      }

      const { order_id, provider_id } = order;
      const request = { city_id: selectShardingKeyId(state), order_id, provider_id };
      // Fetches the order again, because its record has the actual state of the payment.
      const succeed = [
        actions.success({ orderId }),
        hidePaymentConfirmationDialogAction(),
        refetchOrder(order),
        hideOrderStateTransitionError({ orderId }),
      ];
      const followed: FollowedCommand = {
        order,
        // Polls don't contain payments, so the command doesn't wait for them.
        initialState: { ...createCommandState(target), isConfirmedByPolls: true },
        actionType: actions.request.type,
        // A function, so building this description doesn't call the platform yet.
        send: () => services.apiClient.deliveryProviderClient.deliveryProviderApp[operation](request),
        getProgress: (record) => getCashOnPickupPaymentInfo(record)?.state,
        // A second confirmation has the same target as the first one; a rejection doesn't.
        hasSameTarget: (command) => command.type === type,
        steps: {
          showFailure: ({ error }) => fail(error),
          succeed: ({ isResponseOk }) =>
            isResponseOk === false ? [hideOrderStateTransitionError({ orderId })] : succeed,
        },
      };
      return followCommand(followed, action$, state$, services);
    };

    // mergeMap lets reports for several orders run side by side. The cleanup is applied to the
    // inner stream: it ends the running reports, while the epic keeps listening for later
    // requests.
    return action$.pipe(
      actionFilter(actions.request),
      mergeMap(({ payload }) => report(payload.orderId).pipe(untilStoreCleanup(action$))),
    );
  };

const confirmCashPaymentEpic = reportCash({
  name: 'confirmCashPaymentEpic',
  actions: confirmCashReceivedAction,
  operation: 'confirmCashPayment2',
  type: 'DO_CONFIRM_COURIER_CASH',
  target: 'finished',
});

const rejectCashPaymentEpic = reportCash({
  name: 'rejectCashPaymentEpic',
  actions: rejectCashReceivedAction,
  operation: 'rejectCashPayment2',
  type: 'DO_REJECT_COURIER_CASH',
  target: 'failed',
});

export const cashEpics: AppEpic = combineEpics(confirmCashPaymentEpic, rejectCashPaymentEpic);
