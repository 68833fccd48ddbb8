/*
 * Works out what holds for one order from its type and its provider's settings, and hands the
 * result on together with those settings. With both in one context, the functions that receive it
 * need not combine order and settings again. Nothing is stored here, and neither input is changed.
 */
import type { ApiOrderDetails } from '@/api/contract/records/order';
import { guardIsDineInOrder, isScheduledOrder } from '@/rdx/order/types';
import { checkIfProviderHaveToTakeCash } from './cashPayments';
import type { OrderFlags, OrderInfoMappingConfig, OrderInfoMappingContext } from './OrderInfoMapping';

export const getOrderFlags = (order: ApiOrderDetails, config: OrderInfoMappingConfig): OrderFlags => {
  // A provider's setting counts only for parallel orders: with the setting on, an order of another
  // type still gets false.
  const isParallel = order.order_type === 'parallel';
  const isDineIn = guardIsDineInOrder(order);
  return {
    is_delivery_type_takeaway: order.delivery_type === 'takeaway',
    is_delivery_type_own_delivery: order.delivery_type === 'own_delivery',
    is_own_delivery_enabled_for_order: isParallel && config.is_own_delivery_enabled_for_provider,
    does_provider_need_to_take_cash: checkIfProviderHaveToTakeCash(order),
    is_instant_parallel_enabled_for_order: isParallel && config.is_instant_parallel_flow_enabled_for_provider,
    is_non_instant_parallel_enabled_for_order: isParallel && config.is_non_instant_parallel_flow_enabled_for_provider,
    is_any_parallel_flow_enabled_for_order: isParallel && config.is_any_parallel_flow_enabled_for_provider,
    is_dispatch_type_scheduled: isScheduledOrder(order),
    is_dine_in: isDineIn,
    is_delay_allowed: !isDineIn,
  };
};

export const getOrderInfoMappingContext = (
  order: ApiOrderDetails,
  config: OrderInfoMappingConfig,
): OrderInfoMappingContext => ({ config, flags: getOrderFlags(order, config) });
