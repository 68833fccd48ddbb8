import type { Action } from '@reduxjs/toolkit';
import { catchError, defer, EMPTY, mergeMap, type Observable, of } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { PrinterInfo, PrinterStatus } from '@/printing/types';
import type { AppEpic } from '@/rdx/AppEpic';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import {
  pingActivePrinterAction,
  selectActivePrinter,
  selectIsPrintingEnabledInSettings,
  startPrintersDiscoveryAsyncAction,
} from '@/rdx/printer/slice';

const { request, success, failure } = startPrintersDiscoveryAsyncAction;

const announce = (printer: PrinterInfo, status: PrinterStatus): Observable<Action> => {
  if (status === 'ok') return of(success([printer]));
  return status === 'missedPermissions' ? of(failure(new Error('Missed permissions'))) : EMPTY;
};

/** Each ping waits its turn at the printer and tells its own result. One that could not be made leads to a search. */
export const pingActivePrinterEpic: AppEpic = (action$, state$, { printerService }) =>
  action$.pipe(
    actionFilter<Action>([pingActivePrinterAction, warmUpProviderAppAsyncAction.request]),
    mergeMap(() => {
      const printer = selectActivePrinter(state$.value);
      if (!printer || !selectIsPrintingEnabledInSettings(state$.value)) return EMPTY;
      return defer(() => printerService.ping(printer)).pipe(
        mergeMap((status) => announce(printer, status)),
        catchError(() => of(request())),
      );
    }),
  );
