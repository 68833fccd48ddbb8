import type { OrderPaymentState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { ApiOrderDetails, PaymentInfo } from '@/api/contract/records/order';
import { makeApiOrder } from '@/rdx/order/testing/orders';
import { generateAutomaticCommands, generateCommandsForOrder } from './commands';
import type { OrderInfoMappingConfig } from './mappingContext';
import { makeContext, nonInstant } from './testing/makeContext';

type Order = Partial<ApiOrderDetails>;
type Config = Partial<OrderInfoMappingConfig>;

const cash = (action: PaymentInfo['action'], state: OrderPaymentState): Order => ({
  payment_info_list: [{ action, payment_method: 'cash', state }],
});
const scheduled: Order = { dispatch_type: 'scheduled' };
const takeaway: Order = { delivery_type: 'takeaway' };
const own: Order = { delivery_type: 'own_delivery' };
const begunHere: Config = {
  app_local_order_state_map: {
    500: { is_scheduled_order_preparation_confirmed: true, is_start_preparation_alert_dismissed: true },
  },
};

const generate = (changes: Order, config?: Config) => {
  const order = makeApiOrder(changes);
  const items = [
    { duration_seconds: 600, evaluation: 'recommended' },
    { duration_seconds: 3600, evaluation: 'not_recommended' },
  ] as const;
  return generateCommandsForOrder('500', order, makeContext(order, config), [600, 3600], [...items]);
};

const atOnce = { is_instant_parallel_escape_hatch: true };
const onlyHere = { is_mock_scheduled_order_state_transition: true };

describe('the main button', () => {
  it.each<[ApiOrderDetails['provider_state_for_app'], Order, Config, [string?, object?]]>([
    ['waiting_confirmation', {}, {}, ['DO_ACCEPT']],
    ['accepted', {}, {}, ['DO_START_WAITING_FOR_PREP_CONFIRMATION', atOnce]],
    ['accepted', {}, nonInstant, []],
    ['accepted', takeaway, {}, ['DO_FINISH_PREPARATION']],
    ['accepted', { ...takeaway, ...scheduled }, {}, []],
    ['waiting_preparing_confirmation', {}, {}, ['DO_START_PREPARATION', atOnce]],
    ['waiting_preparing_confirmation', {}, nonInstant, []],
    ['waiting_preparing_confirmation', scheduled, {}, ['DO_START_PREPARATION', onlyHere]],
    ['waiting_preparing_confirmation', scheduled, begunHere, []],
    ['preparing', {}, {}, ['DO_FINISH_PREPARATION']],
    ['preparing', scheduled, {}, ['DO_START_PREPARATION', onlyHere]],
    ['preparing', scheduled, begunHere, ['DO_FINISH_PREPARATION']],
    ['waiting_pickup', {}, {}, []],
    ['waiting_pickup', own, {}, ['DO_PICKED_UP']],
    ['waiting_pickup', { ...takeaway, ...cash('pickup', 'finished') }, {}, ['DO_PICKED_UP']],
    ['waiting_pickup', cash('pickup', 'finished'), {}, []],
    ['picked_up', {}, {}, []],
    ['picked_up', own, {}, ['DO_DELIVERED']],
    ['failed', {}, {}, ['DO_DISMISS']],
    ['rejected', {}, {}, ['DO_DISMISS']],
    ['did_not_respond', {}, {}, ['DO_DISMISS']],
    ['delivered', own, {}, []],
    ['dispatch_first_init', {}, {}, []],
  ])('in %s, with %j and %j: %j', (provider_state_for_app, changes, config, [type, extras]) => {
    const [, primary] = generate({ ...changes, provider_state_for_app }, config);
    const next = { on_success_command_portrait_mode: { type: 'NAVIGATE_TO_LIST', payload: {} } };
    expect(primary).toEqual(type && { type, payload: { order_id: '500', ...extras }, ...next });
  });

  it.each<[Order, string, boolean]>([
    [{ ...takeaway, ...cash('pickup', 'not_started') }, 'OPEN_RECEIVE_TAKEAWAY_CASH', false],
    [cash('pickup', 'not_started'), 'OPEN_RECEIVE_COURIER_CASH', true],
    [cash('pickup', 'in_progress'), 'OPEN_RECEIVE_COURIER_CASH', false],
    [
      { ...own, provider_state_for_app: 'picked_up', ...cash('drop_off', 'in_progress') },
      'OPEN_RECEIVE_OWN_DELIVERY_CASH',
      false,
    ],
    [
      { ...own, provider_state_for_app: 'picked_up', ...cash('drop_off', 'finished') },
      'OPEN_RECEIVE_OWN_DELIVERY_CASH',
      true,
    ],
  ])('for the cash of %j: %s, disabled %s', (changes, type, disabled) => {
    const [, primary] = generate({ provider_state_for_app: 'waiting_pickup', ...changes });
    expect(primary).toEqual({ type, payload: { order_id: '500' }, disabled });
  });
});

it.each<[string, string, Order, Config]>([
  ['waits to be accepted', 'OPEN_DELAY', {}, {}],
  ['waits where staff may not delay orders', 'OPEN_HELP', {}, { is_delay_enabled_for_provider: false }],
  ['is scheduled', 'OPEN_HELP', scheduled, {}],
  ['is for a table', 'OPEN_HELP', { delivery_type: 'dine_in' }, {}],
  ['is accepted', 'OPEN_HELP', { provider_state_for_app: 'accepted' }, {}],
])('the side button, if the order %s: %s', (_case, type, changes, config) => {
  expect(generate(changes, config)[0]?.type).toBe(type);
});

it('offers the allowed cooking times, and those that are recommended or not', () => {
  expect(generate({})[0]?.payload).toEqual({
    order_id: '500',
    cooking_durations: [600, 3600],
    recommended_cooking_durations: [600],
    discouraged_cooking_durations: [3600],
  });
});

describe('automatic commands', () => {
  const byApp = { condition_type: 'by_app_after_notification' } as const;
  const automatic: Config = {
    order_flow_settings: { waiting_confirmation: byApp, waiting_preparing_confirmation: byApp },
  };
  const starting: Order = {
    provider_state: 'waiting_preparing_confirmation',
    provider_state_for_app: 'waiting_preparing_confirmation',
  };
  const ring = { type: 'incomingOrderRing', priority: 0, max_duration_millis: 6500 };
  const longRing = { type: 'startPrepRing', priority: 0, max_duration_millis: 15_000 };
  const beep = { type: 'startPrepBeep', priority: 0 };

  it.each<[string, Order, Config, [string, object] | null | undefined]>([
    ['accept a new order', {}, automatic, ['DO_ACCEPT', ring]],
    ['accept a scheduled order, but do not start it', scheduled, automatic, ['DO_ACCEPT', ring]],
    ['leave a new order to staff', {}, {}, undefined],
    ['do nothing with an order of another type', { order_type: 'regular' }, automatic, undefined],
    ['start the preparation', starting, automatic, ['DO_START_PREPARATION', beep]],
    [
      'starts it with a long ring',
      starting,
      { ...automatic, is_long_start_prep_sound_enabled: true },
      ['DO_START_PREPARATION', longRing],
    ],
    ['start the preparation of a scheduled order', { ...starting, ...scheduled }, {}, ['DO_START_PREPARATION', beep]],
    ['leave the start of a scheduled takeaway order to staff', { ...starting, ...scheduled, ...takeaway }, {}, null],
  ])('%s', (_case, changes, config, expected) => {
    const order = makeApiOrder(changes);
    const commands = generateAutomaticCommands(order, makeContext(order, config));
    const [type, sound] = expected ?? [];
    expect(commands).toEqual(expected === null ? [] : expected && [{ type, payload: { order_id: '500' }, sound }]);
  });
});
