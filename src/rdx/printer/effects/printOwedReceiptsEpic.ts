import type { Action } from '@reduxjs/toolkit';
import { filter, merge, mergeMap, type Observable, of, take } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { announcePollingResponse, fetchOrdersAsyncAction } from '@/rdx/order/actions';
import { untilStoreCleanup } from '@/rdx/order/effects/untilStoreCleanup';
import { forgetOwedReceiptAction, printOrderReceiptAsyncAction } from '../actions';
import { selectOwedReceipts } from '../selectors';

/** Forgotten before it prints: should it be what ends the app, the next run must not try it again. */
const printOnceFetched = (action$: Observable<Action>, orderId: string): Observable<Action> =>
  action$.pipe(
    actionFilter(fetchOrdersAsyncAction.success),
    filter(({ payload }) => orderId in payload.ordersMap),
    take(1),
    mergeMap(() => [
      forgetOwedReceiptAction(orderId),
      printOrderReceiptAsyncAction.request({ orderId, isAutomatic: true }),
    ]),
    untilStoreCleanup(action$),
  );

/**
 * When the app ends, the receipts that wait for the printer are gone with it, and a kitchen does not cook what it has no
 * receipt for. The first answer of the polls tells which of their orders are still there: those print now.
 */
export const printOwedReceiptsEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    take(1),
    mergeMap(({ payload: { listedOrderIds } }) => {
      // The orders of a table share their number: "500-1".
      const isListed = (orderId: string) => listedOrderIds.includes(Number.parseInt(orderId, 10));
      const settle = (orderId: string) =>
        isListed(orderId) ? printOnceFetched(action$, orderId) : of(forgetOwedReceiptAction(orderId));
      return merge(...selectOwedReceipts(state$.value).map(settle));
    }),
  );
