import { type Infer, num, optional, record, text, undefinedIfMissing } from '../schema';

export const localisedText = record({ value: text, locale: text });
export type LocalisedText = Infer<typeof localisedText>;

const plainPriceFields = {
  /** In whole units of the currency: 10 is ten euros. */
  value: undefinedIfMissing(num),
  currency: text,
  /** The amount as formatted by the platform. It is shown as it is. */
  price_str: text,
  /** The same amount in the market's second currency. */
  price_str_secondary_currency: optional(text),
};

export const priceFields = {
  ...plainPriceFields,
  /** Item prices: the amount before discounts. */
  original_price: optional(record(plainPriceFields)),
  discount_percent: optional(num),
};

export const price = record(priceFields);
export type Price = Infer<typeof price>;
