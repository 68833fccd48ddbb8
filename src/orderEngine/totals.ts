import type { ApiOrderDetails, PriceBreakdown } from '@/api/contract/records/order';
import type { OrderDisplayText, TotalDiscount, TotalPriceBreakdownTexts } from '@/rdx/order/types';
import { onBackground } from './display/texts';
import type { OrderFlags } from './OrderInfoMapping';
import { getTotalPriceBreakdown } from './prices';

type TotalItemPrice = ApiOrderDetails['total_item_price'];

export const getTotal = (
  order: ApiOrderDetails,
  { does_provider_need_to_take_cash }: OrderFlags,
): OrderDisplayText => ({
  text: order.total_item_price.price_str,
  highlight: does_provider_need_to_take_cash ? onBackground('cash-filled') : undefined,
});

/** Past orders have one whenever the platform sent it; open ones, described by their flags, only in a parallel flow. */
export const getTotalPriceBreakdownWithFlags = (
  breakdown: PriceBreakdown | undefined,
  flags?: OrderFlags,
): TotalPriceBreakdownTexts | undefined => {
  const isShown =
    !flags || flags.is_non_instant_parallel_enabled_for_order || flags.is_instant_parallel_enabled_for_order;
  return breakdown && isShown ? getTotalPriceBreakdown(breakdown) : undefined;
};

export const getTotalDiscount = (total: TotalItemPrice | undefined): TotalDiscount | undefined => {
  if (!total?.total_discount_amount) return undefined;
  const { value, currency, price_str } = total.total_discount_amount;
  return { value, currency, price_str, is_capped: total.is_price_capped };
};
