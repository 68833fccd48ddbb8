import { CashPaymentConfirmation } from './cashPayment/CashPaymentConfirmation';

/** Asks whether the client paid in cash at the counter. */
export const TakeawayPaymentConfirmationDialog = () => (
  <CashPaymentConfirmation yes="DO_CONFIRM_TAKEAWAY_CASH" no="DO_REJECT_TAKEAWAY_CASH" />
);
