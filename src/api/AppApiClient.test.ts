import { config } from '@/config';
import { fileTransport } from '@/foundation/logger';
import type { LogEntry } from '@/foundation/logger/core';
import { authenticateAsync, logoutAsync, notifyUserActivityAction } from '@/rdx/session/actions';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { startSessionApp } from '@/rdx/session/testing/startSessionApp';
import { HOST } from '@/services/developerSettings/types';
import { AppApiClient } from './AppApiClient';
import type { AppInitRecord } from './pipeline/AppInitRecord';
import { createCredentialsSessionEpicDependencies } from './session/createCredentialsSessionEpicDependencies';
import { startScriptedPlatform } from './testing/startScriptedPlatform';

const login = { username: 'kitchen', password: 'password-secret' };
const off: AppInitRecord['appDeveloperSettings'] = {
  getIsEnabledState: () => false,
  getHost: () => HOST.custom,
  getCustomBaseUrl: () => '',
  getFlags: () => ({}),
};

let platform: Awaited<ReturnType<typeof startScriptedPlatform>>;
let entries: LogEntry[];

beforeEach(async () => {
  platform = await startScriptedPlatform();
  entries = [];
  jest.spyOn(fileTransport, 'handle').mockImplementation((entry) => void entries.push(entry));
});

afterEach(async () => {
  jest.restoreAllMocks();
  await platform.stop();
});

const start = (appDeveloperSettings = off, apiBaseUrl = platform.baseUrl) => {
  const apiClient = new AppApiClient({ apiBaseUrl });
  const { store } = startSessionApp(createCredentialsSessionEpicDependencies(apiClient).credentialsAuth);
  apiClient.init({ appConfig: config, appStore: store, appDeveloperSettings });
  return { store, ...apiClient.deliveryProviderClient, ...apiClient.translationsClient };
};

type App = ReturnType<typeof start>;

const until = ({ store }: App, isReached: (state: ReturnType<App['store']['getState']>) => boolean) =>
  new Promise<void>((resolve) => {
    const check = () => {
      if (!isReached(store.getState())) return;
      stop();
      resolve();
    };
    const stop = store.subscribe(check);
    check();
  });

const signIn = async (app = start()) => {
  app.store.dispatch(authenticateAsync.request(login));
  await until(app, selectIsUserLoggedIn);
  return app;
};

const startWorking = ({ deliveryProviderApp }: App) => deliveryProviderApp.startWorking2({ provider_id: 42 });

test('a burst of requests with a token about to end shares one renewal, and the log holds no secret', async () => {
  platform.tokenLifetime = 5;
  const app = await signIn();
  platform.tokenLifetime = 3600;
  await Promise.all(Array.from({ length: 20 }, () => startWorking(app)));
  expect(platform.countOf('startWorking2')).toBe(20);
  expect(platform.countOf('deliveryGetAccessToken')).toBe(2);
  expect(platform.received.at(-1)?.token).toBe(`Bearer ${platform.validToken}`);

  app.store.dispatch(logoutAsync.request({ shouldResetToken: true }));
  await until(app, (state) => !selectIsUserLoggedIn(state));
  expect(platform.received.at(-1)?.body).toBe('{"refresh_token":"refresh-secret"}');
  expect(entries.filter(({ tag }) => tag === 'xhrRes')).toHaveLength(platform.received.length);
  expect(JSON.stringify(entries)).not.toMatch(/secret/);
});

test('a request refused for its token goes out once more, with the new one and the same address', async () => {
  const app = await signIn();
  platform.validToken = 'another';
  await startWorking(app);
  const [first, second, ...others] = platform.received.filter(({ operation }) => operation === 'startWorking2');
  expect(others).toEqual([]);
  expect(second?.token).not.toBe(first?.token);
  expect(second?.query.toString()).toBe(first?.query.toString());
});

test('every request carries the standard parameters once, in their order, after its own', async () => {
  const app = start();
  app.store.dispatch(notifyUserActivityAction());
  await app.deliveryProviderApp.getProvidersInfo({ should_skip_cache: 0 }).catch(() => {});
  await app.translationNoAuth.getTranslations({ scope: 'provider', locale: 'et-EE' });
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
  expect(platform.received.map(({ query }) => [...query])).toEqual([
    [['should_skip_cache', '0'], ...standard],
    standard,
  ]);
  expect(platform.received.map(({ token }) => token)).toEqual([undefined, undefined]);
});

test('a page that is not the platform is refused, but handed on to the translations', async () => {
  platform.replies = { startWorking2: '<html>', getTranslations: '<html>' };
  const app = start();
  await expect(startWorking(app)).rejects.toMatchObject({
    name: 'NonTarvResponseError',
    httpStatus: 200,
    contentType: 'text/html',
    body: '<html>',
  });
  await expect(app.translationNoAuth.getTranslations({ scope: 'provider', locale: 'et-EE' })).resolves.toBe('<html>');
});

test('developers choose the host, and lay their flags over those of the platform', async () => {
  const parameters = { enable_file_logger: true, use_new_order_sound_v3: true };
  platform.replies = { getDeliveryProviderAppParameters: { code: 0, message: 'OK', data: { parameters } } };
  const settings = {
    ...off,
    getIsEnabledState: () => true,
    getCustomBaseUrl: () => platform.baseUrl,
    getFlags: () => ({ enable_file_logger: false }),
  };
  const app = start(settings, 'http://api.example.org/v1');
  const query = { event_key: 'delivery_provider_flags_without_auth', city_id: 0 } as const;
  const ask = (options?: object) => app.deliveryProviderApp.targetGetDeliveryProviderAppParameters(query, options);
  await expect(ask({ isFeatureFlagsRequest: true })).resolves.toEqual({
    parameters: { enable_file_logger: false, use_new_order_sound_v3: true, enable_developers_settings: true },
  });
  await expect(ask()).resolves.toEqual({ parameters });
});
