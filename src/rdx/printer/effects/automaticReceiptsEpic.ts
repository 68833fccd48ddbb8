import { filter, map, mergeMap } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter, throttleByGroup } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import {
  setClientStoredPreparationDurationAction,
  updatePollingMapFromAnnouncePollingResponse,
} from '@/rdx/order/actions';
import { selectIsOrderInPendingState, selectOrderState } from '@/rdx/order/selectors';
import { hasReachedState, type OrderId } from '@/rdx/order/types';
import {
  forgetOwedReceiptAction,
  printOrderReceiptAsyncAction,
  selectOwedReceipts,
  selectPrintedReceipts,
} from '@/rdx/printer/slice';

// Where staff want it, an accepted order prints by itself, once. Its receipt is owed from the moment at which the platform is
// asked, and stays so until the printer is done with it.

const isDue = (state: RootState, orderId: OrderId) =>
  selectOwedReceipts(state).includes(orderId) && !selectPrintedReceipts(state).includes(orderId);

const A_MOMENT_MS = 1000;

const print = (orderId: OrderId) => printOrderReceiptAsyncAction.request({ orderId, isAutomatic: true });

/** The receipt tells the agreed time. That is noted as soon as the order has its new record, or cannot have one for long. */
const printReceiptEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(setClientStoredPreparationDurationAction),
    filter(({ payload }) => isDue(state$.value, payload.orderId)),
    // Two acceptances may end with the same record, before the store knows of the first print.
    throttleByGroup(({ payload }) => payload.orderId, A_MOMENT_MS, { groupExpiryMillis: A_MOMENT_MS }),
    map(({ payload }) => print(payload.orderId)),
  );

/** Nobody in this run, or since the last sign-in, waits for what the platform says to the acceptance. */
const isLeftOver = (state: RootState, orderId: OrderId) =>
  hasReachedState(selectOrderState(state, orderId), 'accepted') && !selectIsOrderInPendingState(state, orderId);

/**
 * A kitchen does not cook what it has no receipt for: what the end of the app, a logout or a hole in the polls kept from
 * printing is made up for. It is forgotten before it prints: should it be what ends the app, the next run must not try again.
 */
const catchUpEpic: AppEpic = (action$, state$) => {
  /** What the printer was busy with when the last run ended. */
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
