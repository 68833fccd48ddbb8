import type { RootState } from '@/rdx/allReducers';

// The slice is kept from older versions of the app too, so a setting may be absent; that reads as off.

export const selectIsPrintingEnabledInSettings = ({ printer }: RootState) => printer.enabledInSettings ?? false;

export const selectIsAutomaticPrintingEnabledInSettings = ({ printer }: RootState) =>
  printer.automaticPrinting ?? false;

export const selectIsCategoryNamePrintingEnabledInSettings = ({ printer }: RootState) => printer.categoryNamePrinting;

export const selectIsOptionPrefixEnabledInSettings = ({ printer }: RootState) => printer.enableOptionPrefix;

export const selectDiscoveredPrinters = ({ printer }: RootState) => printer.discoveredPrinters;

export const selectActivePrinter = ({ printer }: RootState) => printer.activePrinter;

export const selectDiscoveryPrintersRequestState = ({ printer }: RootState) => printer.discoveryRequestState;

export const selectDiscoveryPrintersFailureReason = ({ printer }: RootState) => printer.discoveryRequestFailureReason;

export const selectOwedReceipts = ({ printer }: RootState) => printer.owedReceipts ?? [];

export const selectPrintedReceipts = ({ printer }: RootState) => printer.printedReceipts ?? [];

export const selectPrintingRequestState = ({ printer }: RootState) => printer.printingRequestState;
