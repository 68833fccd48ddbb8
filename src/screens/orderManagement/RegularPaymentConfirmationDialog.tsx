import { CashPaymentConfirmation } from './cashPayment/CashPaymentConfirmation';

/** Asks whether the courier paid in cash. */
export const RegularPaymentConfirmationDialog = () => (
  <CashPaymentConfirmation yes="DO_CONFIRM_COURIER_CASH" no="DO_REJECT_COURIER_CASH" />
);
