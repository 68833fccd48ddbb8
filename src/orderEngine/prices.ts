import type { OrderItem, PriceBreakdown } from '@/api/contract/records/order';
import type { Price } from '@/api/contract/records/shared';
import type { TotalPriceBreakdownTexts } from '@/rdx/order/types';

// Amounts are shown as the platform wrote them; the app formats none itself.

const writeFee = (fee?: Price) => (fee && (fee.value ?? 1) > 0 ? fee.price_str : undefined);

export const getTotalPriceBreakdown = (breakdown: PriceBreakdown): TotalPriceBreakdownTexts => ({
  final_price: breakdown.final_price.price_str,
  final_price_secondary_currency: breakdown.final_price.price_str_secondary_currency,
  delivery_fee: writeFee(breakdown.delivery_fee),
  small_order_fee: writeFee(breakdown.small_order_fee),
  service_fee: writeFee(breakdown.service_fee),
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

/** Beside the dish's name when options have discounts of their own, so that each stands with what it belongs to. */
export const getShowDishDiscountInline = (
  item: Pick<OrderItem, 'unit_item_price'> & { options?: Pick<OrderItem, 'unit_item_price'>[] },
) => isDiscounted(item) && (item.options?.some(isDiscounted) ?? false);
