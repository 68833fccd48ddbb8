import type { ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';
import type { PrinterInfo } from '@/printing/types';
import type { OrderId } from '@/rdx/order/types';

/** Kept across restarts, and across logouts: the printer belongs to the counter, not to the account. */
export interface PrinterSliceState {
  enabledInSettings: boolean;
  /** A receipt prints by itself when an order was accepted. */
  automaticPrinting: boolean;
  categoryNamePrinting: boolean;
  /** Options of an item are printed behind a ">". */
  enableOptionPrefix: boolean;
  discoveredPrinters: PrinterInfo[];
  activePrinter?: PrinterInfo;
  discoveryRequestState: NetworkRequestState;
  /** "waiting" as long as any receipt is. */
  printingRequestState: NetworkRequestState;
  /** Receipts asked for whose end is not known yet. */
  unfinishedReceipts: number;
  /** Orders to be accepted whose automatic receipt has not come to its end. What a run leaves here, the next one prints. */
  owedReceipts: OrderId[];
  /** Orders that have printed by themselves: a second receipt would be cooked twice. */
  printedReceipts: OrderId[];
  discoveryRequestFailureReason: string | null;
}

export interface ReceiptRequest {
  orderId: OrderId;
  isAutomatic?: boolean;
}

/** Where the preparation time on the receipt came from. */
export interface ReceiptTiming {
  orderPreparationEtaAssessmentData: {
    isDataLoaded: boolean;
    currentOrderState: ExtendedProviderOrderState | null;
    preparationEtaComputedState: ExtendedProviderOrderState | null;
  };
  isUsingClientStoredDuration: boolean;
}
