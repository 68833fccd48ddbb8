import type { Price } from '@/api/contract/records/shared';
import { flagsService } from '@/foundation/flags';
import { createMessageFormatter } from '@/foundation/translations/createMessageFormatter';
import { runOrderCommandAction } from '@/rdx/order/actions';
import { compareOrdersBySoundPriority, mapOrderToRunOrderAction } from '@/rdx/order/effects/runAutomaticActionsEpic';
import { makeApiOrder, makeOrderInfo, makePollingOrder } from '@/rdx/order/testing/orders';
import { type OrderCommand, shouldTreatAsEtaUpdate } from '@/rdx/order/types';
import { ETA_COLORS, getColorFromType, getEtaColor } from './colors';
import { getActionIntlId } from './commandTexts';
import { getTableFromTableInfo, getUniqueOrderItems } from './orderParts';
import {
  checkIfProviderHaveToTakeCash,
  getDiscountPercentLabel,
  getShowDishDiscountInline,
  getTotalPriceBreakdown,
  getUnitItemPrice,
} from './prices';

describe('the colour of the remaining time', () => {
  it.each([
    [Math.round(10 / 60), 'positive'],
    [Math.round(-20 / 60), 'warning'],
    [-5, 'warning'],
    [-6, 'negative'],
    [Number.NaN, 'positive'],
  ] as const)('%d minutes: %s', (minutes, expected) => {
    expect(getEtaColor(minutes)).toBe(ETA_COLORS[expected]);
  });

  it('skips the warning colour if a feature flag disables it', () => {
    const flags = { ...flagsService.getFlags(), disable_eta_yellow_warning_color: true };
    const spy = jest.spyOn(flagsService, 'getFlags').mockReturnValue(flags);
    expect(getEtaColor(-1)).toBe(ETA_COLORS.negative);
    spy.mockRestore();
  });

  it('uses the same white in both colour schemes', () => {
    expect(getColorFromType('white', true)).toBe(getColorFromType('white', false));
    expect(getColorFromType('neutral', true)).not.toBe(getColorFromType('neutral', false));
    expect(getColorFromType(undefined, true)).toBeUndefined();
  });
});

describe('the text of a button', () => {
  const { moveToNextStateButton, acceptAndPrepareParallelFlow, acceptAndWaitNotificationParallelFlow } =
    $tk.screens.ParallelFlow.IncomingOrders;

  it.each([
    ['DO_ACCEPT', 'platform', true, acceptAndPrepareParallelFlow],
    ['DO_ACCEPT', 'robot', false, acceptAndWaitNotificationParallelFlow],
    ['DO_ACCEPT', 'platform', undefined, moveToNextStateButton],
    ['DO_ACCEPT', 'takeaway', false, moveToNextStateButton],
    ['DO_FINISH_PREPARATION', 'dine_in', true, $tk.screens.PreparingOrders.ready],
    ['DO_FINISH_PREPARATION', 'platform', true, $tk.screens.PreparingOrders.readyForPickupOrderButton],
    ['OPEN_HELP', 'platform', true, undefined],
  ] as const)('%s of a %s order, prepared at once %s: %s', (type, delivery_type, isImmediate, expected) => {
    const order = makeApiOrder({ delivery_type, should_start_preparation_immediately: isImmediate });
    expect(getActionIntlId(type, order)).toBe(expected);
  });
});

it.each([
  ['own_delivery', 'parallel', 'pickup', false],
  ['own_delivery', 'parallel', 'drop_off', true],
  ['own_delivery', 'regular', 'pickup', true],
  ['platform', 'parallel', 'pickup', true],
  ['platform', 'parallel', 'drop_off', false],
] as const)(
  'the provider of a %s order, %s, takes the cash on %s: %s',
  (delivery_type, order_type, action, expected) => {
    const payment_info_list = [{ action, payment_method: 'cash', state: 'not_started' } as const];
    expect(checkIfProviderHaveToTakeCash({ delivery_type, order_type, payment_info_list })).toBe(expected);
  },
);

describe('prices', () => {
  const price = (value: number, changes: Partial<Price> = {}): Price => ({
    value,
    currency: 'EUR',
    price_str: `€${value}`,
    ...changes,
  });
  const priced = (discount_percent?: number) => ({ unit_item_price: price(9, { discount_percent }) });

  it('leave out fees of zero', () => {
    const fees = { delivery_fee: price(0), small_order_fee: price(-1), service_fee: price(1.5) };
    expect(getTotalPriceBreakdown({ final_price: price(22.5), ...fees })).toEqual({
      final_price: '€22.5',
      service_fee: '€1.5',
    });
  });

  it('are shown without the discount if that is shown once for the whole order', () => {
    const discounted = { unit_item_price: price(9, { original_price: price(10) }) };
    expect(getUnitItemPrice(discounted).value).toBe(9);
    expect(getUnitItemPrice(discounted, { isCappedDiscountOrder: true }).value).toBe(10);
    expect(getUnitItemPrice(priced(), { isCappedDiscountOrder: true }).value).toBe(9);
  });

  it.each([
    [10, [undefined, 5], true],
    [10, [undefined, 0], false],
    [undefined, [5], false],
    [10, undefined, false],
  ])('with %s %% off a dish and %j off its options are next to its name: %s', (discount, options, expected) => {
    expect(getShowDishDiscountInline({ ...priced(discount), options: options?.map(priced) })).toBe(expected);
  });

  it('show the discount', () => expect(getDiscountPercentLabel(12.5)).toBe('-12.5%'));
});

it.each([
  [{ table_name: 'Window', table_number: 7 }, 'Window'],
  [{ table_name: '', table_number: 7 }, 'Table 7'],
  [{ table_number: 7 }, 'Table 7'],
])('calls the table %j "%s"', (table, expected) => {
  expect(getTableFromTableInfo(table, createMessageFormatter('en-US'))).toBe(expected);
});

describe('automatic commands', () => {
  const command = (changes: Partial<OrderCommand>): OrderCommand => ({ type: 'DO_ACCEPT', payload: {}, ...changes });
  const sound = (priority: number) => command({ sound: { type: 'startPrepBeep', priority } });

  it('run without their sound, and some are skipped for a new order', () => {
    const automatic_commands = [sound(1), command({ type: 'DO_PICKED_UP', skip_on_init: true })];
    const run = (is_new: boolean) => mapOrderToRunOrderAction({ automatic_commands, is_new });
    const accept = runOrderCommandAction({ type: 'DO_ACCEPT', payload: {} });
    expect(run(true)).toEqual([accept]);
    expect(run(false)).toHaveLength(2);
    expect(mapOrderToRunOrderAction({ is_new: false })).toEqual([]);
  });

  it('are announced by priority', () => {
    const orders = [2, 0, 1].map((priority) => ({ automatic_commands: [command({}), sound(priority)] }));
    const sorted = orders.toSorted(compareOrdersBySoundPriority);
    expect(sorted).toEqual([orders[1], orders[2], orders[0]]);
  });
});

it('treats an estimate as new only if the order has changed its state', () => {
  const polled = makePollingOrder();
  expect(shouldTreatAsEtaUpdate(polled, makePollingOrder({ version: 0 }))).toBe(false);
  expect(shouldTreatAsEtaUpdate(polled, undefined)).toBe(true);
  expect(shouldTreatAsEtaUpdate(makePollingOrder({ order_preparation_eta: undefined }), polled)).toBe(false);
});

it('lists every dish once', () => {
  const item = (menu_item_id: number, amount: number) => {
    const price = { value: 1, currency: 'EUR', price_str: '€1' };
    const name = { value: 'Soup', locale: 'en-US' };
    const prices = { unit_item_price: price, total_item_price: price };
    return { user_basket_item_id: amount, menu_item_id, amount, name, ...prices, options: [] };
  };
  const items = [{ user_basket_id: 1, items: [item(1, 1), item(2, 1), item(1, 3)] }];
  expect(getUniqueOrderItems(makeOrderInfo({ items }))).toEqual([item(1, 3), item(2, 1)]);
  expect(getUniqueOrderItems(makeOrderInfo({ items: [] }))).toBeNull();
});
