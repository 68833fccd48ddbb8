/*
 * Runs the session's epics against a sandbox of the platform, from sign-in to the forced end of a
 * session, and checks an account's flags around a logout. `start` builds an app whose API client
 * calls the sandbox; the tests dispatch actions to it and wait with `until` for the state they
 * need. `sandbox.operator` plays the platform's side: it adds accounts, ends sessions and reads
 * the calls. Both tests share the sandbox, its adjustable clock and the list of log entries.
 */
import { flagsService } from '@/foundation/flags';
import { defaultFlags } from '@/foundation/flags/fullFlags';
import { fileTransport } from '@/foundation/logger';
import type { LogEntry } from '@/foundation/logger/core';
import type { RootState } from '@/rdx/allReducers';
import { startApp } from '@/rdx/testing/startApp';
import { type Sandbox, startSandbox } from '../../../sandbox/startSandbox';
import { authenticateAsync, logoutAsync, restoreSessionAsync } from './actions';
import { sessionEpic } from './effects';
import { selectAccessToken, selectAuthRequestState, selectIsUserLoggedIn, selectRefreshToken } from './selectors';

let sandbox: Sandbox;
/**
 * The sandbox's clock reads this whenever it is asked for the time, so a change applies from then
 * on.
 */
let secondsBehind = 0;
const entries: LogEntry[] = [];

beforeAll(async () => {
  sandbox = await startSandbox({ clock: { now: () => Date.now() - secondsBehind * 1000 } });
  await fileTransport.configure();
  jest.spyOn(fileTransport, 'handle').mockImplementation((entry) => void entries.push(entry));
});
afterAll(() => sandbox.close());

const PIN = '123456';
const PASSWORD = 'hot-soup-and-bread';

const start = (saved?: Partial<RootState>) => {
  const app = startApp(sandbox.url, sessionEpic, { saved });
  return { ...app, ...app.apiClient.deliveryProviderClient };
};

/** Chooses a new password, as staff do who have forgotten theirs. */
const choosePassword = async ({ deliveryProviderAppNoAuth }: ReturnType<typeof start>, email: string) => {
  const device = { device_id: 'd-1' };
  await deliveryProviderAppNoAuth.generatePin({ email, ...device });
  await deliveryProviderAppNoAuth.validatePin({ pin: PIN, ...device });
  await deliveryProviderAppNoAuth.generateCredentials({ password: PASSWORD, validated_pin: PIN, ...device });
};

test('a session survives a restart and new access tokens until the platform ends it, and the log contains no secrets', async () => {
  const { username } = sandbox.operator.addAccount();
  const first = start();
  await choosePassword(first, `${username}@example.org`);
  first.dispatch(authenticateAsync.request({ username, password: PASSWORD }));
  await first.until(selectIsUserLoggedIn);

  // The restored session gets a token that is about to expire.
  secondsBehind = 3595;
  // The round trip through JSON leaves what a stored session can hold: plain data, without
  // undefined fields.
  const app = start({ session: JSON.parse(JSON.stringify(first.getState().session)) });
  app.dispatch(restoreSessionAsync.request());
  await app.until((state) => selectAuthRequestState(state) === 'success');
  secondsBehind = 0;

  // Marks the end of the calls so far, so that the counts below leave out the sign-in and the
  // restore.
  const before = sandbox.operator.readLog().length;
  await Promise.all(Array.from({ length: 10 }, () => app.deliveryProviderApp.getProfileInfo2()));
  const calls = sandbox.operator.readLog().slice(before);
  // The ten requests start together with an old token and must share one token request. Separate
  // ones would give 10 here.
  expect(calls.filter(({ operation }) => operation === 'deliveryGetAccessToken')).toHaveLength(1);
  expect(calls.filter(({ operation, code }) => operation === 'getProfileInfo2' && code === 0)).toHaveLength(10);
  // Read now, because the refresh token is gone from the state once the session has ended, and the
  // search of the log needs it.
  const tokens = [first, app].flatMap(({ getState }) =>
    [selectRefreshToken, selectAccessToken].map((select) => select(getState())),
  );

  sandbox.operator.endSessions({ username });
  await expect(app.deliveryProviderApp.getProfileInfo2()).rejects.toThrow('NOT_AUTHORIZED');
  await app.until((state) => !selectRefreshToken(state));
  expect(selectIsUserLoggedIn(app.getState())).toBe(false);
  // The platform rejects the next request, and the login screen appears.
  await expect(app.deliveryProviderApp.getProfileInfo2()).rejects.toThrow('NOT_AUTHORIZED');
  await app.until((state) => selectAuthRequestState(state) === 'unset');
  // Further rejections have no effect.
  await expect(app.deliveryProviderApp.getProfileInfo2()).rejects.toThrow('NOT_AUTHORIZED');
  expect(app.actions.filter(({ type }) => type === '@navigation/RESET')).toHaveLength(1);

  // An empty log would pass the search for secrets below, so this first proves that requests were
  // logged.
  expect(entries.filter(({ tag }) => tag === 'xhrReq').length).toBeGreaterThan(10);
  const log = JSON.stringify(entries);
  // The quote before the PIN limits the match to texts that begin with it. The same digits inside
  // a longer number, such as a timestamp, don't count.
  expect([PASSWORD, `"${PIN}`, ...tokens].filter((secret) => log.includes(String(secret)))).toEqual([]);
});

test("an account's flags are removed at the logout, even if they arrive only afterwards", async () => {
  const app = start();
  flagsService.initFlagsService(app, app.apiClient, () => 0);
  const parameters = { enable_touch_tracing: true };
  sandbox.operator.addFault({ operation: 'targetGetDeliveryProviderAppParameters', code: 0, data: { parameters } });
  const { username, password } = sandbox.operator.addAccount();
  app.dispatch(authenticateAsync.request({ username, password }));
  await app.until(selectIsUserLoggedIn);
  await flagsService.syncFlags();
  expect(app.getState().flags).toEqual({ ...defaultFlags, ...parameters });
  // Not awaited yet, because the logout has to come while the flags are still on their way.
  const late = flagsService.syncFlags();
  app.dispatch(logoutAsync.request({ shouldResetToken: false }));
  await late;
  expect(app.getState().flags).toEqual(defaultFlags);
});
