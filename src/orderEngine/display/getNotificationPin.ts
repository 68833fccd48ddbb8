/*
 * Decides which pin, if any, an order gets in the list. The order's state picks the case, and
 * while it is 'preparing' the app's own marks help decide whether staff still need telling.
 * Setting the mark that fits the order's kind therefore removes the pin at the next mapping,
 * without any change in the order itself.
 */
import type { ApiOrderDetails } from '@/api/contract/records/order';
import { isOrderTransitionByApp, type OrderInfo, type OrderNotificationPinType } from '@/rdx/order/types';
import type { OrderInfoMappingContext } from '../OrderInfoMapping';

/** The preparation runs, but staff have not been told to begin yet. */
const isStartUnnoticed = (order: ApiOrderDetails, { config, flags }: OrderInfoMappingContext) => {
  // Missing marks count as unnoticed, since both tests below negate them.
  const marks = config.app_local_order_state_map[order.full_order_id];
  // For scheduled orders the confirmation alone counts; the flow settings are not asked.
  if (flags.is_dispatch_type_scheduled) return !marks?.is_scheduled_order_preparation_confirmed;
  return (
    !flags.is_own_delivery_enabled_for_order &&
    isOrderTransitionByApp('waiting_preparing_confirmation', config.order_flow_settings) &&
    !marks?.is_instant_start_preparation_order
  );
};

const getPinType = (order: ApiOrderDetails, context: OrderInfoMappingContext): OrderNotificationPinType | undefined => {
  const { flags } = context;
  switch (order.provider_state_for_app) {
    case 'waiting_confirmation':
      return 'UNACCEPTED';
    case 'waiting_preparing_confirmation': {
      // Own delivery gets no pin in this state unless the order is scheduled.
      const isStartedHere = flags.is_non_instant_parallel_enabled_for_order && !flags.is_own_delivery_enabled_for_order;
      return flags.is_dispatch_type_scheduled || isStartedHere ? 'START_PREPARING' : undefined;
    }
    case 'preparing':
      return isStartUnnoticed(order, context) ? 'START_PREPARING' : undefined;
    case 'failed':
      return 'FAILED';
    default:
      return undefined;
  }
};

/** What the order list calls attention to at this order. */
export const getNotificationPin = (
  order: ApiOrderDetails,
  context: OrderInfoMappingContext,
): OrderInfo['notification_pin'] => {
  const type = getPinType(order, context);
  return type ? { type } : null;
};
