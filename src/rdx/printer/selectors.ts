import type { RootState } from '@/rdx/allReducers';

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
