import { endpoints } from '../src/api/contract/endpoints';
import { type Sandbox, startSandbox } from './startSandbox';
import { TestClient } from './testClient';

const { deliveryProviderApp: app, deliveryPolling, deliveryMenu, dpUkraineAirAlert } = endpoints;

const start = 1_700_000_000;
let now = start;
let sandbox: Sandbox;
let client: TestClient;
let provider_id = 0;

beforeAll(async () => {
  sandbox = await startSandbox({ clock: { now: () => now * 1000 } });
});
afterAll(() => sandbox.close());

beforeEach(async () => {
  now = start;
  client = new TestClient(sandbox.url);
  const account = sandbox.operator.addAccount();
  [provider_id] = account.provider_ids;
  await client.signIn(account.username);
});

const poll = () => client.call(deliveryPolling.polling, { order_ids: [] });
const command = (order_id: number, item_group_id?: number) => ({
  order_id,
  provider_id,
  city_id: 1,
  active_feature_flags: {},
  order_state_change_metadata: { ...(item_group_id !== undefined && { item_group_id }) },
});

test('ended orders leave the polls after a minute, and are in the history', async () => {
  const { order_id } = sandbox.operator.addOrder({ provider_id });
  await client.call(app.rejectOrder2, { ...command(order_id), reason: 'closed' });
  now += 59;
  expect((await poll()).orders).toMatchObject([{ order_id, provider_state: 'rejected' }]);
  now += 1;
  expect((await poll()).orders).toEqual([]);
  const page = { provider_id, start: order_id, end: order_id + 1 };
  const { orders } = await client.call(app.getOrderHistoryDetails2, page);
  expect(orders).toMatchObject([{ order_id, order_state: 'rejected' }]);
});

test('the groups of a dine-in order have states of their own, and the order has that of the least advanced one', async () => {
  const { order_id } = sandbox.operator.addOrder({ provider_id, delivery_type: 'dine_in', item_count: 4 });
  const read = async () => {
    const ids = { requests_per_provider: [{ provider_id, order_ids: [order_id] }] };
    return (await client.call(app.getOrdersByIdsForProviders, ids)).orders;
  };
  const [, first, second] = await read();
  expect(await client.ask(app.acceptOrder2, command(order_id))).toMatchObject({ code: 702 });
  await client.call(app.acceptOrder2, command(order_id, first?.item_group_id));
  const states = (await read()).map((record) => [record.full_order_id, record.provider_state]);
  expect(states).toEqual([
    [`${order_id}`, 'waiting_confirmation'],
    [`${order_id}-1`, 'preparing'],
    [`${order_id}-2`, 'waiting_confirmation'],
  ]);
  await client.call(app.rejectOrder2, { ...command(order_id, second?.item_group_id), reason: 'closed' });
  expect((await poll()).orders).toMatchObject([{ order_id, provider_state: 'preparing', version: 3 }]);
});

test('an order is only returned for its own provider', async () => {
  const account = sandbox.operator.addAccount({ kind: 'group' });
  await client.signIn(account.username);
  const [first, second = 0] = account.provider_ids;
  const { order_id } = sandbox.operator.addOrder({ provider_id: first });
  const read = async (asked: number, others: number) => {
    const requests_per_provider = [
      { provider_id: asked, order_ids: [order_id, 7] },
      { provider_id: others, order_ids: [] },
    ];
    return (await client.call(app.getOrdersByIdsForProviders, { requests_per_provider })).orders;
  };
  expect(await read(first, second)).toMatchObject([{ order_id, provider_id: first }]);
  expect(await read(second, first)).toEqual([]);
});

test('a busy or offline period ends by itself; staff cannot activate a hidden provider', async () => {
  await client.call(app.setBusy, { provider_id, provider_status_transition_to_active_after_seconds: 900 });
  const busy = { provider_status_for_polling: 'busy', scheduled_status_to_active_timestamp: start + 900 };
  expect(await poll()).toMatchObject(busy);
  now += 900;
  const active = { provider_status_for_polling: 'active', scheduled_status_to_active_timestamp: null };
  expect(await poll()).toMatchObject(active);
  sandbox.operator.setAvailability({ provider_id, status: 'hidden' });
  expect(await client.ask(app.startWorking2, { provider_id })).toMatchObject({ code: 5831 });
});

test.each([
  ['stays offline', false, 'failed'],
  ['is back in time', true, 'preparing'],
])('orders that are not ready at the deadline of an air alert, when the provider %s', async (_case, isBack, state) => {
  const { order_id } = sandbox.operator.addOrder({ provider_id });
  sandbox.operator.moveOrder({ order_id, state: 'preparing' });
  const { air_alert_action_id } = sandbox.operator.startAirAlert({ provider_id, cancels_orders_in_seconds: 600 });
  const details = { deactivation_action_id: air_alert_action_id, order_cancellation_timestamp: start + 600 };
  const ask = () => client.call(dpUkraineAirAlert.getRecentAirAlertActionDetailsForProvider, { provider_id });
  expect(await ask()).toEqual({ air_alert_action_details: details });
  if (isBack) await client.call(app.startWorking2, { provider_id });
  now += 600;
  expect((await poll()).orders).toMatchObject([{ order_id, provider_state: state }]);
});

test('items sold out for today are back after midnight, and are counted apart from those sold out for good', async () => {
  const [soldOut = 0, gone = 0] = await client.getDishIds(provider_id);
  const { order_id } = sandbox.operator.addOrder({ provider_id });
  const today = { to_status: 'out_of_stock', should_schedule_in_stock_transition: true } as const;
  const reason_data = { out_of_stock_requests: [{ menu_item_id: soldOut, ...today }] };
  await client.call(app.rejectOrder2, { ...command(order_id), reason: 'items_out_of_stock', reason_data });
  const forGood = { menu_item_id: gone, ...today, should_schedule_in_stock_transition: false, provider_id };
  await client.call(deliveryMenu.updateMenuItemAvailability, forGood);
  const counts = () => client.call(app.getProviderMenuItemCountsByStatus, {});
  expect(await counts()).toMatchObject({ temporarily_out_of_stock: 1, indefinitely_out_of_stock: 1, hidden: 0 });
  const midnight = new Date(start * 1000).setHours(24, 0, 0, 0) / 1000;
  now = midnight - 1;
  await client.renewToken();
  expect(await counts()).toMatchObject({ temporarily_out_of_stock: 1 });
  now = midnight;
  expect(await counts()).toMatchObject({ temporarily_out_of_stock: 0, indefinitely_out_of_stock: 1 });
});

test('the pages of the history contain each order once', async () => {
  const window = { provider_id, start_ts: 0, end_ts: now, page_size: 20, limit: 30 };
  const { pages, total_order_count } = await client.call(app.getOrderHistoryPages2, window);
  const read = async (page: { start: number; end: number }) =>
    (await client.call(app.getOrderHistoryDetails2, { provider_id, ...page })).orders.map(({ order_id }) => order_id);
  const ids = (await Promise.all(pages.map(read))).flat();
  expect(pages).toHaveLength(2);
  expect(total_order_count).toBeGreaterThan(30);
  expect(ids).toHaveLength(30);
  expect(ids).toEqual([...new Set(ids)].sort((one, other) => other - one));
});

test('polls announce a triggered action until its details were fetched', async () => {
  const { action_id } = sandbox.operator.triggerAction({ provider_id, type: 'MESSAGE' });
  expect((await poll()).active_triggered_action_ids).toEqual([action_id]);
  expect((await poll()).active_triggered_action_ids).toEqual([action_id]);
  await client.call(app.getTriggeredActionDetails, { action_id, provider_id, locale: 'en-US' });
  expect((await poll()).active_triggered_action_ids).toEqual([]);
});
