/*
 * Runs the app with its full set of epics against a sandbox server, and checks that staff reach
 * their orders or the login screen while requests fail or hang. A signed-in case runs the app
 * twice: the first run logs in and leaves its session, the second starts with that session as
 * saved state. Both runs share the sandbox from `beforeEach`. The clock is fake and moves with
 * `pass`, so the waits in the tests are seconds of the app's time.
 */
import { combineEpics } from '@/foundation/effects/combineEpics';
import { flagsService } from '@/foundation/flags';
import { logger } from '@/foundation/logger';
import { allEpics } from '@/rdx/allEpics';
import type { RootState } from '@/rdx/allReducers';
import { selectOrdersMap } from '@/rdx/order/selectors';
import { getProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { selectIsProviderInfoAvailable } from '@/rdx/provider/selectors';
import { authenticateAsync, logoutAsync, restoreSessionAsync } from '@/rdx/session/actions';
import { followRequests } from '@/rdx/testing/followRequests';
import { startApp } from '@/rdx/testing/startApp';
import { operationNames } from '../../../sandbox/operator/operationNames';
import { type Sandbox, startSandbox } from '../../../sandbox/startSandbox';
import { warmUpProviderAppAsyncAction } from './actions';
import { selectIsAppWarm } from './selectors';

const pass = followRequests();
let sandbox: Sandbox;

beforeEach(async () => {
  // The listed functions stay real, so code that waits through them goes on without the fake clock
  // being advanced.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  jest.spyOn(logger, 'error').mockReturnValue(undefined);
  sandbox = await startSandbox();
});
afterEach(async () => {
  // Real timers return first, so that closing the sandbox can't wait on a timer that nobody
  // advances.
  jest.useRealTimers();
  await sandbox.close();
});

/** Starts the app. Once it is warm, it sends the first requests of its screens. */
const start = (saved?: Partial<RootState>) => {
  const app = startApp(sandbox.url, combineEpics(...allEpics), { saved });
  flagsService.initFlagsService(app, app.apiClient, () => 0);
  app.dispatch(warmUpProviderAppAsyncAction.request(TarvAdjustedDate.now()));
  const mountScreens = () => {
    app.dispatch(restoreSessionAsync.request());
    app.dispatch(getProviderProfileAsyncAction.request({ isAutomaticFetch: false }));
  };
  // Covers a start with a saved session. `mountScreens` is returned too, because `signIn` has to
  // send the same requests again once it has authenticated.
  app.until(selectIsAppWarm).then(mountScreens);
  return { ...app, mountScreens };
};

/** Signs in during an earlier run of the app, and returns the session that is left from it. */
const signIn = async () => {
  const { username, password, provider_ids } = sandbox.operator.addAccount();
  const app = start();
  app.dispatch(authenticateAsync.request({ username, password }));
  await pass(2_000);
  app.mountScreens();
  await pass(2_000);
  // Read before the logout is dispatched, so the result is the state of a signed-in app.
  const { session } = app.getState();
  app.dispatch(logoutAsync.request({ shouldResetToken: false }));
  await pass(1_000);
  return { session, provider_id: provider_ids[0] ?? 0 };
};

const readLastShardKey = () => {
  // Searches from the end to get the latest poll. Without a poll, or without the header, the
  // result is null.
  const poll = jest.mocked(fetch).mock.calls.findLast(([url]) => String(url).includes('/polling'));
  return new Headers(poll?.[1]?.headers).get('X-Shard-Key');
};

test.each([
  ['the locales fail', { operation: 'getAppLocales2', http_status: 502 }],
  ['the locales hang', { operation: 'getAppLocales2', answer: 'never' }],
  ['the flags hang', { operation: 'targetGetDeliveryProviderAppParameters', answer: 'never' }],
  ['the profile fails', { operation: 'getProfileInfo2', http_status: 502 }],
  ["the providers' records fail", { operation: 'getProvidersInfo', http_status: 502 }],
  ['there is no new access token', { operation: 'deliveryGetAccessToken', http_status: 502 }],
] as const)('signed-in staff see their orders seconds after a restart, although %s', async (_case, fault) => {
  const { session, provider_id } = await signIn();
  // Added after `signIn`, so that the earlier run can log in undisturbed.
  sandbox.operator.addFault(fault);
  const { order_id } = sandbox.operator.addOrder({ provider_id });
  const { getState } = start({ session });
  await pass(7_000);
  expect(selectOrdersMap(getState())[order_id]).toMatchObject({ state: 'waiting_confirmation' });
  expect(selectIsAppWarm(getState())).toBe(true);
  expect(readLastShardKey()).toBe('1');
  // From here the app has to recover by itself: the test dispatches nothing more and just lets 20
  // seconds pass.
  sandbox.operator.clearFaults();
  await pass(20_000);
  expect(selectIsProviderInfoAvailable(getState())).toBe(true);
  // The order gets its provider's name once the provider infos are loaded.
  expect(selectOrdersMap(getState())[order_id]?.provider_name).toBeDefined();
});

test('a single request without an answer does not keep staff from the login screen', async () => {
  sandbox.operator.addFault({ operation: 'getAppLocales2', answer: 'never', times: 1 });
  const { getState } = start();
  await pass(10_000);
  expect(selectIsAppWarm(getState())).toBe(true);
});

/**
 * The operations that still answer in the next test. The others hang.
 */
const NEEDED = ['polling', 'getOrdersByIdsForProviders', 'getAllowedCookingDurations2', 'deliveryGetAccessToken'];

test('requests that hang leave the polls one of the five connections that Android opens', async () => {
  const { session, provider_id } = await signIn();
  for (const operation of operationNames) {
    if (!NEEDED.includes(operation)) sandbox.operator.addFault({ operation, answer: 'never' });
  }
  let inFlight = 0;
  let maximum = 0;
  const send = globalThis.fetch;
  // Counts a request from its call until it settles, so one that hangs stays counted. `finally`
  // passes the result or the error on unchanged.
  globalThis.fetch = async (...request) => {
    inFlight += 1;
    // The count includes the poll itself: four hanging requests and one poll give 5, the highest
    // value allowed.
    if (String(request[0]).includes('/polling')) maximum = Math.max(maximum, inFlight);
    return send(...request).finally(() => {
      inFlight -= 1;
    });
  };
  sandbox.operator.addOrder({ provider_id });
  start({ session });
  await pass(30_000);
  globalThis.fetch = send;
  // Without any poll the maximum would stay 0 and pass the check below.
  expect(maximum).toBeGreaterThan(0);
  expect(maximum).toBeLessThanOrEqual(5);
});
