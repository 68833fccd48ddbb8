/*
 * Supplies the English wording of a printed order receipt, from fee labels to the way the order is
 * handed over.
 */
import type { MessageTree } from '../SourceMessage';

/**
 * The # in orderId is an ordinary character outside a plural, so 1234 prints as "order #1234".
 * dueBy needs both values: 15 and 18:30 give "15 minutes (18:30)". totalDiscounts includes the
 * amount, totalDiscountsText doesn't.
 */
export const receipt = {
  total: 'Total',
  subTotal: 'Sub Total',
  smallOrderFee: 'Small order fee',
  deliveryFee: 'Delivery fee',
  serviceFee: 'Service fee',
  orderId: 'order #{orderId}',
  dueBy: '{minutes} minutes ({time})',
  takeaway: {
    cash: 'pickup - cash',
    tarvPayment: 'pickup - tarv payment',
  },
  delivery: 'delivery',
  scheduled: 'scheduled ({localizedDateAndTime})',
  totalDiscounts: 'Discounts applied: {value}',
  totalDiscountsText: 'Discounts applied',
  vat_code: 'VAT',
  service_receipt: {
    text: 'Service receipt',
    context: {
      location: 'Printed on the receipt of an ongoing order.',
      meaning: 'Says that this is a service receipt for the kitchen and the courier, not a fiscal one.',
    },
  },
} satisfies MessageTree;
