import type { DeliveryType } from '../../src/api/contract/enums/DeliveryProviderAppService';
import { makeOrder } from '../content/makeOrder';
import { openKitchen } from '../content/openKitchen';
import type { OrderOptions } from '../content/orderOptions';
import type { Order } from '../state/Order';
import { advanceOrder } from './advanceOrder';
import { settleCash } from './cash';
import { type OrderCommandName, runOrderCommand } from './orderCommands';
import type { OrderFlow } from './orderFlow';
import { leadingPart } from './orderProgress';

const kitchen = openKitchen(42, { name: 'Test Kitchen', icon: 'Pizza', cuisine: 'pizzeria', hasDrivers: true }, 0);
const instant: OrderFlow = kitchen.info.provider_settings.order_flow_settings;

type Command = OrderCommandName | 'confirmCash' | 'rejectCash';

const runCommand = (order: Order, command: Command, flow: OrderFlow, at: number) => {
  if (command === 'confirmCash') return settleCash(order, 'finished', at);
  if (command === 'rejectCash') return settleCash(order, 'failed', at);
  return runOrderCommand(order, command, { item_group_id: order.parts[0].itemGroupId }, flow, at);
};

const describeOrder = (order: Order) => {
  const cash = order.payments.filter(({ payment_method }) => payment_method === 'cash').map(({ state }) => state);
  return [leadingPart(order).state, order.courier?.state, ...cash].filter(Boolean).join(' ');
};

/** Simulates an order second by second, and returns its changes by time, whether they came from staff or from the platform. */
const simulate = (options: OrderOptions, commands: Record<number, Command>, flow = instant) => {
  let order = makeOrder(kitchen, { item_count: 1, ...options }, 500, false, 0);
  const changes: Record<number, string> = { 0: describeOrder(order) };
  for (let now = 1; now <= 6000; now++) {
    const before = order;
    order = advanceOrder(order, flow, now);
    const command = commands[now];
    if (command) order = runCommand(order, command, flow, now);
    if (order !== before) {
      changes[now] = describeOrder(order);
      expect(order.version).toBe(before.version + 1);
    }
  }
  return changes;
};

describe('an order from its creation to its end', () => {
  test('a platform order is picked up by a courier', () => {
    expect(simulate({}, { 10: 'acceptOrder2', 310: 'finishPreparation2' })).toEqual({
      0: 'waiting_confirmation',
      10: 'preparing',
      20: 'preparing accepted',
      310: 'waiting_pickup accepted',
      370: 'waiting_pickup arrived_to_provider',
      390: 'picked_up picked_up',
    });
  });

  test('a courier who pays in cash leaves only after staff confirmed the payment', () => {
    const commands = {
      10: 'acceptOrder2',
      1000: 'finishPreparation2',
      1010: 'rejectCash',
      1100: 'confirmCash',
    } as const;
    expect(simulate({ payment: 'cash' }, commands)).toEqual({
      0: 'waiting_confirmation not_started not_started',
      10: 'preparing not_started not_started',
      20: 'preparing accepted not_started not_started',
      910: 'preparing arrived_to_provider not_started not_started',
      1000: 'waiting_pickup arrived_to_provider in_progress not_started',
      1010: 'waiting_pickup arrived_to_provider failed not_started',
      1040: 'waiting_pickup arrived_to_provider in_progress not_started',
      1100: 'waiting_pickup arrived_to_provider finished not_started',
      1101: 'picked_up picked_up finished not_started',
    });
  });

  test.each<[DeliveryType, OrderOptions, Record<number, Command>, Record<number, string>]>([
    [
      'takeaway',
      { payment: 'cash' },
      { 5: 'acceptOrder2', 600: 'finishPreparation2', 700: 'setOrderAsPickedUp2' },
      {
        0: 'waiting_confirmation not_started',
        5: 'accepted not_started',
        600: 'waiting_pickup not_started',
        700: 'picked_up finished',
      },
    ],
    [
      'own_delivery',
      { payment: 'cash' },
      { 5: 'acceptOrder2', 600: 'finishPreparation2', 700: 'setOrderAsPickedUp2', 900: 'setOrderAsDelivered2' },
      {
        0: 'waiting_confirmation not_started',
        5: 'preparing not_started',
        600: 'waiting_pickup not_started',
        700: 'picked_up in_progress',
        900: 'delivered finished',
      },
    ],
    [
      'dine_in',
      {},
      { 5: 'acceptOrder2', 600: 'finishPreparation2' },
      { 0: 'waiting_confirmation', 5: 'preparing', 600: 'waiting_pickup', 630: 'picked_up' },
    ],
    [
      'dine_out',
      {},
      { 5: 'acceptOrder2', 600: 'finishPreparation2' },
      { 0: 'waiting_confirmation', 5: 'preparing', 600: 'waiting_pickup', 630: 'picked_up' },
    ],
  ])('%s', (delivery_type, options, commands, changes) => {
    expect(simulate({ delivery_type, ...options }, commands)).toEqual(changes);
  });

  test('a deferred order waits for the platform, a scheduled one for its time and then for staff', () => {
    const deferred = simulate({ dispatch_type: 'deferred', delivery_type: 'own_delivery' }, { 10: 'acceptOrder2' });
    expect(deferred).toEqual({ 0: 'waiting_confirmation', 10: 'accepted', 130: 'preparing' });
    const options: OrderOptions = { dispatch_type: 'scheduled', ready_in_seconds: 3600, delivery_type: 'own_delivery' };
    expect(simulate(options, { 10: 'acceptOrder2' })).toEqual({
      0: 'waiting_confirmation',
      10: 'accepted',
      2700: 'waiting_preparing_confirmation',
      2760: 'preparing',
    });
  });

  test('other actors move orders on where the provider’s settings say so', () => {
    const flow: OrderFlow = {
      waiting_confirmation: { condition_type: 'by_other_actor' },
      accepted: { condition_type: 'auto_optimised' },
      waiting_preparing_confirmation: { condition_type: 'by_app_after_notification' },
    };
    expect(simulate({ delivery_type: 'own_delivery' }, {}, flow)).toEqual({
      0: 'waiting_confirmation',
      20: 'accepted',
      40: 'waiting_preparing_confirmation',
      100: 'preparing',
    });
  });

  test('an order that is not accepted in time', () => {
    expect(simulate({}, {})).toEqual({ 0: 'waiting_confirmation', 300: 'did_not_respond' });
  });

  test('overdue steps are applied together, each with its own time', () => {
    const order = makeOrder(kitchen, { state: 'dispatch_first_init' }, 500, false, 0);
    const later = advanceOrder(order, instant, 1_000_000);
    expect([leadingPart(later).state, later.endedAt, later.version]).toEqual(['did_not_respond', 300, 3]);
  });
});

describe('commands that the order’s state does not allow', () => {
  test.each<[string, DeliveryType, Command[], Command]>([
    ['ALREADY_IN_THIS_STATE', 'takeaway', ['acceptOrder2'], 'acceptOrder2'],
    ['DUPLICATE_STATE_TRANSITION', 'takeaway', ['acceptOrder2', 'finishPreparation2'], 'acceptOrder2'],
    ['INVALID_TRANSITION_FOR_CURRENT_ORDER_STATE', 'takeaway', ['acceptOrder2'], 'rejectOrder2'],
    ['INVALID_TRANSITION_FOR_CURRENT_ORDER_STATE', 'takeaway', ['rejectOrder2'], 'acceptOrder2'],
    ['INVALID_TRANSITION_FOR_CURRENT_ORDER_STATE', 'takeaway', [], 'finishPreparation2'],
    [
      'INVALID_TRANSITION_FOR_CURRENT_ORDER_STATE',
      'platform',
      ['acceptOrder2', 'finishPreparation2'],
      'setOrderAsPickedUp2',
    ],
    ['INVALID_TRANSITION_FOR_CURRENT_ORDER_STATE', 'platform', ['acceptOrder2'], 'confirmCash'],
  ])('%s: %s order after %j: %s', (refusal, delivery_type, before, command) => {
    const order = before.reduce(
      (known, one) => runCommand(known, one, instant, 10),
      makeOrder(kitchen, { delivery_type }, 500, false, 0),
    );
    expect(() => runCommand(order, command, instant, 20)).toThrow(refusal);
  });
});
