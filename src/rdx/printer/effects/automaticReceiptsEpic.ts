import type { Action } from '@reduxjs/toolkit';
import { filter, map, merge, mergeMap, type Observable, take } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter, throttleByGroup } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import {
  announceAcceptedOrder,
  announcePollingResponse,
  fetchOrdersAsyncAction,
  setClientStoredPreparationDurationAction,
} from '@/rdx/order/actions';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import { forgetOwedReceiptAction, oweReceiptAction, printOrderReceiptAsyncAction } from '../actions';
import {
  selectIsAutomaticPrintingEnabledInSettings,
  selectIsPrintingEnabledInSettings,
  selectOwedReceipts,
  selectPrintedReceipts,
} from '../selectors';

// Where staff want it, an accepted order prints by itself, once.

const shouldPrint = (state: RootState, orderId: string) =>
  selectIsPrintingEnabledInSettings(state) &&
  selectIsAutomaticPrintingEnabledInSettings(state) &&
  !selectOwedReceipts(state).includes(orderId) &&
  !selectPrintedReceipts(state).includes(orderId);

const isDue = (state: RootState, orderId: string) =>
  selectOwedReceipts(state).includes(orderId) && !selectPrintedReceipts(state).includes(orderId);

const A_MOMENT_MS = 1000;

const print = (orderId: string) => printOrderReceiptAsyncAction.request({ orderId, isAutomatic: true });

/** Owed from the acceptance on: the order has yet to be fetched, which may take long, and the app may end before. */
const oweReceiptEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announceAcceptedOrder),
    filter(({ payload }) => shouldPrint(state$.value, payload.orderId)),
    map(({ payload }) => oweReceiptAction(payload.orderId)),
  );

/** The receipt tells the agreed time. That is noted as soon as the order has its new record, or cannot have one for long. */
const printReceiptEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(setClientStoredPreparationDurationAction),
    filter(({ payload }) => isDue(state$.value, payload.orderId)),
    // Two acceptances may end with the same record, before the store knows of the first print.
    throttleByGroup(({ payload }) => payload.orderId, A_MOMENT_MS, { groupExpiryMillis: A_MOMENT_MS }),
    map(({ payload }) => print(payload.orderId)),
  );

/** Forgotten before it prints: should it be what ends the app, the next run must not try it again. */
const printOnceFetched = (action$: Observable<Action>, orderId: string): Observable<Action> =>
  action$.pipe(
    actionFilter(fetchOrdersAsyncAction.success),
    filter(({ payload }) => orderId in payload.ordersMap),
    take(1),
    mergeMap(() => [forgetOwedReceiptAction(orderId), print(orderId)]),
    untilStoreCleanup(action$),
  );

/**
 * When the app ends, the receipts that wait for the printer are gone with it, and a kitchen does not cook what it has no
 * receipt for. After the first answer of the polls only those are owed whose orders are still there: they print now.
 */
const catchUpEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    take(1),
    mergeMap(() => merge(...selectOwedReceipts(state$.value).map((orderId) => printOnceFetched(action$, orderId)))),
  );

export const automaticReceiptsEpic: AppEpic = combineEpics(oweReceiptEpic, printReceiptEpic, catchUpEpic);
