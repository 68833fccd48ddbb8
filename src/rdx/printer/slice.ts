import { createAction, createReducer } from '@reduxjs/toolkit';
import type { ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';
import type { PrinterInfo } from '@/printing/types';
import type { RootState } from '@/rdx/allReducers';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { runOrderCommandAction } from '@/rdx/order/actions';
import type { OrderId } from '@/rdx/order/types';

/** Kept across restarts, and across logouts: the printer belongs to the counter, not to the account. */
export interface PrinterSliceState {
  enabledInSettings: boolean;
  /** When true, a receipt is printed for each accepted order. */
  automaticPrinting: boolean;
  categoryNamePrinting: boolean;
  /** Options of an item are printed behind a ">". */
  enableOptionPrefix: boolean;
  discoveredPrinters: PrinterInfo[];
  activePrinter?: PrinterInfo;
  discoveryRequestState: NetworkRequestState;
  /** "waiting" while any receipt is being printed. */
  printingRequestState: NetworkRequestState;
  /** The number of requested receipts that have neither succeeded nor failed yet. */
  unfinishedReceipts: number;
  /** Accepted orders whose automatic receipt isn't finished. The next run prints the receipts that are left here. */
  owedReceipts: OrderId[];
  /** Orders whose automatic receipt was printed. With a second receipt, a kitchen would cook the order twice. */
  printedReceipts: OrderId[];
  discoveryRequestFailureReason: string | null;
}

export interface ReceiptRequest {
  orderId: OrderId;
  isAutomatic?: boolean;
}

/** Where the preparation time on the receipt came from. */
interface ReceiptTiming {
  orderPreparationEtaAssessmentData: {
    isDataLoaded: boolean;
    currentOrderState: ExtendedProviderOrderState | null;
    preparationEtaComputedState: ExtendedProviderOrderState | null;
  };
  isUsingClientStoredDuration: boolean;
}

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

/** The receipt of this order no longer has to be printed. */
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
/** Removes all printers, but keeps the settings for receipts. */
export const cleanupPrintersAction = createAction('@printer/CLEANUP_PRINTERS');
/** Checks whether the chosen printer can be reached. Currently never dispatched: the app only checks at its start. */
export const pingActivePrinterAction = createAction('@printer/PING_ACTIVE_PRINTER');
export const fixActivePrinterAction = createAction('@printer/FIX_ACTIVE_PRINTER');

const initialState: PrinterSliceState = {
  enabledInSettings: false,
  automaticPrinting: false,
  categoryNamePrinting: false,
  enableOptionPrefix: true,
  discoveredPrinters: [],
  discoveryRequestState: 'unset',
  printingRequestState: 'unset',
  unfinishedReceipts: 0,
  owedReceipts: [],
  printedReceipts: [],
  discoveryRequestFailureReason: null,
};

/**
 * The maximum number of stored orders. It is more than a kitchen has at a time, because an order can be temporarily
 * missing in the polls.
 */
const MAX_ORDERS = 100;

const addOrder = (orderIds: readonly OrderId[], orderId: OrderId) =>
  [...new Set([...orderIds, orderId])].slice(-MAX_ORDERS);

const removeOwed = (state: PrinterSliceState, orderId: string) => {
  state.owedReceipts = state.owedReceipts.filter((owed) => owed !== orderId);
};

/** All print buttons wait for the last receipt. Otherwise staff could think that theirs is lost, and print it again. */
const finishReceipt = (state: PrinterSliceState, { orderId }: ReceiptRequest, outcome: 'success' | 'failure') => {
  removeOwed(state, orderId);
  const others = Math.max(0, state.unfinishedReceipts - 1);
  state.unfinishedReceipts = others;
  state.printingRequestState = others > 0 ? 'waiting' : outcome;
};

export const printerReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(startPrintersDiscoveryAsyncAction.request, (state) => {
      state.discoveryRequestState = 'waiting';
      state.discoveryRequestFailureReason = null;
    })
    .addCase(startPrintersDiscoveryAsyncAction.success, (state, { payload }) => {
      state.discoveredPrinters = payload;
      state.discoveryRequestState = 'success';
      state.discoveryRequestFailureReason = null;
    })
    .addCase(startPrintersDiscoveryAsyncAction.failure, (state, { payload }) => {
      state.discoveryRequestState = 'failure';
      state.discoveryRequestFailureReason = payload?.message || null;
    })
    .addCase(printOrderReceiptAsyncAction.request, (state, { payload }) => {
      if (payload.isAutomatic) state.printedReceipts = addOrder(state.printedReceipts, payload.orderId);
      state.printingRequestState = 'waiting';
      state.unfinishedReceipts += 1;
    })
    .addCase(printOrderReceiptAsyncAction.success, (state, { payload }) => finishReceipt(state, payload, 'success'))
    .addCase(printOrderReceiptAsyncAction.failure, (state, { payload }) => finishReceipt(state, payload, 'failure'))
    // Stored before the command is sent, because the app may end before the platform responds.
    .addCase(runOrderCommandAction, (state, { payload: { payload, type } }) => {
      const orderId = payload.order_id;
      const isAcceptance = type === 'DO_ACCEPT' || type === 'DO_DELAY';
      if (!orderId || !isAcceptance || !state.enabledInSettings || !state.automaticPrinting) return;
      if (!state.printedReceipts.includes(orderId)) state.owedReceipts = addOrder(state.owedReceipts, orderId);
    })
    .addCase(forgetOwedReceiptAction, (state, { payload }) => removeOwed(state, payload))
    // This slice is kept across restarts, and the last run may have ended while printing.
    .addCase(warmUpProviderAppAsyncAction.request, (state) => {
      state.printingRequestState = 'unset';
      state.unfinishedReceipts = 0;
    })
    .addCase(setPrintingEnabledInSettingsAction, (state, { payload }) => {
      state.enabledInSettings = payload;
    })
    .addCase(setOptionPrefixEnabledInSettingsAction, (state, { payload }) => {
      state.enableOptionPrefix = payload;
    })
    .addCase(setAutomaticPrintingEnabledInSettingsAction, (state, { payload }) => {
      state.automaticPrinting = payload;
    })
    .addCase(setCategoryNamePrintingEnabledInSettingsAction, (state, { payload }) => {
      state.categoryNamePrinting = payload;
    })
    .addCase(setActivePrinterAction, (state, { payload }) => {
      state.activePrinter = payload;
    })
    .addCase(setActivePrinterByIdAction, (state, { payload }) => {
      state.activePrinter = state.discoveredPrinters.find(({ identifier }) => identifier === payload);
    })
    .addCase(cleanupPrintersAction, ({ categoryNamePrinting, automaticPrinting, enableOptionPrefix }) => ({
      ...initialState,
      categoryNamePrinting,
      automaticPrinting,
      enableOptionPrefix,
    })),
);

export const selectIsPrintingEnabledInSettings = ({ printer }: RootState) => printer.enabledInSettings;

export const selectIsAutomaticPrintingEnabledInSettings = ({ printer }: RootState) => printer.automaticPrinting;

export const selectIsCategoryNamePrintingEnabledInSettings = ({ printer }: RootState) => printer.categoryNamePrinting;

export const selectIsOptionPrefixEnabledInSettings = ({ printer }: RootState) => printer.enableOptionPrefix;

export const selectDiscoveredPrinters = ({ printer }: RootState) => printer.discoveredPrinters;

export const selectActivePrinter = ({ printer }: RootState) => printer.activePrinter;

export const selectDiscoveryPrintersRequestState = ({ printer }: RootState) => printer.discoveryRequestState;

export const selectDiscoveryPrintersFailureReason = ({ printer }: RootState) => printer.discoveryRequestFailureReason;

export const selectOwedReceipts = ({ printer }: RootState) => printer.owedReceipts;

export const selectPrintedReceipts = ({ printer }: RootState) => printer.printedReceipts;

export const selectPrintingRequestState = ({ printer }: RootState) => printer.printingRequestState;
