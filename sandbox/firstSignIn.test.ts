/*
 * Plays the first session of a client against a running sandbox: the calls before the sign-in, the
 * sign-in itself, the first polls, and accepting the order that arrives. The sandbox reads its
 * time from `now`, which `letPass` moves forward, so nothing has to wait for real seconds. Later
 * steps use the session and the ids from earlier responses, so the calls must keep their order.
 */
import { endpoints } from '../src/api/contract/endpoints';
import { LOCALES } from './operations/locales';
import { type Sandbox, startSandbox } from './startSandbox';
import { TestClient } from './testClient';

const { deliveryProviderApp: app, deliveryProviderAppNoAuth: start, ...services } = endpoints;

/**
 * In milliseconds, while `letPass` takes seconds: `letPass(12)` adds 12000.
 */
let now = 1_700_000_000_000;
let sandbox: Sandbox;

beforeAll(async () => {
  // The clock is a function, so each reading sees the current value of `now`, not the one from the
  // start.
  sandbox = await startSandbox({ clock: { now: () => now }, demo: true });
});
afterAll(() => sandbox.close());

const letPass = (seconds: number) => {
  now += seconds * 1000;
};

test('a freshly installed client signs in, gets its first order and accepts it', async () => {
  const client = new TestClient(sandbox.url);
  const { getTranslations } = services.translationNoAuth;
  expect(await client.call(getTranslations, { scope: 'provider', locale: 'en-US' })).toEqual({
    locale: 'en-US',
    translations: {},
  });
  expect(await client.call(start.appOpened2, {})).toEqual({ app_version_state: 'ok' });
  expect(await client.call(start.getAppLocales2, {})).toEqual({ locales: LOCALES });
  const flagQuery = app.targetGetDeliveryProviderAppParameters;
  // The operation behind this query normally needs a token. It is let through without one for
  // exactly this `event_key`.
  const signedOutFlags = { event_key: 'delivery_provider_flags_without_auth', city_id: 0 } as const;
  expect(await client.call(flagQuery, signedOutFlags)).toEqual({ parameters: {} });
  expect(await client.call(start.getInitializationInfo, {})).toHaveProperty('partnerOnboardingUrl');

  await client.signIn('restaurant');
  // The default 0 makes a missing city fail the next check instead of slipping into the later
  // calls.
  const { city_id = 0 } = await client.call(app.getProfileInfo2, {});
  expect(city_id).toBeGreaterThan(0);
  expect((await client.call(app.getProviderMessages, {})).provider_messages).toEqual([]);
  await client.call(services.deliveryProvider.logoutAllOtherSessions, { refresh_token: client.refreshToken });
  const infos = await client.call(app.getProvidersInfo, { should_skip_cache: 0 });
  const [provider_id = 0] = infos.provider_ids;
  expect(infos.provider_info[provider_id]?.provider_status_for_polling).toBe('active');
  await client.call(flagQuery, { event_key: 'delivery_provider_flags_with_auth', city_id });
  await client.call(app.getChangeReasonsToInactive, { version: 'v2', locale: 'en-US' });
  await client.call(app.getProviderMenuItemCountsByStatus, {});

  const { polling } = services.deliveryPolling;
  expect((await client.call(polling, { order_ids: [] })).orders).toEqual([]);
  await client.call(app.getUnreadSupportCaseCounts, { provider_ids: [provider_id] });
  expect(await client.call(services.dpPlatformStatusNoAuth.getPlatformStatus, { city_id })).toEqual({
    status: 'operational',
    app: {},
  });

  // The poll above found no orders. Twelve seconds later by the sandbox's clock, the same query
  // has to return one that waits for confirmation.
  letPass(12);
  const [polled] = (await client.call(polling, { order_ids: [] })).orders;
  expect(polled).toMatchObject({ provider_state: 'waiting_confirmation', version: 1, courier: null });
  // The fallback satisfies the type; a missing order has already failed the check above.
  const order_id = polled?.order_id ?? 0;
  const ids = { requests_per_provider: [{ provider_id, order_ids: [order_id] }] };
  const [order] = (await client.call(app.getOrdersByIdsForProviders, ids)).orders;
  expect(order?.user_baskets[0]?.items.length).toBeGreaterThan(0);
  const choice = { order_id, provider_id, can_provider_decrease_cooking_duration: true };
  // 900 seconds are a cooking duration of 15 minutes.
  expect((await client.call(app.getAllowedCookingDurations2, choice)).cooking_durations_seconds).toContain(900);

  letPass(4);
  const command = { order_id, city_id, provider_id, order_state_change_metadata: {} };
  await client.call(app.acceptOrder2, { ...command, active_feature_flags: { enable_time_correction: true } });
  // The response to the accept call isn't looked at. Its effect is checked twice instead, in the
  // details of the order and in the next poll.
  const [accepted] = (await client.call(app.getOrdersByIdsForProviders, ids)).orders;
  expect(accepted?.provider_state_for_app).toBe('preparing');
  // Accepting the order has to raise its version from 1 to 2. This time the poll names the order.
  const [polledAgain] = (await client.call(polling, { order_ids: [order_id] })).orders;
  expect(polledAgain).toMatchObject({ provider_state: 'preparing', version: 2 });
});
