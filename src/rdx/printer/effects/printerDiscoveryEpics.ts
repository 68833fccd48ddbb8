import type { Action } from '@reduxjs/toolkit';
import {
  catchError,
  concatMap,
  defer,
  EMPTY,
  filter,
  map,
  mergeMap,
  type Observable,
  of,
  switchMap,
  throwError,
  timeout,
} from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { PrinterService } from '@/printing/PrinterService';
import type { PrinterInfo, PrinterStatus } from '@/printing/types';
import type { AppEpic } from '@/rdx/AppEpic';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import {
  cleanupPrintersAction,
  fixActivePrinterAction,
  pingActivePrinterAction,
  selectActivePrinter,
  selectIsPrintingEnabledInSettings,
  setActivePrinterAction,
  setPrintingEnabledInSettingsAction,
  startPrintersDiscoveryAsyncAction,
} from '@/rdx/printer/slice';

export const setPrintingEnabledInSettingsEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(setPrintingEnabledInSettingsAction),
    map(({ payload }) => (payload ? startPrintersDiscoveryAsyncAction.request() : cleanupPrintersAction())),
  );

/** Older versions of the app supported only Epson printers, and stored them without a type. */
export const fixActivePrinterEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(fixActivePrinterAction),
    mergeMap(() => {
      const printer = selectActivePrinter(state$.value);
      const needsFix = printer && !printer.type && selectIsPrintingEnabledInSettings(state$.value);
      return needsFix ? of(setActivePrinterAction({ ...printer, type: 'Epson' })) : EMPTY;
    }),
  );

const { request, success, failure } = startPrintersDiscoveryAsyncAction;

const announce = (printer: PrinterInfo, status: PrinterStatus): Observable<Action> => {
  if (status === 'ok') return of(success([printer]));
  return status === 'missedPermissions' ? of(failure(new Error('Missed permissions'))) : EMPTY;
};

/** Checks whether the active printer can be reached. If the check itself isn't possible, a search follows. */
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

const PERMISSION_TIMEOUT_MS = 10_000;

const announceAll = (printers: PrinterInfo[], active?: PrinterInfo): Observable<Action> => {
  const [first, ...others] = printers;
  if (!first) return of(failure(new Error('Missed printer info')));
  // A single printer is selected automatically. Among several, the active one may have been stored by an earlier version.
  const wasActive = ({ formerIdentifier }: PrinterInfo) => active && formerIdentifier === active.identifier;
  const selected = others.length > 0 ? printers.find(wasActive) : first;
  return selected ? of(success(printers), setActivePrinterAction(selected)) : of(success(printers));
};

/** Searches even if staff have refused the permissions, because some printers are found without them. */
const discover = (printerService: PrinterService, getActive: () => PrinterInfo | undefined): Observable<Action> =>
  defer(() => printerService.requestPermissions()).pipe(
    timeout({
      first: PERMISSION_TIMEOUT_MS,
      with: () => throwError(() => new Error('Permission request timed out')),
    }),
    switchMap(() => printerService.startDiscoveryForAllPrinterTypes()),
    switchMap((printers) => announceAll(printers, getActive())),
    catchError((error) => of(failure(error))),
  );

/** One search at a time, because two would disturb each other. */
export const startPrintersDiscoveryEpic: AppEpic = (action$, state$, { printerService }) =>
  action$.pipe(
    actionFilter(request),
    filter(() => selectIsPrintingEnabledInSettings(state$.value)),
    concatMap(() => discover(printerService, () => selectActivePrinter(state$.value))),
  );
