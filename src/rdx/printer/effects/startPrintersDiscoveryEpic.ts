import type { Action } from '@reduxjs/toolkit';
import { catchError, concatMap, defer, filter, type Observable, of, switchMap, throwError, timeout } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { PrinterService } from '@/printing/PrinterService';
import type { PrinterInfo } from '@/printing/types';
import type { AppEpic } from '@/rdx/AppEpic';
import {
  selectIsPrintingEnabledInSettings,
  setActivePrinterAction,
  startPrintersDiscoveryAsyncAction,
} from '@/rdx/printer/slice';

const PERMISSION_LIMIT_MS = 10_000;

const { request, success, failure } = startPrintersDiscoveryAsyncAction;

const announce = (printers: PrinterInfo[]): Observable<Action> => {
  const [first, ...others] = printers;
  if (!first) return of(failure(new Error('Missed printer info')));
  // A single printer needs no choice.
  return others.length > 0 ? of(success(printers)) : of(success(printers), setActivePrinterAction(first));
};

/** Goes on whatever staff answered: some printers are found without the permissions. */
const discover = (printerService: PrinterService): Observable<Action> =>
  defer(() => printerService.requestPermissions()).pipe(
    timeout({
      first: PERMISSION_LIMIT_MS,
      with: () => throwError(() => new Error('Permission request timed out')),
    }),
    switchMap(() => printerService.startDiscoveryForAllPrinterTypes()),
    switchMap(announce),
    catchError((error) => of(failure(error))),
  );

/** In turn: two searches at once would disturb each other at the printers. */
export const startPrintersDiscoveryEpic: AppEpic = (action$, state$, { printerService }) =>
  action$.pipe(
    actionFilter(request),
    filter(() => selectIsPrintingEnabledInSettings(state$.value)),
    concatMap(() => discover(printerService)),
  );
