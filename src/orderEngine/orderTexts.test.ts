import type { ApiOrderDetails, OrderCourier } from '@/api/contract/records/order';
import { makeApiOrder } from '@/rdx/order/testing/orders';
import { getCourierETAColor, getDeliveryInfo } from './deliveryInfo';
import type { OrderInfoMappingConfig } from './mappingContext';
import {
  generateAdditionalNotes,
  getFailedReason,
  getHeaderEta,
  getNotificationPin,
  getPrinterInfo,
  getShortOrderInfo,
  getShowInfoETA,
} from './orderTexts';
import { makeContext, nonInstant } from './testing/makeContext';

type Order = Partial<ApiOrderDetails>;
type Config = Partial<OrderInfoMappingConfig>;
type State = ApiOrderDetails['provider_state_for_app'];

const courier: OrderCourier = {
  courier_id: 88,
  partial_name: 'Mari K.',
  phone_number: '',
  state: 'accepted',
  estimated_time_to_provider_in_seconds: 540,
};
const cashOnPickup: Order = { payment_info_list: [{ action: 'pickup', payment_method: 'cash', state: 'finished' }] };
const scheduled: Order = { dispatch_type: 'scheduled' };
const takeaway: Order = { delivery_type: 'takeaway' };
const ownDelivery: Config = { is_own_delivery_enabled_for_provider: true };
const own: Order = { delivery_type: 'own_delivery' };
const inState = (provider_state_for_app: State): Order => ({ provider_state_for_app });

const describeOrder = (changes: Order, config?: Config) => {
  const order = makeApiOrder(changes);
  const context = makeContext(order, config);
  return { order, context, flags: context.flags, short: getShortOrderInfo(order, context.flags) };
};

it.each<[OrderCourier['state'], number, State, string | undefined]>([
  ['accepted', 30, 'preparing', 'darkGreen'],
  ['accepted', 0, 'preparing', 'darkGreen'],
  ['accepted', -60, 'preparing', 'red'],
  ['arrived_to_provider', 0, 'waiting_pickup', 'darkGreen'],
  ['arrived_to_client', -10, 'picked_up', 'red'],
  ['waiting_confirmation', 60, 'waiting_preparing_confirmation', 'purple'],
  ['waiting_confirmation', 60, 'preparing', undefined],
])('colours a courier in state %s, %d seconds away, of an order in %s: %s', (state, seconds, orderState, colour) => {
  const moving = { ...courier, state, estimated_time_to_provider_in_seconds: seconds };
  expect(getCourierETAColor(makeApiOrder({ courier: moving, ...inState(orderState) }))).toBe(colour);
});

describe('the text on who picks up the order', () => {
  const cashHighlight = { highlight_background: true, color: 'neutral', icons: ['cash-filled'] };

  it('is the courier, with a mark for cash', () => {
    const { order, flags, short } = describeOrder({ courier, ...cashOnPickup });
    const text = { text: '88 Mari K.', highlight: cashHighlight };
    expect(getDeliveryInfo(order, flags)).toMatchObject({ partial_name: text, eta_highlight: 'neutral' });
    expect(short.delivery_info.partial_name).toEqual({ ...text, highlight_on_focus: cashHighlight });
  });

  const { pickup, ownDelivery: byOwnDriver } = $tk.global;
  const { courierNotAssigned, courierNotAssignedAppV2 } = $tk.components.OrderCard;
  const { delivering } = $tk.screens.ParallelFlow.ReadyOrders;
  const neutral = { color: 'neutral' };

  it.each<[string, Order, Config, [string, object?], [string, object?, object?]]>([
    [
      'the customer',
      takeaway,
      {},
      [pickup, { ...neutral, icons: ['pickup'] }],
      [pickup, { color: 'white', icons: ['pickup'] }, { ...neutral, icons: ['pickup'] }],
    ],
    ['no courier yet', {}, {}, [courierNotAssigned], [courierNotAssignedAppV2, { color: 'white' }, { color: 'gray' }]],
    ["the provider's own driver", own, ownDelivery, [byOwnDriver, neutral], [byOwnDriver, { color: 'white' }, neutral]],
    [
      "the provider's own driver, on the way",
      { ...own, ...inState('picked_up') },
      ownDelivery,
      [delivering],
      [delivering],
    ],
  ])('is %s', (_case, changes, config, [cardId, cardHighlight], [rowId, highlight, highlight_on_focus]) => {
    const { order, flags, short } = describeOrder(changes, config);
    const card = { intl_props: { intl_id: cardId }, highlight: cardHighlight };
    expect(getDeliveryInfo(order, flags)).toEqual({ partial_name: card });
    const row = { intl_props: { intl_id: rowId }, highlight, highlight_on_focus };
    expect(short.delivery_info).toEqual({ partial_name: row });
  });
});

const { infoETA } = $tk.components.OrderCard;

it.each<[string, Order, Config, string, string | undefined, string | undefined]>([
  ['a new order', {}, {}, 'countdown', infoETA.regular, infoETA.value],
  [
    'a new order that has to wait',
    { should_start_preparation_immediately: false },
    {},
    'countdown',
    infoETA.deferredPreparationNoCourierV2,
    infoETA.value,
  ],
  ["the provider's own driver", own, ownDelivery, 'countdown', infoETA.ownDelivery, infoETA.value],
  [
    'an agreed time',
    { ...takeaway, ...scheduled, ...inState('accepted') },
    {},
    'scheduledTime',
    infoETA.scheduledPickup,
    infoETA.scheduledValue,
  ],
  [
    'a scheduled order that is being prepared',
    { ...scheduled, ...inState('preparing') },
    {},
    'countdown',
    undefined,
    infoETA.value,
  ],
  ['an accepted order that the platform starts', inState('accepted'), nonInstant, 'empty', undefined, undefined],
  ['the same order once it is started', inState('preparing'), nonInstant, 'countdown', undefined, infoETA.value],
  ['a table', { delivery_type: 'dine_in' }, {}, 'empty', undefined, infoETA.value],
  ['an order that is ready', inState('waiting_pickup'), {}, 'empty', undefined, undefined],
])('the time of %s', (_case, changes, config, etaType, infoText, headerValue) => {
  const { order, flags, short } = describeOrder(changes, config);
  expect(short.eta_type).toBe(etaType);
  expect(getShowInfoETA(order, flags)?.text_intl_id).toBe(infoText);
  expect(getHeaderEta(order, flags)?.value_intl_id).toBe(headerValue);
});

describe('the pin', () => {
  const startByApp: Config = {
    ...nonInstant,
    order_flow_settings: { waiting_preparing_confirmation: { condition_type: 'by_app_after_notification' } },
  };
  const marked = (mark: 'is_scheduled_order_preparation_confirmed' | 'is_instant_start_preparation_order'): Config => ({
    ...startByApp,
    app_local_order_state_map: {
      500: {
        is_scheduled_order_preparation_confirmed: false,
        is_start_preparation_alert_dismissed: false,
        [mark]: true,
      },
    },
  });

  it.each<[State, string, Order, Config, string | undefined]>([
    ['waiting_confirmation', 'any order', {}, {}, 'UNACCEPTED'],
    ['waiting_preparing_confirmation', 'an instant order', {}, {}, undefined],
    ['waiting_preparing_confirmation', 'an order that the platform starts', {}, nonInstant, 'START_PREPARING'],
    ['waiting_preparing_confirmation', "the provider's own driver", own, { ...nonInstant, ...ownDelivery }, undefined],
    ['waiting_preparing_confirmation', 'a scheduled order', scheduled, {}, 'START_PREPARING'],
    ['preparing', 'a scheduled order', scheduled, {}, 'START_PREPARING'],
    [
      'preparing',
      'a scheduled order that staff have started',
      scheduled,
      marked('is_scheduled_order_preparation_confirmed'),
      undefined,
    ],
    ['preparing', 'an order that the app starts', {}, startByApp, 'START_PREPARING'],
    [
      'preparing',
      'an order that was accepted to start at once',
      {},
      marked('is_instant_start_preparation_order'),
      undefined,
    ],
    ['preparing', 'an order that staff start', {}, nonInstant, undefined],
    ['failed', 'any order', {}, {}, 'FAILED'],
    ['rejected', 'any order', {}, {}, undefined],
  ])('in %s, for %s', (state, _case, changes, config, expected) => {
    const { order, context } = describeOrder({ ...changes, ...inState(state) }, config);
    expect(getNotificationPin(order, context)?.type).toBe(expected);
  });
});

it('lists additional notes', () => {
  const write = (changes: Order, config?: Config) => {
    const { order, flags } = describeOrder(changes, config);
    return generateAdditionalNotes(order, flags).map(({ intl_props }) => intl_props);
  };
  const warnings = { alco_items: false, takeaway_order: false, tarv_payment: false, cash_payment: true };
  expect(write({ warnings })).toEqual([{ intl_id: $tk.components.OrderCard.warnings.cashPayment }]);
  expect(write(inState('accepted'), nonInstant)).toEqual([
    { intl_id: $tk.screens.ParallelFlow.AcceptedOrders.actionTaken },
  ]);
  const received = (value: string) => [{ intl_id: $tk.screens.ReadyOrders.receivedLabel, intl_values: { value } }];
  const paid = { ...cashOnPickup, ...inState('waiting_pickup') };
  expect(write(paid)).toEqual(received('€21.00'));
  const total_price_breakdown = { final_price: { value: 23.9, currency: 'EUR', price_str: '€23.90' } };
  expect(write({ ...paid, total_price_breakdown })).toEqual(received('€23.90'));
});

it('labels failures, finished orders and receipts', () => {
  expect(getFailedReason(makeApiOrder(inState('did_not_respond')))?.intl_props?.intl_id).toBe(
    $tk.components.FailedOrderRow.didNotRespond,
  );
  expect(getFailedReason(makeApiOrder())).toBeUndefined();
  const ready = inState('waiting_pickup');
  expect(describeOrder(ready, nonInstant).short.status_label?.highlight).toEqual({ color: 'green' });
  expect(describeOrder(ready).short.status_label).toBeUndefined();
  const receipts = [{}, takeaway, { ...takeaway, ...cashOnPickup }, { delivery_type: 'dine_in' as const }];
  expect(receipts.map((changes) => getPrinterInfo(makeApiOrder(changes))?.order_type_intl_id)).toEqual([
    $tk.receipt.delivery,
    $tk.receipt.takeaway.tarvPayment,
    $tk.receipt.takeaway.cash,
    undefined,
  ]);
});
