/*
 * Tests the clients that are made from the endpoint tables, with a mocked `sendRequest` in place
 * of the HTTP client. This shows which arguments an operation passes on, and how a reply is
 * repaired or refused before the caller gets it. A test sets the reply on the shared mock first
 * and then calls an operation.
 */
import { endpoints } from '@/api/contract/endpoints';
import { logger } from '@/foundation/logger';
import { createDeliveryProviderApiClient, createTranslationApiClient } from './createClients';

const sendRequest = jest.fn();
const { deliveryProviderApp, deliveryPolling, deliveryProviderNoAuth, dpUkraineAirAlert } =
  createDeliveryProviderApiClient({ sendRequest });

const options = { timeout: 64_000 };

// Drops the calls and replies of the previous test, then sets a default reply. A test that needs
// other data overrides it.
beforeEach(() => sendRequest.mockReset().mockResolvedValue({ orders: [] }));

test('sends each operation with its endpoint; a GET without fields takes the options as its first argument', async () => {
  const { getProfileInfo2, getOrderHistoryDetails2 } = deliveryProviderApp;
  const history = { provider_id: 1, start: 2, end: 3 };
  // One reply has to satisfy all three operations below, hence both a city and a list of orders.
  sendRequest.mockResolvedValue({ city_id: 1, orders: [] });
  await getProfileInfo2(options);
  await getOrderHistoryDetails2(history);
  await deliveryPolling.polling({ order_ids: [] }, options);
  // The three calls cover a GET without fields, whose sole argument is taken as the options, then
  // fields without options, and then both.
  expect(sendRequest.mock.calls).toEqual([
    [endpoints.deliveryProviderApp.getProfileInfo2, undefined, options],
    [endpoints.deliveryProviderApp.getOrderHistoryDetails2, history, undefined],
    [endpoints.deliveryPolling.polling, { order_ids: [] }, options],
  ]);
});

/**
 * Succeeds only with a usable token in the reply, which makes it the example of data that cannot
 * be repaired.
 */
const askForToken = () => deliveryProviderNoAuth.deliveryGetAccessToken({ refresh_token: 'r' });
const finish = () =>
  deliveryProviderApp.finishPreparation2({ order_id: 1, provider_id: 1, city_id: 1, order_state_change_metadata: {} });
/**
 * Shared by the reply and the expectation of the row with half an estimate, so the duration has to
 * come through unchanged.
 */
const remaining = { remaining_preparation_duration_seconds: 600 };
const askForOrders = () => deliveryProviderApp.getOrdersByIdsForProviders({ requests_per_provider: [] });

// Each row has a name, a call, the reply's data and the part of the result that must match.
// Missing counts become 0 and missing lists become empty, and a provider gets its id from the key
// of its record. In the last row the null order disappears, as `toMatchObject` also compares the
// length of lists, and `full_order_id` '7' becomes `order_id` 7.
test.each([
  ['a response without data where none is needed', finish, undefined, {}],
  ['no alert', () => dpUkraineAirAlert.getRecentAirAlertActionDetailsForProvider({ provider_id: 1 }), {}, {}],
  [
    'pages of past orders without their number',
    () => deliveryProviderApp.getOrderHistoryPages2({ provider_id: 1, start_ts: 1, end_ts: 2, limit: 9, page_size: 9 }),
    { pages: [{ start: 9, end: 0 }] },
    { pages: [{ start: 9, end: 0 }], totals_by_currency: [] },
  ],
  [
    'a notification of an unknown type',
    () => deliveryProviderApp.getNotifications({ language: 'et', limit: 25, offset: 0 }),
    { notifications: [{ id: 1, provider_id: 1, type: 'RATING', created: 5, details: { stars: 5 } }] },
    { notifications: [{ id: 1, type: 'RATING' }], total_count: 0 },
  ],
  [
    "a provider's record without its id",
    () => deliveryProviderApp.getProvidersInfo({ should_skip_cache: 0 }),
    { provider_ids: [42], provider_info: { 42: { phone: '1' } } },
    { provider_info: { 42: { provider_id: 42 } } },
  ],
  [
    'half a setting',
    () => deliveryProviderApp.getProvidersInfo({ should_skip_cache: 0 }),
    { provider_info: { 42: { provider_settings: { alert_cooking_time_config: { mute_seconds: 600 } } } } },
    {
      provider_info: {
        42: { provider_settings: { alert_cooking_time_config: { mute_seconds: 600, mute_order_count: 0 } } },
      },
    },
  ],
  [
    'half an estimate',
    () => deliveryPolling.polling({ order_ids: [] }),
    { orders: [{ order_id: 7, order_preparation_eta: { eta_computed_at_state: 'preparing', ...remaining } }] },
    { orders: [{ order_preparation_eta: remaining }] },
  ],
  [
    'an order with faulty members',
    askForOrders,
    { orders: [null, { full_order_id: '7', provider_state: 'preparing', user_baskets: null }] },
    { orders: [{ order_id: 7, provider_state_for_app: 'preparing', user_baskets: [] }] },
  ],
])('accepts %s', async (_, ask, data, expected) => {
  sendRequest.mockResolvedValue(data);
  await expect(ask()).resolves.toMatchObject(expected);
});

// These replies lack something that no default can replace. The last row differs from an empty
// poll, which is accepted in the first test: here an order did arrive, but none could be used.
test.each([
  ['a success without its token', askForToken, {}],
  ['a token that no header can contain', askForToken, { access_token: 'tökén' }],
  ['a text instead of data', finish, 'done'],
  ['a success without any orders', askForOrders, null],
  ['a poll in which no order is usable', () => deliveryPolling.polling({ order_ids: [] }), { orders: [{}] }],
])('rejects %s', async (_, ask, data) => {
  sendRequest.mockResolvedValue(data);
  await expect(ask()).rejects.toMatchObject({ name: 'HttpResponseError' });
});

test('the log names the repaired members, but not their values', async () => {
  // Silences the logger and records its calls, so that the single entry can be searched as text
  // below.
  const log = jest.spyOn(logger, 'info').mockReturnValue(undefined);
  // The courier is a plain text here, a member that has to be repaired, and the text is what must
  // stay out of the log.
  sendRequest.mockResolvedValue({ orders: [{ order_id: 7, provider_state: 'preparing', courier: 'Ann B.' }] });
  await askForOrders();
  expect(log).toHaveBeenCalledTimes(1);
  const entry = JSON.stringify(log.mock.calls);
  // The operation's name and the member's path are found in the entry, but the value is not, which
  // keeps personal data out of the log.
  expect(['getOrdersByIdsForProviders', 'orders[0].courier', 'Ann B.'].map((text) => entry.includes(text))).toEqual([
    true,
    true,
    false,
  ]);
});

// The other client refuses a text instead of data, as the row with 'done' shows, while this one
// returns it unchanged.
test('passes on any response to the translations', async () => {
  sendRequest.mockResolvedValue('<html>');
  const { translationNoAuth } = createTranslationApiClient({ sendRequest });
  await expect(translationNoAuth.getTranslations({ scope: 'provider', locale: 'et-EE' })).resolves.toBe('<html>');
});
