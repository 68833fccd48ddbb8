/** Asks whether the client paid in cash at the counter. */
export const TakeawayPaymentConfirmationDialog = () => null;
