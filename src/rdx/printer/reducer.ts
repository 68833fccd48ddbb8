import { createReducer } from '@reduxjs/toolkit';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { runOrderCommandAction } from '@/rdx/order/actions';
import { rememberOrder } from '@/rdx/order/types';
import {
  cleanupPrintersAction,
  forgetOwedReceiptAction,
  printOrderReceiptAsyncAction,
  setActivePrinterAction,
  setActivePrinterByIdAction,
  setAutomaticPrintingEnabledInSettingsAction,
  setCategoryNamePrintingEnabledInSettingsAction,
  setOptionPrefixEnabledInSettingsAction,
  setPrintingEnabledInSettingsAction,
  startPrintersDiscoveryAsyncAction,
} from './actions';
import type { PrinterSliceState, ReceiptRequest } from './types';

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

const forgetOwed = (state: PrinterSliceState, orderId: string) => {
  state.owedReceipts = state.owedReceipts.filter((owed) => owed !== orderId);
};

/** Every print button waits until the last receipt is out, else staff take theirs for lost and ask for it again. */
const finishReceipt = (state: PrinterSliceState, { orderId }: ReceiptRequest, outcome: 'success' | 'failure') => {
  forgetOwed(state, orderId);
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
      if (payload.isAutomatic) state.printedReceipts = rememberOrder(state.printedReceipts, payload.orderId);
      state.printingRequestState = 'waiting';
      state.unfinishedReceipts += 1;
    })
    .addCase(printOrderReceiptAsyncAction.success, (state, { payload }) => finishReceipt(state, payload, 'success'))
    .addCase(printOrderReceiptAsyncAction.failure, (state, { payload }) => finishReceipt(state, payload, 'failure'))
    // Before the platform is asked: the app may end while it takes the order.
    .addCase(runOrderCommandAction, (state, { payload: { payload, type } }) => {
      const orderId = payload.order_id;
      const isAcceptance = type === 'DO_ACCEPT' || type === 'DO_DELAY';
      if (!orderId || !isAcceptance || !state.enabledInSettings || !state.automaticPrinting) return;
      if (!state.printedReceipts.includes(orderId)) state.owedReceipts = rememberOrder(state.owedReceipts, orderId);
    })
    .addCase(forgetOwedReceiptAction, (state, { payload }) => forgetOwed(state, payload))
    // The app may have ended in the middle of a print, and this slice is kept.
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
