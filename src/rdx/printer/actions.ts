import { createAction } from '@reduxjs/toolkit';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { PrinterInfo } from '@/printing/types';
import type { ReceiptRequest, ReceiptTiming } from './types';

export const startPrintersDiscoveryAsyncAction = createAsyncAction<
  void,
  PrinterInfo[],
  { message?: string } | undefined
>('@printer/REQUEST_PRINTERS_DISCOVERY');

/** Without an active printer the failure has no timing. */
export const printOrderReceiptAsyncAction = createAsyncAction<
  ReceiptRequest,
  ReceiptRequest & ReceiptTiming,
  ReceiptRequest & Partial<ReceiptTiming> & { error: unknown }
>('@printer/PRINT_ORDER_RECEIPT');

/** No receipt is owed for this order any more. */
export const forgetOwedReceiptAction = createAction<string>('@printer/FORGET_OWED_RECEIPT');

export const setPrintingEnabledInSettingsAction = createAction<boolean>('@printer/SET_PRINTING_ENABLED_IN_SETTINGS');
export const setOptionPrefixEnabledInSettingsAction = createAction<boolean>(
  '@printer/SET_OPTION_PREFIX_ENABLED_IN_SETTINGS',
);
export const setAutomaticPrintingEnabledInSettingsAction = createAction<boolean>(
  '@printer/SET_AUTOMATIC_PRINTING_ENABLED_IN_SETTINGS',
);
export const setCategoryNamePrintingEnabledInSettingsAction = createAction<boolean>(
  '@printer/SET_CATEGORY_NAME_PRINTING_ENABLED_IN_SETTINGS',
);
export const setActivePrinterAction = createAction<PrinterInfo>('@printer/SET_ACTIVE_PRINTER');
export const setActivePrinterByIdAction = createAction<string>('@printer/SET_ACTIVE_PRINTER_BY_ID');
/** Forgets all printers; how receipts are to look stays. */
export const cleanupPrintersAction = createAction('@printer/CLEANUP_PRINTERS');
export const pingActivePrinterAction = createAction('@printer/PING_ACTIVE_PRINTER');
export const fixActivePrinterAction = createAction('@printer/FIX_ACTIVE_PRINTER');
