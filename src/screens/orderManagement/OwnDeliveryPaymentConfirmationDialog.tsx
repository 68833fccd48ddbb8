/** Asks whether the restaurant's own courier brought the cash. */
export const OwnDeliveryPaymentConfirmationDialog = () => null;
