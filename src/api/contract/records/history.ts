import { NegativeRatingReason, ProviderOrderState, RatingType } from '../enums/DeliveryProviderAppService';
import { bool, enumOf, type Infer, int, list, oneOf, optional, orNull, record, type Schema, text } from '../schema';
import { basket, commonOrderFields, ownDeliveryInfo } from './order';
import { localisedText, price } from './shared';

export const orderHistoryPages = record({
  /** All orders of the window, also those beyond the pages. */
  total_order_count: int,
  totals_by_currency: list(price),
  /** `start` is a page's highest id, `end` its lowest one minus 1. */
  pages: list(record({ start: int, end: int })),
});
export type OrderHistoryPages = Infer<typeof orderHistoryPages>;

const positiveRating = record({ type: oneOf(RatingType.POSITIVE) });
const negativeRating = record({
  type: oneOf(RatingType.NEGATIVE),
  reasons: list(enumOf(NegativeRatingReason)),
  description: orNull(text),
});
const anyRating = record({ type: enumOf(RatingType) });

export type CourierRating = Infer<typeof positiveRating> | Infer<typeof negativeRating>;

const isNegative = (value: unknown) =>
  typeof value === 'object' && value !== null && 'type' in value && value.type === RatingType.NEGATIVE;

export const courierRating: Schema<CourierRating> = {
  inspect: (value, at) => (isNegative(value) ? negativeRating : anyRating).inspect(value, at),
};

const dineInInfo = record({ is_paid: bool, dining_table_number: int, dining_table_name: optional(text) });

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
  user_refund_id: int,
  deducted_amount: price,
  created: int,
  reason_list: list(record({ value: text })),
  items: list(record({ quantity: int, name: localisedText })),
});
export type OrderRefund = Infer<typeof refund>;

export const apiPastOrder = record({
  ...commonOrderFields,
  order_created_timestamp: int,
  order_waiting_confirmation_transition_timestamp: int,
  order_state: enumOf(ProviderOrderState),
  baskets: list(basket),
  eater: pastEater,
  courier: pastCourier,
  rating: optional(eaterRating),
  refunds_details: optional(list(refund)),
});
export type ApiPastOrder = Infer<typeof apiPastOrder>;
