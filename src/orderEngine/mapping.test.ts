/*
 * Checks the mapping of orders from three sides: mapOrder alone, generateOrdersMap with its
 * requests for cooking times, and the step that adds the app's own marks. The clock is frozen at a
 * fixed moment before each test, because states and time limits depend on it. Most cases give only
 * the fields that matter to them, and the helpers fill in the rest of the order and the settings.
 */
import { combineReducers } from '@reduxjs/toolkit';
import { AppApiClient } from '@/api/AppApiClient';
import { readReplyData } from '@/api/clients/readReplyData';
import { endpoints } from '@/api/contract/endpoints';
import type { ApiOrderDetails } from '@/api/contract/records/order';
import { allReducers } from '@/rdx/allReducers';
import { makeApiOrder, makeOrderInfo } from '@/rdx/order/testing/orders';
import type { OrderInfo } from '@/rdx/order/types';
import { convertOrderInfoFromAPIToOrderInfo, generateOrdersMap } from './fetchAndMapOrdersByIds';
import { mapOrder } from './mapOrder';
import type { OrderInfoMappingConfig } from './mappingContext';
import { makeConfig, nonInstant } from './testing/makeContext';

/**
 * In seconds, like the timestamps of the orders; the fake clock takes milliseconds.
 */
const NOW = 1_700_000_000;

beforeEach(() => jest.useFakeTimers({ now: NOW * 1000 }));
afterEach(() => jest.useRealTimers());

type Order = Partial<ApiOrderDetails>;
type Config = Partial<OrderInfoMappingConfig>;

/**
 * No cooking times are passed, and the version is an arbitrary 3 that these cases do not look at.
 */
const map = (order: Order, config?: Config) => mapOrder(makeApiOrder(order), makeConfig(config), undefined, 3);
const inState = (provider_state_for_app: ApiOrderDetails['provider_state_for_app']): Order => ({
  provider_state_for_app,
});

describe('the state of a scheduled takeaway order depends on the time', () => {
  // Due 600 seconds after the frozen clock, so a cooking time of 600 is the first that makes its
  // preparation begin now.
  const due: Order = {
    ...inState('accepted'),
    delivery_type: 'takeaway',
    dispatch_type: 'scheduled',
    expected_timestamp_when_preparation_is_ready: NOW + 600,
  };
  const atPickup = { ...due, expected_timestamp_when_preparation_is_ready: NOW };
  const confirmed = { is_scheduled_order_preparation_confirmed: true, is_start_preparation_alert_dismissed: true };

  // The pair 599 and 600 pins the limit to the second. The mark sits under 500, which has to match
  // the full_order_id that makeApiOrder gives. The last two rows change one field each, to show
  // that the order must be both scheduled and takeaway.
  it.each<[Order, Config, string]>([
    [due, { provider_average_cooking_time: 599 }, 'accepted'],
    [due, { provider_average_cooking_time: 600 }, 'waiting_preparing_confirmation'],
    [due, { provider_average_cooking_time: 600, app_local_order_state_map: { 500: confirmed } }, 'preparing'],
    [due, { provider_average_cooking_time: 0 }, 'accepted'],
    [atPickup, { provider_average_cooking_time: 0 }, 'waiting_preparing_confirmation'],
    [atPickup, {}, 'waiting_preparing_confirmation'],
    [{ ...due, dispatch_type: 'instant' }, { provider_average_cooking_time: 600 }, 'accepted'],
    [{ ...due, delivery_type: 'platform' }, { provider_average_cooking_time: 600 }, 'accepted'],
  ])('%j with %j: %s', (order, config, expected) => {
    expect(map(order, config).state).toBe(expected);
  });
});

// Each type is finished at its own point: takeaway at pickup, own delivery not before "delivered".
// "dine_out" is not among the types that end with pickup.
it.each<[Order, boolean]>([
  [{ ...inState('picked_up'), delivery_type: 'dine_out' }, false],
  [{ ...inState('picked_up'), delivery_type: 'takeaway' }, true],
  [{ ...inState('picked_up'), delivery_type: 'own_delivery' }, false],
  [{ ...inState('delivered'), delivery_type: 'own_delivery' }, true],
])('%j is dismissed automatically: %s', (order, expected) => {
  expect(map(order).should_be_dismissed).toBe(expected);
});

// The flow moves only accepted orders that are not takeaway; the last two rows show that takeaway
// and other states keep their usual group.
it.each<[Order, Config, number]>([
  [inState('accepted'), {}, 20],
  [inState('accepted'), nonInstant, 30],
  [{ ...inState('accepted'), delivery_type: 'takeaway' }, nonInstant, 20],
  [inState('failed'), nonInstant, 40],
])('%j with %j is in group %d of the list', (order, config, expected) => {
  expect(map(order, config).sorting_key).toBe(expected);
});

it('converts names to letters that every tablet can display, but keeps the original record', () => {
  const eater = { ...makeApiOrder().eater, partial_name: 'ᲐᲜᲐ Ბ.' };
  const order = map({ eater });
  // The second half guards the copying: if the name were replaced in place, the original record
  // would change too.
  expect([order.eater.partial_name.text, order.initial_order_details.eater]).toEqual(['ანა ბ.', eater]);
});

it('maps an order with almost no data', async () => {
  const { getOrdersByIdsForProviders: operation } = endpoints.deliveryProviderApp;
  const preparing = { order_id: 7, provider_id: 42, provider_state_for_app: 'preparing' };
  const takeaway = {
    order_id: 8,
    provider_state_for_app: 'accepted',
    delivery_type: 'takeaway',
    dispatch_type: 'scheduled',
  };
  // Neither order waits for confirmation, so the mapping sends no request through the real client.
  const { orders } = readReplyData(operation, { orders: [preparing, takeaway] });
  const client = new AppApiClient({ apiBaseUrl: 'http://127.0.0.1' });
  const { ordersMap, failures } = await generateOrdersMap(orders, () => makeConfig(), client, {});
  // The records carry no full_order_id, so the keys 7 and 8 come from order_id. The takeaway order
  // has no time at which it is due and therefore stays "accepted".
  expect([failures, ordersMap[7]?.state, ordersMap[8]?.state]).toEqual([[], 'preparing', 'accepted']);
});

it('fetches the cooking times of waiting orders one after another, and stops after five seconds', async () => {
  const client = new AppApiClient({ apiBaseUrl: 'http://127.0.0.1' });
  // Each answer takes three seconds, and a call that was given less than that fails, as a real
  // timeout would, though only after the three seconds.
  const ask = jest
    .spyOn(client.deliveryProviderClient.deliveryProviderApp, 'getAllowedCookingDurations2')
    .mockImplementation(async (_, options) => {
      await new Promise((resolve) => setTimeout(resolve, 3000));
      if (Number(options?.timeout) < 3000) throw new Error('timed out');
      return { cooking_durations_seconds: [600], cooking_duration_input_items: [] };
    });
  // Order 1 is being prepared and is not asked about. Order 2 gets the full 5000 ms and succeeds
  // at 3000. Order 3 gets the remaining 2000 and fails at 6000. For order 4 the rest is negative,
  // so no call is made.
  const orders = [1, 2, 3, 4].map((order_id) =>
    makeApiOrder({ order_id, ...(order_id === 1 && inState('preparing')) }),
  );
  // Not awaited yet: the promise can settle only after the fake clock has been moved on.
  const mapping = generateOrdersMap(orders, () => makeConfig(), client, {});
  await jest.advanceTimersByTimeAsync(2999);
  // Just before the first answer there is still one call, which rules out parallel requests.
  expect(ask).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(3001);
  // Order 1 is missing from this list because no times were needed for it, not because it has
  // some.
  expect((await mapping).orderIdsWithoutDurations).toEqual([3, 4]);
  expect(Object.keys((await mapping).ordersMap)).toHaveLength(4);
});

describe("the app's own marks on", () => {
  const reducer = combineReducers(allReducers);
  const initial = reducer(undefined, { type: 'start' });
  // Without stored marks the order counts as new. An empty object stands for a known order that is
  // hidden, since is_visible is false unless the case overrides it.
  const convert = (order: Order, stored?: Partial<OrderInfo>, state = initial) => {
    const mapped = map(order);
    const id = mapped.full_order_id;
    const storedOrders = stored ? { [id]: makeOrderInfo({ is_visible: false, ...stored }) } : {};
    return convertOrderInfoFromAPIToOrderInfo({ [id]: mapped }, storedOrders, state)[id];
  };
  const group: Order = { delivery_type: 'dine_in', full_order_id: '500-1' };
  const preparing = inState('preparing');

  // Only the fields named in the last column are compared.
  it.each<[string, Order, Partial<OrderInfo> | undefined, Partial<OrderInfo>]>([
    ['a new order', {}, undefined, { is_new: true, has_new_state: true, full_sorting_key: '10.0', is_visible: false }],
    ['a known order', {}, {}, { is_new: false, has_new_state: false, full_sorting_key: '10.0', is_visible: false }],
    ['an order that staff have opened', {}, { is_visible: true }, { is_visible: true }],
    ['an accepted order', preparing, {}, { is_visible: true, has_new_state: true }],
    ['a failed order', inState('failed'), {}, { should_show_failure_alert: true }],
    [
      'one whose failure was seen',
      inState('failed'),
      { should_show_failure_alert: false },
      { should_show_failure_alert: false },
    ],
    ['a group at a table', group, {}, { is_visible: false }],
    ['a group that staff have opened', group, { is_visible: true }, { is_visible: true }],
    ['the base of a table', { ...group, full_order_id: '500', ...preparing }, {}, { is_visible: false }],
  ])('%s', (_case, order, stored, expected) => {
    expect(convert(order, stored)).toMatchObject(expected);
  });

  it('a dismissed group, which stays hidden', () => {
    const state = { ...initial, order: { ...initial.order, dismissedOrders: { '500-1': 500 } } };
    // Both the stored mark and the state "preparing" would speak for showing it; the dismissal
    // outweighs them.
    expect(convert({ ...group, ...preparing }, { is_visible: true }, state)?.is_visible).toBe(false);
  });
});

it.each([
  [true, 'Pikk 1'],
  [false, undefined],
])('has the address only if the provider delivers itself (%s)', (is_own_delivery_enabled_for_provider, street) => {
  // The address is in the record in both cases, so the provider's setting alone makes the
  // difference.
  const client = { user_id: 9001, partial_name: 'Ann B.', phone_number: '+3725550101' };
  const eater = { ...client, own_delivery_info: { address: 'Pikk 1', lat: 59.4, lng: 24.7, phone_number: '' } };
  const order = map({ delivery_type: 'own_delivery', eater }, { is_own_delivery_enabled_for_provider });
  expect(order.eater.address?.address).toBe(street);
});
