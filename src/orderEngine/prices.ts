import type { OrderPaymentAction } from '@/api/contract/enums/DeliveryProviderAppService';
import type { ApiOrderDetails, OrderItem, PaymentInfo, PriceBreakdown } from '@/api/contract/records/order';
import type { Price } from '@/api/contract/records/shared';
import type { TotalDiscount, TotalPriceBreakdownTexts } from '@/rdx/order/types';
import type { OrderFlags } from './mappingContext';

interface PaidOrder {
  payment_info_list: PaymentInfo[];
}

const findCash = ({ payment_info_list }: PaidOrder, action: OrderPaymentAction) =>
  payment_info_list.find((payment) => payment.action === action && payment.payment_method === 'cash');

/** Cash that is handed over at the counter, by the courier or by the customer. */
export const getCashOnPickupPaymentInfo = (order: PaidOrder) => findCash(order, 'pickup');

/** Cash that is handed over at the customer's door. */
export const getCashOnDropOffPaymentInfo = (order: PaidOrder) => findCash(order, 'drop_off');

/** The provider takes cash at the customer's door only if its own driver delivers the order. */
export const checkIfProviderHaveToTakeCash = (
  order: PaidOrder & Pick<ApiOrderDetails, 'delivery_type' | 'order_type'>,
) => {
  const isOwnDelivery = order.delivery_type === 'own_delivery' && order.order_type === 'parallel';
  return Boolean(isOwnDelivery ? getCashOnDropOffPaymentInfo(order) : getCashOnPickupPaymentInfo(order));
};

/** Open orders have a price breakdown only in a parallel flow. For past orders, pass no flags: they always have it. */
export const getTotalPriceBreakdownWithFlags = (
  breakdown: PriceBreakdown | undefined,
  flags?: OrderFlags,
): TotalPriceBreakdownTexts | undefined => {
  const isShown =
    !flags || flags.is_non_instant_parallel_enabled_for_order || flags.is_instant_parallel_enabled_for_order;
  return breakdown && isShown ? getTotalPriceBreakdown(breakdown) : undefined;
};

export const getTotalDiscount = (total: ApiOrderDetails['total_item_price'] | undefined): TotalDiscount | undefined => {
  if (!total?.total_discount_amount) return undefined;
  const { value, currency, price_str } = total.total_discount_amount;
  return { value, currency, price_str, is_capped: total.is_price_capped };
};

// The platform formats all amounts.

const getFeeText = (fee?: Price) => (fee && (fee.value ?? 1) > 0 ? fee.price_str : undefined);

export const getTotalPriceBreakdown = (breakdown: PriceBreakdown): TotalPriceBreakdownTexts => ({
  final_price: breakdown.final_price.price_str,
  final_price_secondary_currency: breakdown.final_price.price_str_secondary_currency,
  delivery_fee: getFeeText(breakdown.delivery_fee),
  small_order_fee: getFeeText(breakdown.small_order_fee),
  service_fee: getFeeText(breakdown.service_fee),
});

interface PriceOptions {
  /** The discount is shown once for the whole order, and its items at their full price. */
  isCappedDiscountOrder?: boolean;
}

const choosePrice = (price: Price, { isCappedDiscountOrder }: PriceOptions): Price =>
  (isCappedDiscountOrder && price.original_price) || price;

export const getUnitItemPrice = (item: Pick<OrderItem, 'unit_item_price'>, options: PriceOptions = {}) =>
  choosePrice(item.unit_item_price, options);

export const getTotalItemPrice = (item: Pick<OrderItem, 'total_item_price'>, options: PriceOptions = {}) =>
  choosePrice(item.total_item_price, options);

export const getDiscountPercentLabel = (percent: number) => `-${percent}%`;

const isDiscounted = ({ unit_item_price }: Pick<OrderItem, 'unit_item_price'>) =>
  Boolean(unit_item_price.discount_percent);

/** True if the discount has to be next to the dish's name, because options of the dish have their own discounts. */
export const getShowDishDiscountInline = (
  item: Pick<OrderItem, 'unit_item_price'> & { options?: Pick<OrderItem, 'unit_item_price'>[] },
) => isDiscounted(item) && (item.options?.some(isDiscounted) ?? false);
