/*
 * Checks the session's epics on a faked platform: sign-in, restart, new access tokens, and
 * restores that are slow or fail. `signIn` starts a store and completes a sign-in, `settle` moves
 * the fake clock and lets pending promises finish, and `answerLater` holds back a token reply so
 * that other actions can come in between. The tests build their own stores, but waits for an
 * access token are shared between stores. The clock starts at `START` in each test, so session ids
 * and retry times are exact numbers.
 */
import { waitForAccessTokenUpdate } from '@/api/session/waitForAccessTokenUpdate';
import { keepAlive } from '@/platform/keepAlive/index.fake';
import { internetRestored, internetStateChangedAction } from '@/rdx/network/slice';
import { loginTypedAction } from '@/rdx/transientSession/slice';
import { retrieveCredentials } from '@/services/credentials/credentialStore';
import { authenticateAsync, logoutAsync, notifyUserActivityAction, restoreSessionAsync } from './actions';
import {
  selectAccessToken,
  selectAuthError,
  selectIsUserLoggedIn,
  selectRefreshToken,
  selectSessionId,
} from './selectors';
import { createPlatform, makeAccessToken, startSession } from './testing/startSession';
import type { SessionSliceState } from './types';

const login = { username: 'kitchen', password: 'hot-soup-77' };
const START = 1_700_000_000_000;
/**
 * Needed after a dispatch even with 0 ms, because the platform's replies are promises, whose
 * callbacks haven't run yet when `dispatch` returns.
 */
const settle = (ms = 0) => jest.advanceTimersByTimeAsync(ms);

/** The API client's error for an error response of the platform. */
const rejection = (code: number) => Object.assign(new Error('REFUSED'), { response: { code, message: 'REFUSED' } });

const signIn = async (platform = createPlatform(), credentials = login) => {
  const app = startSession(platform);
  app.store.dispatch(authenticateAsync.request(credentials));
  await settle();
  return app;
};

/** Lets the test decide when the next access token arrives, or fails. */
const answerLater = ({ getAccessToken }: ReturnType<typeof createPlatform>) => {
  // In this function `settle` is the promise's resolver and hides the timer helper above. The
  // empty function is replaced at once, since a promise runs its executor while it is constructed.
  // Resolving with a rejected promise makes the held-back reply fail.
  let settle = (_: { access_token: string } | Promise<never>) => {};
  getAccessToken.mockReturnValue(
    new Promise((resolve) => {
      settle = resolve;
    }),
  );
  return (reply: Parameters<typeof settle>[0]) => settle(reply);
};

beforeEach(() => jest.useFakeTimers({ now: START }));
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('a sign-in survives a restart of the store', async () => {
  const { store } = await signIn();
  expect(selectIsUserLoggedIn(store.getState())).toBe(true);
  // The id joins the token's provider id 42, the word `provider` and the clock in seconds:
  // 1,700,000,000,000 ms / 1000 = 1700000000. The restart 5000 ms later therefore gives an id that
  // ends in 05.
  expect(selectSessionId(store.getState())).toBe('42provider1700000000');
  expect(keepAlive.isRunning).toBe(true);
  expect(await retrieveCredentials()).toEqual(login);

  await settle(5000);
  const next = startSession(createPlatform(), JSON.parse(JSON.stringify(store.getState().session)));
  next.store.dispatch(restoreSessionAsync.request());
  await settle();
  expect(next.platform.getAccessToken).toHaveBeenCalledWith({ refresh_token: 'refresh-1' });
  expect(selectIsUserLoggedIn(next.store.getState())).toBe(true);
  expect(selectSessionId(next.store.getState())).toBe('42provider1700000005');
});

test('a sign-in without an access token starts no session, and its password is not stored', async () => {
  const platform = createPlatform({ getAccessToken: () => Promise.reject(rejection(1)) });
  const { store, authFailure } = await signIn(platform, { ...login, password: 'cold-soup' });
  expect(selectRefreshToken(store.getState())).toBeUndefined();
  expect(selectAuthError(store.getState())).toEqual({ name: 'Error', message: 'REFUSED' });
  expect(authFailure).toHaveBeenCalledWith(rejection(1), 'kitchen');
  expect(JSON.stringify([store.getState(), await retrieveCredentials()])).not.toContain('cold-soup');
});

test('a session id is kept while staff use the app at least once an hour', async () => {
  const { store } = startSession(createPlatform());
  // Sets the clock without running timers, then reports activity. Each call counts from the one
  // before, so the arguments are gaps between activities, not times since the start.
  const idAfter = (ms: number) => {
    jest.setSystemTime(Date.now() + ms);
    store.dispatch(notifyUserActivityAction());
    return selectSessionId(store.getState());
  };
  const first = idAfter(0);
  expect(idAfter(3_599_999)).toBe(first);
  expect(idAfter(3_600_000)).not.toBe(first);
});

describe('a new access token', () => {
  test('is fetched once for all requests that wait for it, also the next one', async () => {
    const { store, platform } = await signIn();
    // A token is valid for an hour, and the app runs for weeks.
    for (const _hour of [1, 2]) {
      // Clears the count of calls but keeps the scripted reply. The second round shows that a
      // finished fetch isn't reused for later waits.
      platform.getAccessToken.mockClear();
      const waits = Promise.all([1, 2, 3].map(() => waitForAccessTokenUpdate(store)));
      await settle();
      expect(platform.getAccessToken).toHaveBeenCalledTimes(1);
      const token = selectAccessToken(store.getState());
      expect(await waits).toEqual([token, token, token]);
    }
  });

  // The waits fail with all three codes, but only 210 and 702 also end the session.
  test.each([
    [210, false],
    [702, false],
    [1005, true],
  ])('that is rejected with code %s leaves staff signed in: %s', async (code, isLoggedIn) => {
    const { store, platform } = await signIn();
    platform.getAccessToken.mockRejectedValue(rejection(code));
    const waits = Promise.allSettled([waitForAccessTokenUpdate(store), waitForAccessTokenUpdate(store)]);
    await settle();
    expect((await waits).map(({ status }) => status)).toEqual(['rejected', 'rejected']);
    expect(selectIsUserLoggedIn(store.getState())).toBe(isLoggedIn);
  });

  test('also ends waits from a previous store, and fails at once if nobody is signed in', async () => {
    const former = await signIn();
    // This reply never comes, so the former wait can end only through the token that the second
    // store fetches.
    former.platform.getAccessToken.mockReturnValue(new Promise(() => {}));
    const formerWait = waitForAccessTokenUpdate(former.store);
    await settle();
    const { store } = await signIn();
    const wait = waitForAccessTokenUpdate(store);
    await settle();
    expect(await formerWait).toBe(await wait);
    await expect(waitForAccessTokenUpdate(startSession(createPlatform()).store)).rejects.toThrow('No refresh_token');
  });

  test('does not restore a session that has ended in the meantime', async () => {
    const { store, platform } = await signIn();
    const answer = answerLater(platform);
    store.dispatch(restoreSessionAsync.request());
    // The expectation is attached before the logout. If it came later, the rejection could arrive
    // without a handler and be reported as unhandled.
    const wait = expect(waitForAccessTokenUpdate(store)).rejects.toThrow('The session ended');
    store.dispatch(logoutAsync.request({ shouldResetToken: false }));
    await settle();
    answer({ access_token: makeAccessToken() });
    await wait;
    expect(store.getState().session.credentials).toEqual({ authRequestState: 'unset' });
  });
});

describe('a slow restore', () => {
  test('does not affect the session of the next sign-in, nor delay its restores', async () => {
    const { store, platform } = await signIn();
    const answer = answerLater(platform);
    store.dispatch(restoreSessionAsync.request());
    // The pending restore keeps the promise it was given. The new replies apply to calls from here
    // on, so the sign-in isn't held up.
    platform.getRefreshToken.mockResolvedValue({ refresh_token: 'refresh-2' });
    platform.getAccessToken.mockResolvedValue({ access_token: makeAccessToken() });
    store.dispatch(authenticateAsync.request({ username: 'bar', password: 'ice' }));
    await settle();
    platform.getAccessToken.mockClear();
    store.dispatch(restoreSessionAsync.request());
    // No `settle` comes before this check: the request has to go out during the dispatch, while
    // the old restore is still unanswered.
    expect(platform.getAccessToken).toHaveBeenCalledWith({ refresh_token: 'refresh-2' });
    await settle();
    // Code 210 would sign the user out if it counted for the current session, as in the test of
    // rejected tokens above.
    answer(Promise.reject(rejection(210)));
    await settle();
    expect(store.getState().session.credentials).toMatchObject({
      authRequestState: 'success',
      refreshToken: 'refresh-2',
    });
  });

  test('is not cancelled by a sign-in that gets no response, and ends the retries', async () => {
    const { store, platform } = await signIn();
    const answer = answerLater(platform);
    store.dispatch(restoreSessionAsync.request());
    platform.getRefreshToken.mockRejectedValue(new Error('No reply'));
    store.dispatch(authenticateAsync.request(login));
    await settle();
    expect(selectIsUserLoggedIn(store.getState())).toBe(false);
    answer({ access_token: makeAccessToken() });
    await settle();
    expect(selectIsUserLoggedIn(store.getState())).toBe(true);
    platform.getAccessToken.mockClear();
    // A minute is longer than the 30-second pause between retries, so a retry left over from the
    // failed sign-in would show up.
    await settle(60_000);
    expect(platform.getAccessToken).not.toHaveBeenCalled();
  });
});

describe('a failed restore', () => {
  // A session that still has its refresh token but no access token, as after a failed restore.
  const tokenLost: SessionSliceState = {
    credentials: { authRequestState: 'failure', refreshToken: 'refresh-1' },
    generic: { userActivityTimestamp: START },
  };

  // Starts a restore that fails with `error`, and notes the time of each token request in
  // milliseconds since the dispatch. The connection state is set first, because it decides how
  // soon a retry comes.
  const failToRestore = async (error: Error, isOnline: boolean) => {
    const { store, platform } = startSession(createPlatform(), tokenLost);
    store.dispatch(internetStateChangedAction(isOnline));
    platform.getAccessToken.mockRejectedValue(error);
    const start = Date.now();
    const times: number[] = [];
    platform.getAccessToken.mockImplementation(async () => {
      times.push(Date.now() - start);
      throw error;
    });
    store.dispatch(restoreSessionAsync.request());
    return { store, times };
  };

  // Online, three retries follow 500 ms apart, then comes a pause of 30 s: 1500 + 30,000 = 31,500,
  // and 500 ms later 32,000. Offline there is just the pause. The test stops at 32,100, before
  // another retry could fall due. A rejection by the platform isn't retried.
  test.each([
    ['online', new Error('No reply'), true, [0, 500, 1000, 1500, 31_500, 32_000]],
    ['offline', new Error('No reply'), false, [0, 30_000]],
    ['rejected by the platform', rejection(210), true, [0]],
  ])('is retried at these times: %s', async (_, error, isOnline, expected) => {
    const { times } = await failToRestore(error, isOnline);
    await settle(32_100);
    expect(times).toEqual(expected);
  });

  test.each([
    ['online', true, 500],
    ['supposedly offline', false, 30_000],
  ])('is retried in time although every rejected poll causes another failure: %s', async (_, isOnline, expected) => {
    const { store, times } = await failToRestore(new Error('No reply'), isOnline);
    await settle();
    // A failure comes every 400 ms, sooner than the shortest retry delay of 500 ms. If each
    // failure restarted the delay, the retry would never fall due.
    const polls = setInterval(() => store.dispatch(restoreSessionAsync.failure(new Error('Re-try start'))), 400);
    await settle(30_000);
    clearInterval(polls);
    expect(times[1]).toBe(expected);
  });

  // Typing at 20,000 ms puts off the retry that was due at 30,000. The sign-in comes 29,999 ms
  // later, at 49,999, and its failure leads to a retry at 49,999 + 30,000 = 79,999.
  test('is not retried while staff type a login, but after a sign-in that gets no response', async () => {
    const { store, times } = await failToRestore(new Error('No reply'), false);
    await settle(20_000);
    store.dispatch(loginTypedAction());
    await settle(29_999);
    expect(times).toEqual([0]);
    store.dispatch(authenticateAsync.request(login));
    await settle(30_000);
    // The sign-in also requests an access token.
    expect(times).toEqual([0, 49_999, 79_999]);
  });

  test('is retried when the connection is restored', async () => {
    const { store, times } = await failToRestore(new Error('No reply'), false);
    await settle(7000);
    store.dispatch(internetRestored(7));
    await settle();
    expect(times).toEqual([0, 7000]);
  });
});
