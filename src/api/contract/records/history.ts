import { NegativeRatingReason, ProviderOrderState, RatingType } from '../enums/DeliveryProviderAppService';
import {
  bool,
  byType,
  enumOf,
  type Infer,
  int,
  invalid,
  list,
  optional,
  orNull,
  record,
  required,
  seconds,
  text,
  undefinedIfMissing,
  withFallback,
} from '../schema';
import { basket, commonOrderFields, ownDeliveryInfo } from './order';
import { localisedText, price } from './shared';

export const orderHistoryPages = record({
  /** The number of all orders in the time window, also of those beyond the pages. */
  total_order_count: undefinedIfMissing(int),
  totals_by_currency: list(price),
  /** `start` is a page's highest id, `end` its lowest one minus 1. */
  pages: required(list(record({ start: int, end: int }))),
});
export type OrderHistoryPages = Infer<typeof orderHistoryPages>;

export const courierRating = byType({
  [RatingType.POSITIVE]: {},
  [RatingType.NEGATIVE]: { reasons: list(enumOf(NegativeRatingReason)), description: orNull(text) },
});
export type CourierRating = Infer<typeof courierRating>;

const dineInInfo = record({
  is_paid: bool,
  dining_table_number: undefinedIfMissing(int),
  dining_table_name: optional(text),
});

const pastEater = record({
  partial_name: text,
  vat_code: optional(text),
  own_delivery_info: optional(ownDeliveryInfo),
  dine_in_info: optional(dineInInfo),
});

const pastCourier = record({
  courier_id: orNull(int),
  partial_name: text,
  phone_number: text,
  provider_rating: optional(courierRating),
});

const eaterRating = record({
  rating_value: int,
  comment: optional(text),
  highlights: optional(list(record({ key: text, localisedText: text }))),
});

const refund = record({
  user_refund_id: undefinedIfMissing(int),
  deducted_amount: price,
  created: undefinedIfMissing(seconds),
  reason_list: list(record({ value: text })),
  items: list(record({ quantity: undefinedIfMissing(int), name: localisedText })),
});
export type OrderRefund = Infer<typeof refund>;

export const apiPastOrder = record({
  ...commonOrderFields,
  order_created_timestamp: withFallback(
    seconds,
    invalid,
    (order) => order.order_waiting_confirmation_transition_timestamp,
  ),
  order_waiting_confirmation_transition_timestamp: withFallback(
    seconds,
    invalid,
    (order) => order.order_created_timestamp,
  ),
  order_state: undefinedIfMissing(enumOf(ProviderOrderState)),
  baskets: list(basket),
  eater: pastEater,
  courier: pastCourier,
  rating: optional(eaterRating),
  refunds_details: optional(list(refund)),
});
export type ApiPastOrder = Infer<typeof apiPastOrder>;
