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
import {
  bool,
  enumOf,
  type Infer,
  int,
  lazy,
  list,
  num,
  optional,
  orElse,
  orNull,
  promised,
  record,
  type Schema,
  seconds,
  text,
  unusable,
  vital,
} from '../schema';
import { localisedText, price, priceFields } from './shared';

const paymentInfo = record({
  /** Pickup: paid at the provider. Drop-off: paid at the eater's door. */
  action: enumOf(OrderPaymentAction),
  payment_method: enumOf(OrderPaymentMethod),
  state: orElse(enumOf(OrderPaymentState), 'not_started'),
});
export type PaymentInfo = Infer<typeof paymentInfo>;

const itemFields = {
  user_basket_item_id: promised(int),
  menu_item_id: promised(int),
  name: localisedText,
  category_name: optional(localisedText),
  amount: promised(int),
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

export const basket = record({ user_basket_id: promised(int), user_note: optional(text), items: list(orderItem) });
export type Basket = Infer<typeof basket>;

export const ownDeliveryInfo = record({
  address: text,
  delivery_address_second_line: optional(text),
  note: optional(text),
  lat: promised(num),
  lng: promised(num),
  phone_number: text,
});
export type OwnDeliveryInfo = Infer<typeof ownDeliveryInfo>;

const eater = record({
  user_id: promised(int),
  partial_name: text,
  phone_number: text,
  /** Given when staff may not see the whole number; `phone_number` is then empty. */
  partial_phone_number: optional(text),
  vat_code: optional(text),
  own_delivery_info: optional(ownDeliveryInfo),
});
export type Eater = Infer<typeof eater>;

const orderCourier = record({
  courier_id: promised(int),
  partial_name: text,
  phone_number: text,
  state: promised(enumOf(CourierOrderState)),
  estimated_time_to_provider_in_seconds: promised(seconds),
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
  order_id: orElse(int, unusable, ({ full_order_id }) => Number.parseInt(String(full_order_id), 10)),
  /** Short reference for people, without its "#". */
  order_reference_id: text,
  order_type: orElse(enumOf(DeliveryOrderType), 'parallel'),
  delivery_type: orElse(enumOf(DeliveryType), 'platform'),
  payment_info_list: list(paymentInfo),
  total_item_price: totalItemPrice,
  total_price_breakdown: optional(priceBreakdown),
  waiter_tip: optional(price),
};

const stateForApp = orElse(enumOf(ExtendedProviderOrderState), unusable, ({ provider_state }) => provider_state);

export const apiOrderDetails = record({
  ...commonOrderFields,
  /** The order id in decimal; the item groups of a dine-in order have texts of their own. */
  full_order_id: orElse(text, unusable, ({ order_id }) => String(order_id)),
  /** 0 when the answer does not tell it; whoever asked knows it. */
  provider_id: orElse(int, 0),
  provider_state: orElse(enumOf(ProviderOrderState), 'picked_up', (order) => order.provider_state_for_app),
  /** A state that this version does not know stays as it came: the order is then not mapped, and its last record stays. */
  provider_state_for_app: {
    ...stateForApp,
    getFallback: ({ provider_state_for_app: state } = {}) =>
      typeof state === 'string' ? (state as ExtendedProviderOrderState) : unusable,
  },
  dispatch_type: orElse(enumOf(DeliveryDispatchType), 'instant'),
  should_start_preparation_immediately: optional(bool),
  warnings: record({ alco_items: bool, takeaway_order: bool, tarv_payment: bool, cash_payment: bool }),
  eater,
  is_eater_phone_number_masked: bool,
  eater_address_details: record({ postal_code: optional(text) }),
  courier: orNull(orderCourier),
  created_at: promised(seconds),
  timestamp_when_preparation_was_started: orNull(seconds),
  timestamp_when_preparation_was_finished: orNull(seconds),
  expected_timestamp_when_preparation_is_ready: promised(seconds),
  expected_timestamp_when_waiting_confirmation_expires: promised(seconds),
  user_baskets: list(basket),
  item_group_id: optional(int),
  dine_in_table_info: optional(record({ table_number: promised(int), table_name: optional(text) })),
});
export type ApiOrderDetails = Infer<typeof apiOrderDetails>;

export const cookingDurations = record({
  cooking_durations_seconds: vital(list(seconds)),
  cooking_duration_input_items: list(
    record({ duration_seconds: seconds, evaluation: enumOf(ProviderAppInputEvaluation) }),
  ),
});
export type CookingDurations = Infer<typeof cookingDurations>;

const cookingTimeFeedback = record({
  /** Negative when the order was ready early. */
  order_preparation_discrepancy_seconds: seconds,
  do_show_late_cooking_time_feedback_overlay: bool,
  do_show_early_cooking_time_feedback_overlay: bool,
});
export type CookingTimeFeedback = Infer<typeof cookingTimeFeedback>;

export const finishedPreparation = record({ order_cooking_time_overlay_data: optional(cookingTimeFeedback) });
