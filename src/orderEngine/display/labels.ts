/*
 * Two small texts about an order: the red reason of a failed one, and the receipt line.
 */
import type { ApiOrderDetails } from '@/api/contract/records/order';
import { guardIsDineInOrder, isOrderFailedReason, type OrderDisplayText, type OrderInfo } from '@/rdx/order/types';
import { checkIfProviderHaveToTakeCash } from '../cashPayments';
import { failureReasonIntlIds } from '../commandTexts';
import { message } from './texts';

/**
 * The check also narrows the state, so that it can serve as a key of the reason table; other
 * orders get undefined.
 */
export const getFailedReason = ({ provider_state_for_app: state }: ApiOrderDetails): OrderDisplayText | undefined =>
  isOrderFailedReason(state) ? { ...message(failureReasonIntlIds[state]), highlight: { color: 'red' } } : undefined;

/** The line of the receipt that says how the order leaves. */
export const getPrinterInfo = (order: ApiOrderDetails): OrderInfo['printer'] => {
  if (guardIsDineInOrder(order)) return undefined;
  if (order.delivery_type !== 'takeaway') return { order_type_intl_id: $tk.receipt.delivery };
  const { cash, tarvPayment } = $tk.receipt.takeaway;
  // Reached by takeaway orders only; the choice depends on whether staff must take cash.
  return { order_type_intl_id: checkIfProviderHaveToTakeCash(order) ? cash : tarvPayment };
};
