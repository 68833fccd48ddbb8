import { createReducer } from '@reduxjs/toolkit';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import {
  cleanupPrintersAction,
  printOrderReceiptAsyncAction,
  setActivePrinterAction,
  setActivePrinterByIdAction,
  setAutomaticPrintingEnabledInSettingsAction,
  setCategoryNamePrintingEnabledInSettingsAction,
  setOptionPrefixEnabledInSettingsAction,
  setPrintingEnabledInSettingsAction,
  startPrintersDiscoveryAsyncAction,
} from './actions';
import type { PrinterSliceState } from './types';

const initialState: PrinterSliceState = {
  enabledInSettings: false,
  automaticPrinting: false,
  categoryNamePrinting: false,
  enableOptionPrefix: true,
  discoveredPrinters: [],
  discoveryRequestState: 'unset',
  printingRequestState: 'unset',
  discoveryRequestFailureReason: null,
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
    .addCase(printOrderReceiptAsyncAction.request, (state) => {
      state.printingRequestState = 'waiting';
    })
    .addCase(printOrderReceiptAsyncAction.success, (state) => {
      state.printingRequestState = 'success';
    })
    .addCase(printOrderReceiptAsyncAction.failure, (state) => {
      state.printingRequestState = 'failure';
    })
    // The app may have ended in the middle of a print, and this slice is kept.
    .addCase(warmUpProviderAppAsyncAction.request, (state) => {
      state.printingRequestState = 'unset';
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
