/*
 * Builds the courier part of an order card from the order and its flags. An assigned courier
 * decides everything; without one the answer goes through takeaway, no own delivery and own
 * delivery, in that order. The result then has a `partial_name` only, so readers must allow for a
 * missing state, phone number and id. Cash that staff must take shows in the icons and, with a
 * courier, also replaces the colour of the arrival time.
 */
import type { ApiOrderDetails, OrderCourier } from '@/api/contract/records/order';
import type { ColorType, OrderCourierInfo, OrderDisplayText, TextHighlight } from '@/rdx/order/types';
import type { OrderFlags } from '../OrderInfoMapping';
import { describeOwnDelivery, isOutOfKitchen, message, onBackground, writeCourierName } from './texts';

/** Green while the courier keeps to the time, red when late. */
export const getCourierETAColor = ({ courier, provider_state_for_app }: ApiOrderDetails): ColorType | undefined => {
  const seconds = courier?.estimated_time_to_provider_in_seconds;
  const state = courier?.state;
  // Zero still counts as on time here, though only for an accepted courier: 0 is green, -60 goes
  // on to red.
  const isInTime = state === 'accepted' && seconds !== undefined && seconds >= 0;
  if (isInTime || state === 'arrived_to_provider' || state === 'picked_up') return 'darkGreen';
  if (state && seconds !== undefined && seconds <= 0) return 'red';
  // What is left has no courier, no estimate, or time to spare in a state other than 'accepted'.
  return provider_state_for_app === 'waiting_preparing_confirmation' ? 'purple' : undefined;
};

const describeCourier = (order: ApiOrderDetails, courier: OrderCourier, takesCash: boolean): OrderCourierInfo => ({
  partial_name: { text: writeCourierName(courier), highlight: takesCash ? onBackground('cash-filled') : undefined },
  courier_state: courier.state,
  eta_highlight: takesCash ? 'neutral' : getCourierETAColor(order),
  phone_number: { text: courier.phone_number },
  courier_id: courier.courier_id,
});

const describeWithoutCourier = (order: ApiOrderDetails, flags: OrderFlags): OrderDisplayText => {
  if (flags.is_delivery_type_takeaway) {
    const calm: TextHighlight = { color: 'neutral', icons: ['pickup'] };
    const highlight = flags.does_provider_need_to_take_cash ? onBackground('pickup', 'cash-filled') : calm;
    return { ...message($tk.global.pickup), highlight };
  }
  if (!flags.is_own_delivery_enabled_for_order) return message($tk.components.OrderCard.courierNotAssigned);
  const state = order.provider_state_for_app;
  // The own-delivery label is neutral in the kitchen and loses its highlight after it.
  return { ...describeOwnDelivery(state), highlight: isOutOfKitchen(state) ? undefined : { color: 'neutral' } };
};

/** The order card's word on who takes the order away. */
export const getDeliveryInfo = (order: ApiOrderDetails, flags: OrderFlags): OrderCourierInfo =>
  order.courier
    ? describeCourier(order, order.courier, flags.does_provider_need_to_take_cash)
    : { partial_name: describeWithoutCourier(order, flags) };
