import type { Action } from '@reduxjs/toolkit';
import { catchError, defer, ignoreElements, map, mergeMap, type Observable, of, tap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import { alertDialog } from '@/platform/alertDialog';
import { createReceipt } from '@/printing/receipt/createReceipt';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { selectFeatureFlags } from '@/rdx/flags/slice';
import { selectAppLocale } from '@/rdx/locales/slice';
import {
  selectIsOrderPreparationEtaMatchingOptimisticState,
  selectOptimisticReceiptPrintPreparationDurationData,
  selectOrderById,
} from '@/rdx/order/selectors';
import {
  printOrderReceiptAsyncAction,
  type ReceiptRequest,
  selectActivePrinter,
  selectIsCategoryNamePrintingEnabledInSettings,
  selectIsOptionPrefixEnabledInSettings,
} from '@/rdx/printer/slice';
import { selectIsDarkKitchenMode } from '@/rdx/provider/selectors';
import { saveNow } from '@/rdx/savedState/savedState';
import type { AppServices } from '@/services/AppServices';
import { ExitAppUtil } from '@/services/exitApp/ExitAppUtil';

const { request, success, failure } = printOrderReceiptAsyncAction;

const getReceiptOptions = (state: RootState) => ({
  locale: selectAppLocale(state),
  isDarkKitchen: selectIsDarkKitchenMode(state),
  isPrintingCategoryNamesEnabled: selectIsCategoryNamePrintingEnabledInSettings(state),
  isOptionPrefixEnabled: selectIsOptionPrefixEnabledInSettings(state),
  isServiceReceiptLabelEnabled: selectFeatureFlags(state).include_service_receipt_label_on_printed_receipt,
});

const getOrder = (state: RootState, orderId: string) => {
  const order = selectOrderById(state, orderId);
  if (order) return order;
  logger.error('No order in printOrderReceiptEpic');
  throw new Error('The order to print is gone');
};

/** Staff must not wait for a receipt that won't be printed. */
const showError = (error: unknown) => alertDialog.show(String(error));

const printReceipt = (
  { orderId, isAutomatic = false }: ReceiptRequest,
  state: RootState,
  { printerService, translations }: AppServices,
): Observable<Action> => {
  const printer = selectActivePrinter(state);
  if (!printer) {
    const error = new Error('Missed active printer');
    showError(error);
    return of(failure({ orderId, isAutomatic, error }));
  }
  const duration = selectOptimisticReceiptPrintPreparationDurationData(state, orderId);
  const outcome = {
    orderId,
    isAutomatic,
    orderPreparationEtaAssessmentData: selectIsOrderPreparationEtaMatchingOptimisticState(state, orderId),
    isUsingClientStoredDuration: duration.isClientStored,
  };
  const print = () => {
    const receipt = createReceipt(
      getOrder(state, orderId),
      duration.remainingPreparationDurationSeconds,
      getReceiptOptions(state),
      printerService.getLayoutSettings(printer),
      translations.getGlobalIntl(),
    );
    saveNow();
    return ExitAppUtil.finishBeforeRestart(printerService.print(printer, receipt));
  };
  return defer(print).pipe(
    map(() => success(outcome)),
    catchError((error) => {
      showError(error);
      return of(failure({ ...outcome, error }));
    }),
  );
};

/** Creates each receipt immediately, from the current state of the order. The printer service prints them one after another. */
export const printOrderReceiptEpic: AppEpic = (action$, state$, services) =>
  action$.pipe(
    actionFilter(request),
    mergeMap(({ payload }) => printReceipt(payload, state$.value, services)),
  );

export const printSucceededOperationsAppLogEpic: AppEpic = (action$, _state$, { appLog }) =>
  action$.pipe(
    actionFilter(success),
    tap(({ payload }) => appLog.printOperation('ReceiptPrintSucceeded', { ...payload })),
    ignoreElements(),
  );

export const printFailedOperationsAppLogEpic: AppEpic = (action$, _state$, { appLog }) =>
  action$.pipe(
    actionFilter(failure),
    tap(({ payload }) => appLog.printOperation('ReceiptPrintFailed', { ...payload, error: String(payload.error) })),
    ignoreElements(),
  );
