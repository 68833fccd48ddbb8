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
  invalid,
  lazy,
  list,
  num,
  optional,
  orNull,
  record,
  required,
  type Schema,
  seconds,
  text,
  undefinedIfMissing,
  withFallback,
} from '../schema';
import { localisedText, price, priceFields } from './shared';

const paymentInfo = record({
  /** Pickup: paid at the provider. Drop-off: paid at the eater's door. */
  action: enumOf(OrderPaymentAction),
  payment_method: enumOf(OrderPaymentMethod),
  state: withFallback(enumOf(OrderPaymentState), 'not_started'),
});
export type PaymentInfo = Infer<typeof paymentInfo>;

const itemFields = {
  user_basket_item_id: undefinedIfMissing(int),
  menu_item_id: undefinedIfMissing(int),
  name: localisedText,
  category_name: optional(localisedText),
  amount: undefinedIfMissing(int),
  unit_item_price: price,
  total_item_price: price,
  user_note: optional(text),
};
const plainItem = record(itemFields);
export interface OrderItem extends Infer<typeof plainItem> {
  /** The chosen options, which have no category and no options of their own. */
  options: OrderItem[];
}
const orderItem: Schema<OrderItem> = record({ ...itemFields, options: list(lazy(() => orderItem)) });

export const basket = record({
  user_basket_id: undefinedIfMissing(int),
  user_note: optional(text),
  items: list(orderItem),
});
export type Basket = Infer<typeof basket>;

export const ownDeliveryInfo = record({
  address: text,
  delivery_address_second_line: optional(text),
  note: optional(text),
  lat: undefinedIfMissing(num),
  lng: undefinedIfMissing(num),
  phone_number: text,
});
export type OwnDeliveryInfo = Infer<typeof ownDeliveryInfo>;

const eater = record({
  user_id: undefinedIfMissing(int),
  partial_name: text,
  phone_number: text,
  /** Set when staff may not see the whole number; `phone_number` is then empty. */
  partial_phone_number: optional(text),
  vat_code: optional(text),
  own_delivery_info: optional(ownDeliveryInfo),
});
export type Eater = Infer<typeof eater>;

const orderCourier = record({
  courier_id: undefinedIfMissing(int),
  partial_name: text,
  phone_number: text,
  state: undefinedIfMissing(enumOf(CourierOrderState)),
  estimated_time_to_provider_in_seconds: undefinedIfMissing(seconds),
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
  order_id: withFallback(int, invalid, ({ full_order_id }) => Number.parseInt(String(full_order_id), 10)),
  /** Short reference for people, without its "#". */
  order_reference_id: text,
  order_type: withFallback(enumOf(DeliveryOrderType), 'parallel'),
  delivery_type: withFallback(enumOf(DeliveryType), 'platform'),
  payment_info_list: list(paymentInfo),
  total_item_price: totalItemPrice,
  total_price_breakdown: optional(priceBreakdown),
  waiter_tip: optional(price),
};

const stateForApp = withFallback(enumOf(ExtendedProviderOrderState), invalid, ({ provider_state }) => provider_state);

export const apiOrderDetails = record({
  ...commonOrderFields,
  /** The order id in decimal; the item groups of a dine-in order have texts of their own. */
  full_order_id: withFallback(text, invalid, ({ order_id }) => String(order_id)),
  /** 0 when it is missing in the response. The caller knows which provider it has requested. */
  provider_id: withFallback(int, 0),
  provider_state: withFallback(enumOf(ProviderOrderState), 'picked_up', (order) => order.provider_state_for_app),
  /**
   * Keeps a state that this version doesn't know. The mapping of the order then fails, and the app goes on with the
   * order's last record.
   */
  provider_state_for_app: {
    ...stateForApp,
    getFallback: ({ provider_state_for_app: state } = {}) =>
      typeof state === 'string' ? (state as ExtendedProviderOrderState) : invalid,
  },
  dispatch_type: withFallback(enumOf(DeliveryDispatchType), 'instant'),
  should_start_preparation_immediately: optional(bool),
  warnings: record({ alco_items: bool, takeaway_order: bool, tarv_payment: bool, cash_payment: bool }),
  eater,
  is_eater_phone_number_masked: bool,
  eater_address_details: record({ postal_code: optional(text) }),
  courier: orNull(orderCourier),
  created_at: undefinedIfMissing(seconds),
  timestamp_when_preparation_was_started: orNull(seconds),
  timestamp_when_preparation_was_finished: orNull(seconds),
  expected_timestamp_when_preparation_is_ready: undefinedIfMissing(seconds),
  expected_timestamp_when_waiting_confirmation_expires: undefinedIfMissing(seconds),
  user_baskets: list(basket),
  item_group_id: optional(int),
  dine_in_table_info: optional(record({ table_number: undefinedIfMissing(int), table_name: optional(text) })),
});
export type ApiOrderDetails = Infer<typeof apiOrderDetails>;

export const cookingDurations = record({
  cooking_durations_seconds: required(list(seconds)),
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
