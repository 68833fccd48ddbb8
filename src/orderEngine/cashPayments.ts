import type { OrderPaymentAction } from '@/api/contract/enums/DeliveryProviderAppService';
import type { ApiOrderDetails, PaymentInfo } from '@/api/contract/records/order';

interface PaidOrder {
  payment_info_list: PaymentInfo[];
}

const findCash = ({ payment_info_list }: PaidOrder, action: OrderPaymentAction) =>
  payment_info_list.find((payment) => payment.action === action && payment.payment_method === 'cash');

/** Cash that is handed over at the counter, by the courier or by the customer. */
export const getCashOnPickupPaymentInfo = (order: PaidOrder) => findCash(order, 'pickup');

/** Cash that is handed over at the customer's door. */
export const getCashOnDropOffPaymentInfo = (order: PaidOrder) => findCash(order, 'drop_off');

/** At the door it is the provider's cash only when its own driver stands there. */
export const checkIfProviderHaveToTakeCash = (
  order: PaidOrder & Pick<ApiOrderDetails, 'delivery_type' | 'order_type'>,
) => {
  const isOwnDelivery = order.delivery_type === 'own_delivery' && order.order_type === 'parallel';
  return Boolean(isOwnDelivery ? getCashOnDropOffPaymentInfo(order) : getCashOnPickupPaymentInfo(order));
};
