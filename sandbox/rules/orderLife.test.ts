import type { DeliveryType } from '../../src/api/contract/enums/DeliveryProviderAppService';
import { makeOrder } from '../content/makeOrder';
import { openKitchen } from '../content/openKitchen';
import type { OrderWish } from '../content/orderWish';
import type { Order } from '../state/Order';
import { advanceOrder } from './advanceOrder';
import { settleCash } from './cash';
import { type OrderCommandName, runOrderCommand } from './orderCommands';
import type { OrderFlow } from './orderFlow';
import { leadingPart } from './orderWay';

const kitchen = openKitchen(42, { name: 'Test Kitchen', icon: 'Pizza', cuisine: 'pizzeria', hasDrivers: true }, 0);
const instant: OrderFlow = kitchen.info.provider_settings.order_flow_settings;

type Deed = OrderCommandName | 'confirmCash' | 'rejectCash';

const carryOut = (order: Order, deed: Deed, flow: OrderFlow, at: number) => {
  if (deed === 'confirmCash') return settleCash(order, 'finished', at);
  if (deed === 'rejectCash') return settleCash(order, 'failed', at);
  return runOrderCommand(order, deed, { item_group_id: order.parts[0].itemGroupId }, flow, at);
};

const describeOrder = (order: Order) => {
  const cash = order.payments.filter(({ payment_method }) => payment_method === 'cash').map(({ state }) => state);
  return [leadingPart(order).state, order.courier?.state, ...cash].filter(Boolean).join(' ');
};

/** Lets an order live second by second, and notes what it becomes: by whom it was moved does not matter. */
const lifeOf = (wish: OrderWish, deeds: Record<number, Deed>, flow = instant) => {
  let order = makeOrder(kitchen, { item_count: 1, ...wish }, 500, false, 0);
  const life: Record<number, string> = { 0: describeOrder(order) };
  for (let now = 1; now <= 6000; now++) {
    const before = order;
    order = advanceOrder(order, flow, now);
    const deed = deeds[now];
    if (deed) order = carryOut(order, deed, flow, now);
    if (order !== before) {
      life[now] = describeOrder(order);
      expect(order.version).toBe(before.version + 1);
    }
  }
  return life;
};

describe('from the order to its end', () => {
  test('a courier comes for a platform order', () => {
    expect(lifeOf({}, { 10: 'acceptOrder2', 310: 'finishPreparation2' })).toEqual({
      0: 'waiting_confirmation',
      10: 'preparing',
      20: 'preparing accepted',
      310: 'waiting_pickup accepted',
      370: 'waiting_pickup arrived_to_provider',
      390: 'picked_up picked_up',
    });
  });

  test('a courier who pays in cash leaves only when the money was taken', () => {
    const deeds = { 10: 'acceptOrder2', 1000: 'finishPreparation2', 1010: 'rejectCash', 1100: 'confirmCash' } as const;
    expect(lifeOf({ payment: 'cash' }, deeds)).toEqual({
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

  test.each<[DeliveryType, OrderWish, Record<number, Deed>, Record<number, string>]>([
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
  ])('%s', (delivery_type, wish, deeds, life) => {
    expect(lifeOf({ delivery_type, ...wish }, deeds)).toEqual(life);
  });

  test('a deferred order waits for the platform, a scheduled one for its time and then for the client', () => {
    const deferred = lifeOf({ dispatch_type: 'deferred', delivery_type: 'own_delivery' }, { 10: 'acceptOrder2' });
    expect(deferred).toEqual({ 0: 'waiting_confirmation', 10: 'accepted', 130: 'preparing' });
    const wish: OrderWish = { dispatch_type: 'scheduled', ready_in_seconds: 3600, delivery_type: 'own_delivery' };
    expect(lifeOf(wish, { 10: 'acceptOrder2' })).toEqual({
      0: 'waiting_confirmation',
      10: 'accepted',
      2700: 'waiting_preparing_confirmation',
      2760: 'preparing',
    });
  });

  test('the provider’s settings say who moves an order on', () => {
    const flow: OrderFlow = {
      waiting_confirmation: { condition_type: 'by_other_actor' },
      accepted: { condition_type: 'auto_optimised' },
      waiting_preparing_confirmation: { condition_type: 'by_app_after_notification' },
    };
    expect(lifeOf({ delivery_type: 'own_delivery' }, {}, flow)).toEqual({
      0: 'waiting_confirmation',
      20: 'accepted',
      40: 'waiting_preparing_confirmation',
      100: 'preparing',
    });
  });

  test('nobody answers', () => {
    expect(lifeOf({}, {})).toEqual({ 0: 'waiting_confirmation', 300: 'did_not_respond' });
  });

  test('all steps that fell due are made at once, each at its own time', () => {
    const order = makeOrder(kitchen, { state: 'dispatch_first_init' }, 500, false, 0);
    const later = advanceOrder(order, instant, 1_000_000);
    expect([leadingPart(later).state, later.endedAt, later.version]).toEqual(['did_not_respond', 300, 3]);
  });
});

describe('a command that comes too early or too late', () => {
  test.each<[string, DeliveryType, Deed[], Deed]>([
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
  ])('%s: %s order after %j: %s', (refusal, delivery_type, before, deed) => {
    const order = before.reduce(
      (known, one) => carryOut(known, one, instant, 10),
      makeOrder(kitchen, { delivery_type }, 500, false, 0),
    );
    expect(() => carryOut(order, deed, instant, 20)).toThrow(refusal);
  });
});
