import { Settings } from 'luxon';
import { createMessageFormatter } from '@/foundation/translations/createMessageFormatter';
import { makeOrderInfo } from '@/rdx/order/testing/orders';
import type { OrderInfo } from '@/rdx/order/types';
import { createConsolePrinter } from '../drivers/ConsolePrinter';
import { makeDish, richOrder } from '../testing/richOrder';
import { createReceipt, type ReceiptOptions } from './createReceipt';
import { getItemStrings } from './getItemStrings';

beforeEach(() => {
  Settings.defaultZone = 'Europe/Prague';
  jest.spyOn(TarvAdjustedDate, 'now').mockReturnValue(1_700_000_000_000);
});
afterEach(() => {
  Settings.defaultZone = 'system';
  jest.restoreAllMocks();
});

const allOn = {
  locale: 'en-US',
  isDarkKitchen: true,
  isPrintingCategoryNamesEnabled: true,
  isOptionPrefixEnabled: true,
  isServiceReceiptLabelEnabled: true,
};
const allOff = { isDarkKitchen: false };

/** Returns the printed text, without the spaces at the ends of lines. */
const readPaper = async (order: OrderInfo, options: ReceiptOptions) => {
  const written: string[] = [];
  const driver = createConsolePrinter((text) => written.push(text));
  const printer = { name: '', identifier: '', type: 'Console' } as const;
  const layout = driver.getLayoutSettings(printer);
  const receipt = createReceipt(order, 1500, options, layout, createMessageFormatter('en-US'));
  await driver.print(printer, receipt, new AbortController().signal);
  return written.join().replace(/ +$/gm, '');
};

test('a receipt has everything that the kitchen needs to know', async () => {
  expect(await readPaper(makeOrderInfo(richOrder), allOn)).toBe(`
                   Tarv Food

                Service receipt

                  order #A1B2
                Trattoria Вулик
               25 minutes (23:38)
         scheduled (15 Nov 2023, 00:13)
                    delivery
                   Оксана Ґ.
                VAT: CZ12345678
               +380 44 555 01 01
                  Žižkovská 12
                    3. patro
                     110 00
 Zvoňte dvakrát a nechte to u dveří bytu číslo
                      123

[Без цибулі, будь ласка!                     ]
[ჩანგალი არ მინდა                            ]
[@ and napkins                               ]

Pizza
------------------------------------------------
2 x Margherita                           € 16.20
  ----------------------------------------- -10%
  > Extra cheese
  > 2 x Olives

12 x Burger με πατάτες τηγανητές και    € 108.00
     φέτα -20%
   ---------------------------------------------
   > Bacon -20%
[χωρίς αλάτι]

Nápoje
------------------------------------------------
1 x Limonáda s bezovým květem             € 2.55
                                            -15%

???
------------------------------------------------
1 x Хачапурі

Sub Total                               € 126.75
Delivery fee                              € 2.99
Service fee                               € 1.00

Total                                   € 130.74
                                      255.70 лв.
Tips                                      € 2.00
`);
});

const atTable = { delivery_type: 'dine_in', dispatch_type: 'instant', printer: undefined } as const;
const discount = { value: 5, currency: 'EUR', price_str: '€ 5.00' };

test.each<[string, Partial<OrderInfo>, RegExp[], RegExp[]]>([
  [
    'a dine-in order shows the table instead of the guest',
    { ...atTable, dine_in_table_info: { table_number: 7 } },
    [/^ +Table 7$/m],
    [/Оксана|minutes|delivery$|Žižkovská/m],
  ],
  ['without a table, it shows the guest', { ...atTable, dine_in_table_info: null }, [/Оксана/], [/Žižkovská/]],
  [
    'a capped discount is shown once, and dishes have their full price',
    { total_discount: { ...discount, is_capped: true } },
    [/^Entire menu discount +-€ 5.00$/m],
    [/-\d+%/],
  ],
  ['any other discount is shown at the dishes', { total_discount: discount }, [/-10%/], [/Entire/]],
  ['without a basket, the prices are still shown', { items: [] }, [/^Total +€ 130.74$/m], [/\d x /]],
  [
    'without a breakdown, there is one total',
    { total_price_breakdown: undefined, total_secondary_currency: '247 лв.' },
    [/^Total +€ 126.75$/m, /^ +247 лв.$/m],
    [/Sub|fee/],
  ],
  [
    'a delivery without a fee is shown, too',
    { total_price_breakdown: { final_price: '€ 1', small_order_fee: '€ 2' } },
    [/^Delivery fee$/m, /^Small order fee +€ 2$/m],
    [/Service fee/],
  ],
])('%s', async (_, changes, present, absent) => {
  const paper = await readPaper(makeOrderInfo({ ...richOrder, ...changes }), allOff);
  for (const pattern of present) expect(paper).toMatch(pattern);
  for (const pattern of absent) expect(paper).not.toMatch(pattern);
});

test.each([
  [
    29,
    '>',
    makeDish('Margherita', {
      amount: 2,
      price: '€ 16.20',
      percent: 10,
      options: [makeDish('Extra cheese'), makeDish('Olives', { amount: 2 })],
    }),
    [
      '2 x Margherita        € 16.20',
      '  ---------------------- -10%',
      '  > Extra cheese             ',
      '  > 2 x Olives               ',
    ],
  ],
  [
    29,
    '>',
    makeDish('Lemonade', { price: '€ 2.55', percent: 15 }),
    ['1 x Lemonade           € 2.55', '                         -15%'],
  ],
  [
    27,
    null,
    makeDish('Burger', { price: '€ 8.00', percent: 20, options: [makeDish('Bacon', { amount: 0, percent: 20 })] }),
    ['1 x Burger -20%      € 8.00', '  -------------------------', '  Bacon -20%               '],
  ],
])('a dish with %i characters per line and the option prefix %j', (width, prefix, dish, lines) => {
  expect(getItemStrings(dish, width, prefix, false)).toEqual(lines);
});
