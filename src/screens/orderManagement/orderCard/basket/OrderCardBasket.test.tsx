import { render, screen } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import type { OrderItem } from '@/api/contract/records/order';
import type { Price } from '@/api/contract/records/shared';
import type { TotalDiscount } from '@/rdx/order/types';
import { OrderCardBasket } from './OrderCardBasket';

const price = (value: number, changes: Partial<Price> = {}): Price => ({
  value,
  currency: 'EUR',
  price_str: `€${value}`,
  ...changes,
});
/** A price with a discount of 20 %. */
const reduced = (value: number) => price(value, { discount_percent: 20, original_price: price(value / 0.8) });

const dish = (changes: Partial<OrderItem> = {}): OrderItem => ({
  user_basket_item_id: 1,
  menu_item_id: 7,
  name: { value: 'Soup', locale: 'en-US' },
  amount: 1,
  unit_item_price: price(4),
  total_item_price: price(4),
  options: [],
  ...changes,
});
const bread = (changes: Partial<OrderItem> = {}) => dish({ name: { value: 'Bread', locale: 'en-US' }, ...changes });

const discount = (is_capped: boolean): TotalDiscount => ({ value: 2, currency: 'EUR', price_str: '€2', is_capped });

const readTexts = (node: ReactTestInstance): string[] =>
  node.children.flatMap((child) => (typeof child === 'string' ? child : readTexts(child)));

test.each<[string, Partial<OrderItem>, TotalDiscount | undefined, string]>([
  ['one', {}, undefined, '1 Soup €4'],
  ['several', { amount: 2, total_item_price: price(8) }, undefined, '2 Soup (€4) €8'],
  ['one with options', { options: [bread({ amount: 3 })] }, undefined, '1 Soup (€4) 3 Bread (€4) €4'],
  ['one with an option whose amount is 0', { options: [bread({ amount: 0 })] }, undefined, '1 Soup (€4) Bread (€4) €4'],
  [
    'one with a discount of 0 %',
    {
      unit_item_price: price(4, { discount_percent: 0 }),
      options: [bread({ unit_item_price: price(1, { discount_percent: 0 }) })],
    },
    undefined,
    '1 Soup (€4) Bread (€1) €4',
  ],
  ['a discounted one', { unit_item_price: reduced(4) }, discount(false), '1 Soup €4 -20%'],
  [
    'a discounted one with a discounted option',
    { unit_item_price: reduced(4), options: [bread({ unit_item_price: reduced(1.6) })] },
    undefined,
    '1 Soup (€4) -20% Bread (€1.6) -20% €4',
  ],
  [
    'one with a discount on the whole basket',
    { amount: 2, unit_item_price: reduced(4), total_item_price: reduced(8) },
    discount(true),
    '2 Soup (€5) €10 Entire menu discount -€2',
  ],
])('the basket lists %s', (_case, changes, totalDiscount, expected) => {
  const basket = { user_basket_id: 1, items: [dish(changes)] };
  render(<OrderCardBasket orderBasket={basket} orderId={500} totalDiscount={totalDiscount} />);
  const texts = readTexts(screen.getByTestId($tid.components.OrderCard.basket));
  const words = texts.filter((text) => !/[\uE000-\uF8FF]/.test(text)).map((text) => text.trim());
  expect(words.join(' ')).toBe(expected);
});
