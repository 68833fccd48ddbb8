/** Asks whether the courier paid in cash. */
export const RegularPaymentConfirmationDialog = () => null;
