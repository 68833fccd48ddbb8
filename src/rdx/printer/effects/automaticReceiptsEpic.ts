import { filter, map, mergeMap } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter, throttleByGroup } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import {
  setClientStoredPreparationDurationAction,
  updatePollingMapFromAnnouncePollingResponse,
} from '@/rdx/order/actions';
import { selectIsOrderInPendingState, selectOrderState, selectPollingOrderByFullOrderId } from '@/rdx/order/selectors';
import { hasReachedState, type OrderId } from '@/rdx/order/types';
import {
  forgetOwedReceiptAction,
  printOrderReceiptAsyncAction,
  selectOwedReceipts,
  selectPrintedReceipts,
} from '@/rdx/printer/slice';

// With automatic printing, the receipt of an accepted order is printed once. It is "owed" from the moment at which the
// order is accepted in the app until the printer has finished.

const isDue = (state: RootState, orderId: OrderId) =>
  selectOwedReceipts(state).includes(orderId) && !selectPrintedReceipts(state).includes(orderId);

const DUPLICATE_WINDOW_MS = 1000;

const print = (orderId: OrderId) => printOrderReceiptAsyncAction.request({ orderId, isAutomatic: true });

/**
 * A receipt waits for `setClientStoredPreparationDurationAction`, because it shows the agreed preparation time. That action
 * follows an acceptance once the order's new record is fetched, or if that takes too long. Without the action, receipts would
 * print later, by `catchUpEpic`.
 */
const printReceiptEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(setClientStoredPreparationDurationAction),
    filter(({ payload }) => isDue(state$.value, payload.orderId)),
    // Two accept commands may end with the same record, before the store knows about the first print.
    throttleByGroup(({ payload }) => payload.orderId, DUPLICATE_WINDOW_MS, { groupExpiryMillis: DUPLICATE_WINDOW_MS }),
    map(({ payload }) => print(payload.orderId)),
  );

/**
 * True for accepted orders whose accept command isn't pending: it was sent in an earlier run, or before the last sign-in. The last
 * poll must list them, because the receipt takes the preparation time from there.
 */
const isLeftOver = (state: RootState, orderId: OrderId) =>
  hasReachedState(selectOrderState(state, orderId), 'accepted') &&
  !selectIsOrderInPendingState(state, orderId) &&
  selectPollingOrderByFullOrderId(state, orderId) !== undefined;

/**
 * Prints the receipts that are missing because the app ended, staff signed out or polls failed: a kitchen doesn't cook an
 * order without a receipt. Each one is no longer owed before it is printed, so that the next run doesn't try again if
 * printing crashes the app.
 */
const catchUpEpic: AppEpic = (action$, state$) => {
  /** The receipts that were being printed when the last run ended. */
  let interrupted: OrderId[] | undefined;
  return action$.pipe(
    actionFilter(updatePollingMapFromAnnouncePollingResponse),
    mergeMap(() => {
      const { value: state } = state$;
      const owed = selectOwedReceipts(state);
      interrupted ??= owed.filter((orderId) => !isDue(state, orderId));
      return owed
        .filter((orderId) => isDue(state, orderId) || interrupted?.includes(orderId))
        .filter((orderId) => isLeftOver(state, orderId))
        .flatMap((orderId) => [forgetOwedReceiptAction(orderId), print(orderId)]);
    }),
  );
};

export const automaticReceiptsEpic: AppEpic = combineEpics(printReceiptEpic, catchUpEpic);
