import type { OrderItem } from '@/api/contract/records/order';
import type { OrderInfo } from '@/rdx/order/types';

interface Dish {
  amount?: number;
  category?: string;
  price?: string;
  percent?: number;
  options?: OrderItem[];
  note?: string;
}

let lastId = 0;

export const makeDish = (
  name: string,
  { amount = 1, category, price = '', percent, options = [], note }: Dish = {},
) => {
  const cost = { value: 1, currency: 'EUR', price_str: price };
  lastId += 1;
  return {
    user_basket_item_id: lastId,
    menu_item_id: lastId,
    name: { value: name, locale: 'en-US' },
    category_name: category === undefined ? undefined : { value: category, locale: 'en-US' },
    amount,
    unit_item_price: { ...cost, discount_percent: percent },
    total_item_price: cost,
    options,
    user_note: note,
  };
};

/** An order with everything that a receipt can show, in several scripts. */
export const richOrder: Partial<OrderInfo> = {
  delivery_type: 'own_delivery',
  dispatch_type: 'scheduled',
  scheduled_order: { pick_up_timestamp: 1_700_003_600, is_preparing_stage: false },
  printer: { order_type_intl_id: $tk.receipt.delivery },
  provider_name: { value: 'Trattoria Вулик', locale: 'en-US' },
  eater: {
    partial_name: { text: 'Оксана Ґ.' },
    phone_number: { text: '+380 44 555 01 01' },
    vat_code: { text: 'CZ12345678' },
    postal_code: { text: '110 00' },
    address: {
      address: 'Žižkovská 12',
      address2: '3. patro',
      note: 'Zvoňte dvakrát a nechte to u dveří bytu číslo 123',
      lat: 0,
      lng: 0,
      phone_number: '',
    },
  },
  items: [
    {
      user_basket_id: 1,
      user_note: 'Без цибулі, будь ласка!\nჩანგალი არ მინდა\n\u001b@\u0007and napkins',
      items: [
        makeDish('Margherita', {
          amount: 2,
          category: 'Pizza',
          price: '€ 16.20',
          percent: 10,
          options: [makeDish('Extra cheese'), makeDish('Olives', { amount: 2 })],
        }),
        makeDish('Limonáda s bezovým květem', { category: 'Nápoje', price: '€ 2.55', percent: 15 }),
        makeDish('Burger με πατάτες τηγανητές και φέτα', {
          amount: 12,
          category: 'Pizza',
          price: '€ 108.00',
          percent: 20,
          options: [makeDish('Bacon', { percent: 20 })],
          note: 'χωρίς αλάτι',
        }),
        makeDish('Хачапурі'),
      ],
    },
  ],
  total: { text: '€ 126.75' },
  total_price_breakdown: {
    final_price: '€ 130.74',
    final_price_secondary_currency: '255.70 лв.',
    delivery_fee: '€ 2.99',
    service_fee: '€ 1.00',
  },
  waiter_tip: '€ 2.00',
};
