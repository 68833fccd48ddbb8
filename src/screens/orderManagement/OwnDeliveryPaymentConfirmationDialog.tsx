import { CashPaymentConfirmation } from './cashPayment/CashPaymentConfirmation';

/** Asks whether the restaurant's own courier brought the cash. */
export const OwnDeliveryPaymentConfirmationDialog = () => (
  <CashPaymentConfirmation yes="DO_CONFIRM_OWN_DELIVERY_CASH" no="DO_REJECT_OWN_DELIVERY_CASH" />
);
