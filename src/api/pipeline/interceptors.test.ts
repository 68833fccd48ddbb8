/*
 * Checks the changes that interceptors make to a request's URL, and the reading of launch flags.
 * The URL tests go through `sendThrough`, which builds a request, runs a single interceptor on it
 * and returns the resulting address. No network is involved, since the next step of the chain is a
 * stub. The flag tests set the fake launch arguments and the build environment directly.
 */
import { config } from '@/config';
import { buildEnvironment } from '@/platform/buildEnvironment';
import { launchArguments } from '@/platform/launchArguments/index.fake';
import { HOST } from '@/services/developerSettings/types';
import type { HttpInterceptor } from '../http/HttpInterceptor';
import { HttpRequestTarvServer } from '../http/HttpRequestTarvServer';
import { BaseUrlInterceptor, DuplicateQueryInterceptor, getLaunchFlags } from './interceptors';

/** Returns the URL of the request after the interceptor. */
const sendThrough = async (interceptor: HttpInterceptor, baseUrl: string, query: string) => {
  const request = new HttpRequestTarvServer(baseUrl, { path: '/a', method: 'GET', auth: 'none' });
  request.url.search = query;
  // The interceptors change the request itself, so the stub's reply can be ignored.
  await interceptor.intercept(request, async () => ({ status: 200, headers: new Headers(), body: '' }));
  return request.url.href;
};

/**
 * Shared by the rows for live and for test, which has no branch of its own and falls back to live.
 */
const live = 'https://deliveryprovider.api.tarv.example/a?b=1';

test.each([
  ['https://build.example', HOST.prelive, '', 'https://deliveryprovider.api.prelive.tarv.example/a?b=1'],
  ['https://build.example:8443', HOST.live, '', live],
  ['https://build.example', HOST.test, '', live],
  ['http://127.0.0.1:80', HOST.custom, 'http://kitchen.lan:4010/x', 'http://deliveryprovider.kitchen.lan:4010/a?b=1'],
  [
    'http://build.example',
    HOST.custom,
    'http://127.0.0.1:4010',
    'http://127.0.0.1:4010/__virtual/deliveryprovider/a?b=1',
  ],
])('with the base URL %s, the developer setting %s %s leads to %s', async (baseUrl, host, customBaseUrl, expected) => {
  const interceptor = new BaseUrlInterceptor({
    appConfig: config,
    appDeveloperSettings: { getStateInUse: () => ({ isEnabled: true, host, customBaseUrl, flags: {} }) },
  });
  expect(await sendThrough(interceptor, baseUrl, 'b=1')).toBe(expected);
});

test("an operation's own parameter replaces the standard one of the same name", async () => {
  const interceptor = new DuplicateQueryInterceptor(['language', 'version']);
  // The first language, et, stays and en goes. Both ids stay, because that name is not among the
  // standard ones.
  const url = await sendThrough(interceptor, 'http://x', 'language=et&ids=1&ids=2&version=1&language=en');
  expect(url).toBe('http://deliveryprovider.x/a?language=et&ids=1&ids=2&version=1');
});

// Valid JSON that is no record, such as [1], gives no flags, and neither does invalid JSON.
test.each([
  ['{"a":false}', true, { a: false }],
  ['{"a":false}', false, {}],
  ['[1]', true, {}],
  ['on', true, {}],
])('flags written as %s at the launch, in an end-to-end build %s: %j', (written, isE2E, expected) => {
  launchArguments.featureFlags = written;
  buildEnvironment.IS_E2E = isE2E;
  expect(getLaunchFlags()).toEqual(expected);
});
