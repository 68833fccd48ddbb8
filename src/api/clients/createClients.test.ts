import { createDeliveryProviderApiClient } from './DeliveryProviderApiClient';
import { createTranslationApiClient } from './TranslationApiClient';

const sendRequest = jest.fn();
const { deliveryProviderApp, deliveryPolling, deliveryProviderNoAuth, dpUkraineAirAlert } =
  createDeliveryProviderApiClient({ httpClient: { sendRequest } });

const jwt = { enabled: true, strategy: 'JWT' };
const options = { timeout: 64_000 };

beforeEach(() => sendRequest.mockReset().mockResolvedValue({ orders: [] }));

test('puts the fields where the operation wants them, and hands the options on', async () => {
  const { getProfileInfo2, getOrderHistoryDetails2 } = deliveryProviderApp;
  const history = { provider_id: 1, start: 2, end: 3 };
  sendRequest.mockResolvedValue({ city_id: 1, orders: [] });
  await getProfileInfo2(options);
  await getOrderHistoryDetails2(history);
  await deliveryPolling.polling({ order_ids: [] }, options);
  expect(sendRequest.mock.calls).toMatchObject([
    [{ path: '/deliveryProvider/getProfileInfo2', http_method: 'GET', query: undefined }, options],
    [{ http_method: 'GET', query: history }, undefined],
    [{ http_method: 'POST', body: { order_ids: [] }, meta: { auth: jwt, sharding: { enabled: true } } }, options],
  ]);
});

test.each([
  [undefined, true],
  [null, true],
  [false, false],
])('with virtualPathsEnabled %s, services have addresses of their own: %s', async (virtualPathsEnabled, enabled) => {
  const client = createDeliveryProviderApiClient({
    httpClient: { sendRequest },
    apiClientOptions: { virtualPathsEnabled },
  });
  await client.deliveryProviderAppNoAuth.appOpened2().catch(() => {});
  expect(sendRequest.mock.calls[0][0].meta).toEqual({
    auth: { enabled: false },
    sharding: { enabled: false },
    virtualPaths: { enabled },
  });
});

const askForToken = () => deliveryProviderNoAuth.deliveryGetAccessToken({ refresh_token: 'r' });
const finish = () =>
  deliveryProviderApp.finishPreparation2({ order_id: 1, provider_id: 1, city_id: 1, order_state_change_metadata: {} });
const askForOrders = () => deliveryProviderApp.getOrdersByIdsForProviders({ requests_per_provider: [] });

test.each([
  ['nothing, where nothing is needed', finish, undefined, {}],
  ['no alert', () => dpUkraineAirAlert.getRecentAirAlertActionDetailsForProvider({ provider_id: 1 }), {}, {}],
  ['an order with odd members', askForOrders, { orders: [{ order_id: 'x' }] }, { orders: [{ order_id: 'x' }] }],
])('accepts %s', async (_, ask, data, expected) => {
  sendRequest.mockResolvedValue(data);
  await expect(ask()).resolves.toEqual(expected);
});

test.each([
  ['a success without its token', askForToken, {}],
  ['a token that is none', askForToken, { access_token: 42 }],
  ['a text in place of data', finish, 'done'],
  ['a success without any orders', askForOrders, null],
])('refuses %s', async (_, ask, data) => {
  sendRequest.mockResolvedValue(data);
  await expect(ask()).rejects.toMatchObject({ name: 'HttpResponseError' });
});

test('hands on whatever came for the translations', async () => {
  sendRequest.mockResolvedValue('<html>');
  const { translationNoAuth } = createTranslationApiClient({ httpClient: { sendRequest } });
  await expect(translationNoAuth.getTranslations({ scope: 'provider', locale: 'et-EE' })).resolves.toBe('<html>');
});
