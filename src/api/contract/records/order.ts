import {
  CourierOrderState,
  DeliveryDispatchType,
  DeliveryOrderType,
  DeliveryType,
  ExtendedProviderOrderState,
  OrderPaymentAction,
  OrderPaymentMethod,
  OrderPaymentState,
  ProviderAppInputEvaluation,
  ProviderOrderState,
} from '../enums/DeliveryProviderAppService';
import { bool, enumOf, type Infer, int, lazy, list, num, optional, orNull, record, type Schema, text } from '../schema';
import { localisedText, price, priceFields } from './shared';

const paymentInfo = record({
  /** Pickup: paid at the provider. Drop-off: paid at the eater's door. */
  action: enumOf(OrderPaymentAction),
  payment_method: enumOf(OrderPaymentMethod),
  state: enumOf(OrderPaymentState),
});
export type PaymentInfo = Infer<typeof paymentInfo>;

const itemFields = {
  user_basket_item_id: int,
  menu_item_id: int,
  name: localisedText,
  category_name: optional(localisedText),
  amount: int,
  unit_item_price: price,
  total_item_price: price,
  user_note: optional(text),
};
const plainItem = record(itemFields);
export interface OrderItem extends Infer<typeof plainItem> {
  /** The options chosen; these have no category and no options of their own. */
  options: OrderItem[];
}
const orderItem: Schema<OrderItem> = record({ ...itemFields, options: list(lazy(() => orderItem)) });

export const basket = record({ user_basket_id: int, user_note: optional(text), items: list(orderItem) });
export type Basket = Infer<typeof basket>;

export const ownDeliveryInfo = record({
  address: text,
  delivery_address_second_line: optional(text),
  note: optional(text),
  lat: num,
  lng: num,
  phone_number: text,
});
export type OwnDeliveryInfo = Infer<typeof ownDeliveryInfo>;

const eater = record({
  user_id: int,
  partial_name: text,
  phone_number: text,
  /** Given when staff may not see the whole number; `phone_number` is then empty. */
  partial_phone_number: optional(text),
  vat_code: optional(text),
  own_delivery_info: optional(ownDeliveryInfo),
});
export type Eater = Infer<typeof eater>;

const orderCourier = record({
  courier_id: int,
  partial_name: text,
  phone_number: text,
  state: enumOf(CourierOrderState),
  estimated_time_to_provider_in_seconds: int,
});
export type OrderCourier = Infer<typeof orderCourier>;

const totalItemPrice = record({
  ...priceFields,
  total_discount_amount: optional(price),
  /** The discount is shown once for the whole order. */
  is_price_capped: optional(bool),
});

const priceBreakdown = record({
  final_price: price,
  delivery_fee: optional(price),
  small_order_fee: optional(price),
  service_fee: optional(price),
});
export type PriceBreakdown = Infer<typeof priceBreakdown>;

/** What an open and a past order have in common. */
export const commonOrderFields = {
  order_id: int,
  /** Short reference for people, without its "#". */
  order_reference_id: text,
  order_type: enumOf(DeliveryOrderType),
  delivery_type: enumOf(DeliveryType),
  payment_info_list: list(paymentInfo),
  total_item_price: totalItemPrice,
  total_price_breakdown: optional(priceBreakdown),
  waiter_tip: optional(price),
};

export const apiOrderDetails = record({
  ...commonOrderFields,
  /** The order id in decimal; the item groups of a dine-in order have texts of their own. */
  full_order_id: text,
  provider_id: int,
  provider_state: enumOf(ProviderOrderState),
  provider_state_for_app: enumOf(ExtendedProviderOrderState),
  dispatch_type: enumOf(DeliveryDispatchType),
  should_start_preparation_immediately: optional(bool),
  warnings: record({ alco_items: bool, takeaway_order: bool, tarv_payment: bool, cash_payment: bool }),
  eater,
  is_eater_phone_number_masked: bool,
  eater_address_details: record({ postal_code: optional(text) }),
  courier: orNull(orderCourier),
  created_at: int,
  timestamp_when_preparation_was_started: orNull(int),
  timestamp_when_preparation_was_finished: orNull(int),
  expected_timestamp_when_preparation_is_ready: int,
  expected_timestamp_when_waiting_confirmation_expires: int,
  user_baskets: list(basket),
  item_group_id: optional(int),
  dine_in_table_info: optional(record({ table_number: int, table_name: optional(text) })),
});
export type ApiOrderDetails = Infer<typeof apiOrderDetails>;

export const cookingDurations = record({
  cooking_durations_seconds: list(int),
  cooking_duration_input_items: list(record({ duration_seconds: int, evaluation: enumOf(ProviderAppInputEvaluation) })),
});
export type CookingDurations = Infer<typeof cookingDurations>;

const cookingTimeFeedback = record({
  /** Negative when the order was ready early. */
  order_preparation_discrepancy_seconds: int,
  do_show_late_cooking_time_feedback_overlay: bool,
  do_show_early_cooking_time_feedback_overlay: bool,
});
export type CookingTimeFeedback = Infer<typeof cookingTimeFeedback>;

export const finishedPreparation = record({ order_cooking_time_overlay_data: optional(cookingTimeFeedback) });
