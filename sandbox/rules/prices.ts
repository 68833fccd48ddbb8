/*
 * Builds euro prices whose number and text come from the same rounded value.
 */
import type { OrderItem } from '../../src/api/contract/records/order';
import type { Price } from '../../src/api/contract/records/shared';
import type { Complete } from '../../src/api/contract/schema';

const CURRENCY = 'EUR';

const inCents = (value: number) => Math.round(value * 100) / 100;

export const euros = (value: number): Complete<Price> => ({
  value: inCents(value),
  currency: CURRENCY,
  price_str: `€${inCents(value).toFixed(2)}`,
});

/**
 * A missing value counts as 0. Rounding the sum removes floating-point noise: 0.1 + 0.2 gives 0.3
 * and "€0.30".
 */
export const sumOf = (prices: Price[]) => euros(prices.reduce((sum, { value = 0 }) => sum + value, 0));

export const totalOf = (items: OrderItem[]) => sumOf(items.map((item) => item.total_item_price));
