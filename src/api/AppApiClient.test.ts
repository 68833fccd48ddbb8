/*
 * Tests the API client together with a real store and the session effects, against a sandbox
 * server that plays the platform. A test starts its own app, signs in if it needs to, sets faults
 * or moves the server's clock, and then looks at the results and at the requests that `fetch` was
 * given. The sandbox, the `fetch` spy, the clock offset and the app's life are shared, so the
 * hooks below reset them between tests.
 */
import { logger } from '@/foundation/logger';
import { appLife } from '@/platform/appLife/index.fake';
import { authenticateAsync, notifyUserActivityAction } from '@/rdx/session/actions';
import { sessionEpic } from '@/rdx/session/effects';
import { selectAccessToken, selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { startApp } from '@/rdx/testing/startApp';
import { HOST } from '@/services/developerSettings/types';
import { type Sandbox, startSandbox } from '../../sandbox/startSandbox';
import type { AppInitRecord } from './pipeline/AppInitRecord';

/**
 * The default for `start`: with the settings disabled, requests go to the address that the app was
 * started with.
 */
const off: AppInitRecord['appDeveloperSettings'] = {
  getStateInUse: () => ({ isEnabled: false, host: HOST.custom, customBaseUrl: '', flags: {} }),
};

let sandbox: Sandbox;
/**
 * The sandbox's clock reads this at every call, so a test can move the server's time while the
 * app's own clock stays put.
 */
let secondsAhead = 0;
/**
 * The spy has no implementation of its own, so calls still go through to the sandbox and are
 * merely recorded.
 */
const send = jest.spyOn(globalThis, 'fetch');

beforeAll(async () => {
  sandbox = await startSandbox({ clock: { now: () => Date.now() + secondsAhead * 1000 } });
});
// Forgets the recorded calls but keeps the spy; otherwise `sentFor` would count requests of
// earlier tests.
beforeEach(() => send.mockClear());
// Faults stay in force until they are cleared, so one left behind would break the tests that
// follow.
afterEach(() => {
  appLife.reset();
  secondsAhead = 0;
  sandbox.operator.clearFaults();
});
afterAll(() => sandbox.close());

/**
 * Spreads the services of both clients into the result, so that tests can destructure services and
 * store functions alike.
 */
const start = (appDeveloperSettings = off, apiBaseUrl = sandbox.url) => {
  const app = startApp(apiBaseUrl, sessionEpic, { appDeveloperSettings });
  return { ...app, ...app.apiClient.deliveryProviderClient, ...app.apiClient.translationsClient };
};

const signIn = async ({ dispatch, getState, until }: ReturnType<typeof start>) => {
  const { username, password } = sandbox.operator.addAccount();
  // On a second sign-in there already is a token, so waiting for just any token would end at once
  // with the old one. The wait below is for a different one.
  const formerToken = selectAccessToken(getState());
  dispatch(authenticateAsync.request({ username, password }));
  await until((state) => selectAccessToken(state) !== formerToken);
};

const startSignedIn = async () => {
  const app = start();
  await signIn(app);
  return app;
};

/** The requests that were sent for an operation, one for each attempt. */
const sentFor = (operation: string) =>
  send.mock.calls
    .map(([url, options]) => ({ url: new URL(String(url)), headers: new Headers(options?.headers) }))
    .filter(({ url }) => url.pathname.endsWith(`/${operation}`));

test('a request with an expired token is repeated once, with a new token and the same URL', async () => {
  const { deliveryProviderApp } = await startSignedIn();
  // Moves the server an hour and a second ahead after the sign-in, which makes the token it has
  // just issued expired.
  secondsAhead = 3601;
  const log = jest.spyOn(logger, 'info');
  await expect(deliveryProviderApp.getProfileInfo2()).resolves.toMatchObject({ city_id: expect.any(Number) });
  // `others` has to be empty, which limits the attempts to two. If there had been no second one,
  // the comparison of the URLs below would fail.
  const [first, second, ...others] = sentFor('getProfileInfo2');
  expect(others).toEqual([]);
  expect(second?.headers.get('authorization')).not.toBe(first?.headers.get('authorization'));
  expect(second?.url).toEqual(first?.url);
  // The slash and question mark match the operation within a logged URL. The four entries are a
  // request and a response for each of the two attempts.
  const logged = log.mock.calls.filter(([, record]) => JSON.stringify(record).includes('/getProfileInfo2?'));
  expect(logged.map(([, , tag]) => tag)).toEqual(['xhrReq', 'xhrRes', 'xhrReq', 'xhrRes']);
});

test('a request whose token is rejected twice fails', async () => {
  const { deliveryProviderApp } = await startSignedIn();
  // The fault applies to both attempts, so the new token is refused as well. `expiredAt` marks the
  // refusal as an expired token; the next test leaves it out and gets a different error.
  sandbox.operator.addFault({ operation: 'getProfileInfo2', code: 503, error_data: { expiredAt: 1 } });
  await expect(deliveryProviderApp.getProfileInfo2()).rejects.toMatchObject({ name: 'AuthTokenExpiredError' });
  expect(sentFor('getProfileInfo2')).toHaveLength(2);
});

test('a late rejection of an old token does not affect the current session', async () => {
  const app = await startSignedIn();
  sandbox.operator.addFault({ operation: 'getProfileInfo2', code: 503, delay_ms: 100 });
  // Must not be awaited yet: the request leaves with the old token, and its refusal is held back
  // for 100 ms while the second sign-in replaces that token.
  const late = app.deliveryProviderApp.getProfileInfo2();
  await signIn(app);
  await expect(late).rejects.toMatchObject({ name: 'ServerResponseError', message: 'NOT_AUTHORIZED' });
  expect(selectIsUserLoggedIn(app.getState())).toBe(true);
  // The fault is still set, so now the current token is refused, and this does end the session. It
  // shows that the user stayed logged in above because the refused token was old, not because
  // refusals have no effect.
  await expect(app.deliveryProviderApp.getProfileInfo2()).rejects.toThrow();
  expect(selectIsUserLoggedIn(app.getState())).toBe(false);
});

test('every request has the standard parameters once, in order, after its own', async () => {
  const { dispatch, deliveryProviderApp, translationNoAuth } = start();
  dispatch(notifyUserActivityAction());
  // Nobody is signed in and the outcome does not matter here, just the URL that was sent.
  await deliveryProviderApp.getProvidersInfo({ should_skip_cache: 0 }).catch(() => {});
  await translationNoAuth.getTranslations({ scope: 'provider', locale: 'et-EE' });
  // Pairs in a list instead of an object, so that a wrong order or a repeated parameter makes the
  // comparison fail.
  const standard = [
    ['version', '1.0.0'],
    ['app_version', '1.0.0'],
    ['language', 'en-US'],
    ['country', 'EE'],
    ['timezone_offset_in_seconds', String(new Date().getTimezoneOffset() * 60)],
    ['session_id', expect.stringContaining('provider')],
    ['verbose_app_version', '1.0.0 (100)'],
    ['is_enrolled', '0'],
    ['device_id', expect.any(String)],
    ['device_os_version', expect.any(String)],
    ['device_name', expect.any(String)],
    ['device_type', 'android'],
    ['device_locale', 'en-US'],
    ['isAppInstalledFromPlayMarket', 'false'],
  ];
  const queryFor = (operation: string) => sentFor(operation).map(({ url }) => [...url.searchParams]);
  expect(queryFor('getProvidersInfo')).toEqual([[['should_skip_cache', '0'], ...standard]]);
  // The operation's own `scope` and `locale` are not expected in the query; the standard
  // parameters are all there is.
  expect(queryFor('getTranslations')).toEqual([standard]);
});

test('requests that no order needs are sent two at a time, the newest first, and delay neither orders nor the menu', async () => {
  const { deliveryProviderApp, deliveryMenu } = await startSignedIn();
  // Holds each of these answers back for 300 ms, so that the first ones are still under way when
  // the profile and the menu have been answered.
  sandbox.operator.addFault({ operation: 'getTriggeredActionDetails', delay_ms: 300 });
  const ended: number[] = [];
  const ask = async (action_id: number) => {
    await deliveryProviderApp.getTriggeredActionDetails({ action_id, provider_id: 1, locale: 'en-US' }).catch(() => {});
    ended.push(action_id);
  };
  // `map` starts all six calls before anything is awaited, so they are waiting together and 6 is
  // the newest.
  const pending = Promise.all([1, 2, 3, 4, 5, 6].map(ask));
  await deliveryProviderApp.getProfileInfo2();
  await deliveryMenu.getMenu({ provider_id: 1 }).catch(() => {});
  // By now the profile and the menu have been answered, although at most two of the six requests
  // have left and none has ended.
  expect(sentFor('getTriggeredActionDetails').length).toBeLessThanOrEqual(2);
  expect(ended).toEqual([]);
  await pending;
  // The first two run side by side and may end in either order, so they are compared as sets.
  expect(new Set(ended.slice(0, 2))).toEqual(new Set([6, 5]));
});

test('while the page is being closed, its last events are sent at once', async () => {
  const { event } = await startSignedIn();
  appLife.moveTo('background');
  // Not awaited before the check below, which is about when the request leaves and not about its
  // answer.
  const response = event.restaurantAppBulkStore({ events: [] });
  // Runs after all promises that are ready, but before any timer.
  await new Promise<void>(process.nextTick);
  expect(sentFor('bulkStore')).toHaveLength(1);
  await response;
});

test("a page instead of the platform's response is an error, but is passed on to the translations", async () => {
  // Every operation now answers with a page under status 200, so the status alone cannot reveal
  // the problem.
  sandbox.operator.addFault({ operation: '*', answer: 'page' });
  const { deliveryProviderApp, translationNoAuth } = start();
  const body = expect.stringContaining('<h1>');
  await expect(deliveryProviderApp.getProfileInfo2()).rejects.toMatchObject({
    name: 'NonTarvResponseError',
    httpStatus: 200,
    contentType: expect.stringContaining('text/html'),
    body,
  });
  // The translations get the very body that the other service refuses above.
  await expect(translationNoAuth.getTranslations({ scope: 'provider', locale: 'et-EE' })).resolves.toEqual(body);
});

test("developers can choose the host, and override the platform's flags", async () => {
  const parameters = { enable_file_logger: true, use_new_order_sound_v3: true };
  // Used both to set the fault and to call the method, so the two names cannot drift apart.
  const operation = 'targetGetDeliveryProviderAppParameters';
  // Code 0 is a success here: the fault replaces the answer's data and not its outcome.
  sandbox.operator.addFault({ operation, code: 0, data: { parameters } });
  const settings = {
    isEnabled: true,
    host: HOST.custom,
    customBaseUrl: sandbox.url,
    flags: { enable_file_logger: false },
  };
  // The app is started with another address than the sandbox's. That the sandbox's answer arrives
  // below proves that the custom host wins.
  const { deliveryProviderApp } = start({ getStateInUse: () => settings }, 'http://api.example.org');
  const ask = (options?: object) =>
    deliveryProviderApp[operation]({ event_key: 'delivery_provider_flags_without_auth', city_id: 0 }, options);
  // The flag that the developer set turns from true to false, the one not overridden stays true,
  // and `enable_developers_settings` is added.
  await expect(ask({ isFeatureFlagsRequest: true })).resolves.toEqual({
    parameters: { enable_file_logger: false, use_new_order_sound_v3: true, enable_developers_settings: true },
  });
  // Without the option, the same operation returns the parameters untouched, so the override
  // depends on the option and not on the operation's name.
  await expect(ask()).resolves.toEqual({ parameters });
});
