/*
 * Turns an ended order into the record that the provider's history keeps. The leading part decides
 * the state of the whole order, while all its parts together fill a single basket. Absent details
 * such as a tip or a table name are left out of the record, but a missing courier becomes a null
 * id with empty texts.
 */
import {
  DeliveryOrderType,
  DeliveryType,
  type ProviderOrderState,
  ExtendedProviderOrderState as State,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { ApiPastOrder } from '../../src/api/contract/records/history';
import type { Order } from '../state/Order';
import { leadingPart } from './orderProgress';
import { basketOf } from './orderRecords';

/**
 * With several parts, one that was handed over outweighs one that failed: parts in PICKED_UP and
 * FAILED give PICKED_UP. DELIVERED is recorded as PICKED_UP too, so the provider's own deliveries
 * end in the same state as orders that others brought.
 */
const endState = (order: Order): ProviderOrderState => {
  const { state } = leadingPart(order);
  return state === State.DELIVERED ? State.PICKED_UP : state;
};

/**
 * The table is added for dine-in orders only, and only if its data is known. Without any payments
 * `is_paid` is true, because `every` accepts an empty list.
 */
const pastEater = ({ eater, deliveryType, fixed, payments }: Order): ApiPastOrder['eater'] => {
  const table = fixed.dine_in_table_info;
  return {
    partial_name: eater.partial_name,
    ...(eater.vat_code !== undefined && { vat_code: eater.vat_code }),
    ...(eater.own_delivery_info && { own_delivery_info: eater.own_delivery_info }),
    ...(deliveryType === DeliveryType.DINE_IN &&
      table && {
        dine_in_info: {
          is_paid: payments.every(({ state }) => state === 'finished'),
          dining_table_number: table.table_number,
          ...(table.table_name !== undefined && { dining_table_name: table.table_name }),
        },
      }),
  };
};

/** The history's record of an ended order. */
export const toPastOrder = (order: Order): ApiPastOrder => ({
  order_id: order.id,
  order_reference_id: order.fixed.order_reference_id,
  order_created_timestamp: order.createdAt,
  order_waiting_confirmation_transition_timestamp: order.createdAt,
  order_state: endState(order),
  order_type: DeliveryOrderType.PARALLEL,
  delivery_type: order.deliveryType,
  payment_info_list: order.payments,
  total_item_price: order.fixed.total_item_price,
  ...(order.fixed.total_price_breakdown && { total_price_breakdown: order.fixed.total_price_breakdown }),
  ...(order.fixed.waiter_tip && { waiter_tip: order.fixed.waiter_tip }),
  baskets: [basketOf(order, order.parts)],
  eater: pastEater(order),
  courier: {
    courier_id: order.courier?.id ?? null,
    partial_name: order.courier?.name ?? '',
    phone_number: order.courier?.phone ?? '',
  },
});
