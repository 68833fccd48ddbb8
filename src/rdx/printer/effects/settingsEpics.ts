import { EMPTY, map, mergeMap, of } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import {
  cleanupPrintersAction,
  fixActivePrinterAction,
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

/** Older versions of the app knew Epson printers only, and kept theirs without a type. */
export const fixActivePrinterEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(fixActivePrinterAction),
    mergeMap(() => {
      const printer = selectActivePrinter(state$.value);
      const isToFix = printer && !printer.type && selectIsPrintingEnabledInSettings(state$.value);
      return isToFix ? of(setActivePrinterAction({ ...printer, type: 'Epson' })) : EMPTY;
    }),
  );
