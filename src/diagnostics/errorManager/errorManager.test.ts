/*
 * Runs the error manager against fake crash reporters that record the settings and calls they get.
 * Most tests build a manager with create, send it store actions or logger calls, and compare the
 * record. The settings of an SDK can be checked at once, but its calls arrive only after its
 * loading promise has resolved, hence the waits for settled. The reading of the platform's rules
 * and the choice of a user id are also tested as plain functions.
 */
import type { Action } from '@reduxjs/toolkit';
import { Subject } from 'rxjs';
import { ProviderAppUsageMode } from '@/api/contract/enums/DeliveryProviderAppService';
import { HttpRequestNetworkError } from '@/api/http/errors';
import { flagsService } from '@/foundation/flags';
import { defaultFlags } from '@/foundation/flags/fullFlags';
import { logger } from '@/foundation/logger';
import { buildEnvironment } from '@/platform/buildEnvironment/index.fake';
import { crashReporters } from '@/platform/crashReporters/index.fake';
import { device } from '@/platform/device';
import { generateAccountAsyncAction, validatePinAsyncAction } from '@/rdx/accountRecovery/slice';
import { HomeStackNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { newPushNotificationTokenAction } from '@/rdx/pushNotifications/slice';
import {
  authenticateAsync,
  notifyUserActivityAction,
  restoreSessionAsync,
  updateAccessTokenAsync,
} from '@/rdx/session/actions';
import { notifyTouchStartAction } from '@/rdx/tracing/slice';
import { logoutAllOtherSessions } from '@/rdx/webappGateway/slice';
import { readBreadcrumbRules } from './ActionRules';
import { createErrorManager } from './createErrorManager';
import { getCrashReporterUser } from './getCrashReporterUser';

const identity = { release: '1.0.0', environment: 'test-android', dist: '1.0.0.100' };

/**
 * The epic emits nothing and logs only while somebody is subscribed, so create subscribes before
 * it hands out dispatch.
 */
const create = ({ apiKey = 'key', dsn = 'https://sentry.example/1' } = {}) => {
  const { manager, epic } = createErrorManager({ bugsnag: { apiKey }, sentry: { dsn, ...identity } });
  const action$ = new Subject<Action>();
  epic(action$).subscribe();
  return { manager, dispatch: (action: Action) => action$.next(action) };
};

/**
 * Lets promise callbacks that are already waiting run, among them the one that gives a
 * QueuedClient its client and empties its queue.
 */
const settled = () => new Promise(process.nextTick);

// The fake is shared by the tests, and one case below sets IS_E2E to true, which would keep the
// SDKs from loading in the tests after it.
beforeEach(() => {
  crashReporters.reset();
  buildEnvironment.IS_E2E = false;
});

describe('starting the SDKs', () => {
  test('Sentry takes its settings from the flags of an earlier run', () => {
    // The address in the flags wins over the one that create passes in. Mocking one call is
    // enough, as the flags are read a single time, while the manager is created.
    jest.spyOn(flagsService, 'getFlagValueFromInitCache').mockReturnValueOnce({
      ...defaultFlags.sentry_config,
      dsn: 'https://sentry.example/2',
      normalize_breadth: 5,
    });
    create();
    expect(crashReporters.sentrySettings).toMatchObject({
      ...identity,
      dsn: 'https://sentry.example/2',
      sampleRate: 0.1,
      maxBreadcrumbs: 100,
      normalizeDepth: 5,
      normalizeMaxBreadth: 1000,
    });
  });

  test.each([
    ['without DSN and key', { apiKey: '', dsn: '' }, false],
    ['in a build for end-to-end tests', {}, true],
  ])('%s no SDK is loaded', (_, settings, isE2E) => {
    buildEnvironment.IS_E2E = isE2E;
    const { manager } = create(settings);
    manager.start();
    manager.setUserData({ id: '42' });
    expect([crashReporters.sentrySettings, crashReporters.bugsnagSettings]).toEqual([undefined, undefined]);
  });
});

describe('while the SDKs are being loaded', () => {
  test('the latest hundred calls are queued, in order', async () => {
    let arrive = () => {};
    crashReporters.arrival = new Promise((resolve) => {
      arrive = resolve;
    });
    const { manager } = create();
    // Bugsnag's queue gets 150 steps and the session start, 151 calls. It keeps the latest 100, so
    // steps 0 to 50 are dropped and Step 51 comes first. The error logged after loading goes
    // straight to the client and makes 101.
    for (let index = 0; index < 150; index += 1) logger.info(`Step ${index}`);
    manager.start();
    await settled();
    expect(crashReporters.bugsnagCalls).toEqual([]);
    arrive();
    await settled();
    logger.error('Failed to fetch orders.', new TypeError('No reply'), 'xhrRes');
    const calls = crashReporters.bugsnagCalls;
    expect([calls.length, calls[0], ...calls.slice(-2)]).toEqual([
      101,
      ['leaveBreadcrumb', 'Step 51', undefined],
      ['startSession'],
      ['notify', new TypeError('No reply'), { errorMetadata: expect.objectContaining({ tag: 'xhrRes' }) }],
    ]);
  });

  test('an SDK that cannot be loaded does not affect the app', async () => {
    // When loading fails, the queue is emptied and later calls are dropped. The warning about the
    // failure is logged after hasFailed is set, so it isn't queued for the client that failed.
    crashReporters.arrival = Promise.reject(new Error('Offline'));
    const { manager } = create();
    await settled();
    manager.start();
    logger.error('Something happened');
    expect([crashReporters.bugsnagCalls, crashReporters.sentryCalls]).toEqual([[], []]);
  });
});

describe('the log of store actions', () => {
  // The masking leaves notification_pin as it is; otherwise this action would lose its whole
  // payload.
  const order = { type: '@order/ACCEPTED', payload: { orderId: 500, notification_pin: '77' } };
  // Builds both the action and its expected form, so that only the headers differ. Navigations
  // skip the check for secrets in ActionRules and keep their payload; the headers are masked on
  // the way to the client.
  const navigateWith = (httpHeaders: unknown) =>
    navigateAction({ appRoute: HomeStackNavigation.Routes.AuthCustomerSupport, params: { url: '/help', httpHeaders } });

  test.each<[string, Action, object | undefined]>([
    ['by type only', { type: '@order/START_POLLING', payload: 1 } as Action, { type: '@order/START_POLLING' }],
    ['with the payload that the platform asked for', order, order],
    [
      'with the payload of a navigation, except for its headers',
      navigateWith({ Authorization: 'Bearer a' }),
      navigateWith('<retracted>'),
    ],
    ['not at all when the platform excludes it', { type: '@order/TICK' }, undefined],
    ['not at all for touches', notifyTouchStartAction({ timestampMillis: 1 }), undefined],
  ])('%s', async (_, action, expected) => {
    const { manager, dispatch } = create();
    const { blacklist, payloadList } = readBreadcrumbRules({
      '@order/TICK': 0,
      [order.type]: 1,
      x: 2,
    });
    // The setters add the platform's types to the built-in ones, which is why touches stay
    // unlogged and navigations keep their payload though these rules name neither.
    manager.setActionsToBlacklist(blacklist);
    manager.setActionsToIncludePayload(payloadList);
    dispatch(action);
    await settled();
    const trail = crashReporters.bugsnagCalls.filter(([name]) => name === 'leaveBreadcrumb');
    expect(trail).toEqual(expected ? [['leaveBreadcrumb', action.type, expected]] : []);
  });
});

const login = { username: 'kitchen', password: 'hot-soup-77' };
const tokens = { refreshToken: 'r', accessToken: 'a' };

test.each<Action>([
  authenticateAsync.request(login),
  authenticateAsync.success(tokens),
  restoreSessionAsync.success(tokens),
  updateAccessTokenAsync.success({ accessToken: 'a' }),
  validatePinAsyncAction.request({ pin: '123456' }),
  generateAccountAsyncAction.request({ password: 'hot-soup-77' }),
  generateAccountAsyncAction.success(login),
  logoutAllOtherSessions.request({ refresh_token: 'r' }),
  newPushNotificationTokenAction({ token: 't' }),
])('$type has a secret and is logged by type only, even if the platform asks for its payload', async (action) => {
  const { manager, dispatch } = create();
  // Asks for the payload on purpose: holdsSecret must overrule the list, so that only the type is
  // left.
  manager.setActionsToIncludePayload([action.type]);
  dispatch(action);
  await settled();
  expect(crashReporters.bugsnagCalls).toContainEqual(['leaveBreadcrumb', action.type, { type: action.type }]);
});

test('without rules from the platform, user activity is left out and the app version logged with its payload', () => {
  expect(readBreadcrumbRules()).toEqual({
    blacklist: [notifyUserActivityAction.type],
    payloadList: ['@app/FETCH_APP_VERSION_DATA_SUCCESS'],
  });
  // An empty set of rules counts as an answer; the defaults stand in only for undefined.
  expect(readBreadcrumbRules({})).toEqual({ blacklist: [], payloadList: [] });
});

// The group's id 7 wins over provider 42, the first provider wins over 43, and with no provider
// the device's name is used.
test.each([
  [{ provider_ids: [42, 43], dark_kitchen_id: 7 }, 'darkKitchen:7'],
  [{ provider_ids: [42, 43] }, '42'],
  [{ provider_ids: [] }, device.name],
])('the account %j is reported as %s', (facts, id) => {
  const infos = { provider_info: {}, provider_app_usage_mode: ProviderAppUsageMode.FULL, ...facts };
  expect(getCrashReporterUser(infos)).toEqual({ ...infos, id });
});

test.each([
  ['ignores an uncaught failed request', true, new HttpRequestNetworkError('Offline'), false],
  ['reports a caught failed request', false, new HttpRequestNetworkError('Offline'), true],
  ['reports any other error', true, new TypeError('x is undefined'), true],
])('Bugsnag %s', (_, unhandled, originalError, expected) => {
  create();
  const errors = [{ errorMessage: 'At /x?pin=12' }];
  // Each plugin gets a small client that runs its callback at once and notes the decision. A
  // single false drops the report, so all decisions must be true for it to go out.
  const decisions = crashReporters.bugsnagSettings?.plugins.map(({ load }) => {
    let isReported = true;
    load({
      addOnError: (decide) => {
        isReported = decide({ unhandled, originalError, errors, breadcrumbs: [] });
      },
    });
    return isReported;
  });
  expect(decisions?.every(Boolean)).toBe(expected);
  // The masking plugin changes the error objects in place, and here it runs even for a report that
  // the filter drops.
  expect(errors).toEqual([{ errorMessage: 'At /x?pin=<retracted>' }]);
});
