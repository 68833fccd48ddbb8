import { ignoreElements, tap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { printOrderReceiptAsyncAction } from '@/rdx/printer/slice';

export const printSucceededOperationsAppLogEpic: AppEpic = (action$, _state$, { appLog }) =>
  action$.pipe(
    actionFilter(printOrderReceiptAsyncAction.success),
    tap(({ payload }) => appLog.printOperation('ReceiptPrintSucceeded', { ...payload })),
    ignoreElements(),
  );

export const printFailedOperationsAppLogEpic: AppEpic = (action$, _state$, { appLog }) =>
  action$.pipe(
    actionFilter(printOrderReceiptAsyncAction.failure),
    tap(({ payload }) => appLog.printOperation('ReceiptPrintFailed', { ...payload, error: String(payload.error) })),
    ignoreElements(),
  );
