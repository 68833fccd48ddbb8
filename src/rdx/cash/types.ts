/** Which cash dialog is open, and for which order. */
export interface CashSliceState {
  shouldShowTakeawayPaymentConfirmationDialog: boolean;
  shouldShowCourierPaymentConfirmationDialog: boolean;
  shouldShowOwnDeliveryPaymentConfirmationDialog: boolean;
  orderIdPendingPaymentConfirmation?: string;
}
