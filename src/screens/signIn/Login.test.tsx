/*
 * Tests the login screen with the real form, store and credential storage, and checks both the
 * visible texts and the recorded actions. The server's answers are dispatched by hand, so a
 * sign-in stays pending until a test settles it. Storage is cleared before each test, and time
 * moves only through `settle`.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { HttpRequestNetworkError, HttpStatusError, ServerResponseError } from '@/api/http/errors';
import { mmkvStorage } from '@/foundation/storage';
import { authenticateAsync, restoreSessionAsync } from '@/rdx/session/actions';
import type { Credentials } from '@/rdx/session/types';
import { loginTypedAction } from '@/rdx/transientSession/slice';
import { storeCredentials } from '@/services/credentials/credentialStore';
import { renderInApp } from '../testing/renderInApp';
import { Login } from './Login';
import { preloadSavedLogin } from './useSavedLogin';

const ids = $tid.screens.Login;
/**
 * The async variant also lets promises resolve between timers, so even `settle()` with 0 ms
 * completes a storage read that needs no delay. `act` applies the state updates that follow.
 */
const settle = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms));

const open = async (params?: { shouldRefreshCredentials: boolean }) => {
  const { store } = renderInApp(<Login route={{ params }} />);
  // Gives the form time to read the saved login.
  await settle();
  return store;
};
const type = (login: Credentials) => {
  fireEvent.changeText(screen.getByTestId(ids.username), login.username);
  fireEvent.changeText(screen.getByTestId(ids.password), login.password);
};
const typed = () => [ids.username, ids.password].map((id) => screen.getByTestId(id).props.value);
/**
 * Pairs the test ID of each alert with the last part of its message ID, such as "loginErrorV2". It
 * relies on each alert having a single child with an `id`.
 */
const getErrors = () =>
  screen.queryAllByRole('alert').map((line) => [line.props.testID, line.props.children.props.id.split('.').at(-1)]);

beforeEach(async () => {
  // A login left by an earlier test would fill the fields. It is removed before the fake timers
  // start, so the wait cannot depend on a clock that stands still.
  await mmkvStorage.removeItem('user_credentials');
  jest.useFakeTimers();
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test.each([
  ['', '', ['loginEmptyUsername', 'loginEmptyPassword']],
  ['', 'soup', ['loginEmptyUsername']],
  ['kitchen', '', ['loginEmptyPassword']],
  [' ', ' ', []],
])('the login "%s" with the password "%s" is sent unless something is missing', async (username, password, missing) => {
  const store = await open();
  type({ username, password });
  fireEvent.press(screen.getByTestId(ids.continueButton));
  expect(getErrors().map(([, text]) => text)).toEqual(missing);
  const sent = store.actions.filter(authenticateAsync.request.match).map(({ payload }) => payload);
  // The row with two spaces expects them to be sent unchanged: the form checks for empty texts and
  // does not trim.
  expect(sent).toEqual(missing.length ? [] : [{ username, password }]);
});

test('a login is sent once, however often Enter is pressed', async () => {
  const store = await open();
  type({ username: 'kitchen', password: 'soup' });
  // No answer is dispatched, so the first request is still pending when the second and third Enter
  // arrive.
  for (let times = 0; times < 3; times += 1) fireEvent(screen.getByTestId(ids.password), 'submitEditing');
  expect(store.actions.filter(authenticateAsync.request.match)).toHaveLength(1);
  expect(screen.getByTestId(ids.continueButton)).toBeDisabled();
});

test('typing is reported again after a while, even if the clock has been set back', async () => {
  const store = await open();
  const countReports = () => store.actions.filter(loginTypedAction.match).length;
  type({ username: 'kitchen', password: 's' });
  // Two fields have changed, but only one report was sent.
  expect(countReports()).toBe(1);
  // After the 6 seconds below, the clock is still 3,600,000 - 6,000 = 3,594,000 ms behind the
  // first report. A form that compared clock times would stay silent for almost an hour.
  jest.setSystemTime(Date.now() - 3_600_000);
  await settle(6000);
  type({ username: 'kitchen', password: 'so' });
  expect(countReports()).toBe(2);
});

test('a failure is shown until staff focus a field, and the fields keep their texts', async () => {
  const store = await open();
  type({ username: 'kitchen', password: 'soop' });
  fireEvent(screen.getByTestId(ids.password), 'submitEditing');
  // The request from Enter has to be pending first. This failure ends it, which also enables the
  // button again.
  act(() => void store.dispatch(authenticateAsync.failure(new Error('WRONG_PASSWORD'))));
  expect(getErrors()).toEqual([[`${ids.password}.error`, 'loginErrorV2']]);
  expect(screen.getByTestId(ids.continueButton)).toBeEnabled();
  fireEvent(screen.getByTestId(ids.username), 'focus');
  expect([getErrors(), typed()]).toEqual([[], ['kitchen', 'soop']]);
});

test.each<[string, Error, boolean]>([
  ['there was no session, and so no request', new Error('No session'), false],
  [
    'the platform ended the session',
    new ServerResponseError({ code: 1005, message: 'REFRESH_TOKEN_INVALID' }, ''),
    false,
  ],
  ['there was no response', new HttpRequestNetworkError('Offline'), true],
  [
    'the response is not from the platform',
    new HttpStatusError({ status: 502, headers: new Headers(), body: '' }),
    true,
  ],
])('whether the platform counts as unreachable: %s', async (_, error, isUnreachable) => {
  const store = await open();
  // The notice goes by the name of the error. A plain `Error` does not match its pattern, and
  // neither does an error that the platform itself has answered with.
  act(() => void store.dispatch(restoreSessionAsync.failure(error)));
  expect(screen.queryByText(/can't connect to Tarv Food/) !== null).toBe(isUnreachable);
});

describe('the saved login', () => {
  const saved = { username: 'kitchen', password: 'soup' };

  /** Reading the storage takes 1.5 seconds, and staff type in the meantime. */
  const typeBeforeItIsRead = async (params?: { shouldRefreshCredentials: boolean }) => {
    const text = JSON.stringify(saved);
    // The timeout belongs to the fake clock, so the read finishes exactly when a test has advanced
    // it by 1500 ms.
    const late = () => new Promise<string>((resolve) => setTimeout(() => resolve(text), 1500));
    jest.spyOn(mmkvStorage, 'getItem').mockImplementation(late);
    await open(params);
    // At 1000 ms the read is still open, but the fields must already be there, or `type` would not
    // find them. The next 500 ms complete the read.
    await settle(1000);
    type({ username: 'bar', password: 'beer' });
    await settle(500);
    return typed();
  };

  test('fills the fields', async () => {
    await storeCredentials(saved);
    await open();
    expect(typed()).toEqual(['kitchen', 'soup']);
  });
  test('does not replace what was typed before it was read', async () => {
    expect(await typeBeforeItIsRead()).toEqual(['bar', 'beer']);
  });
  test('replaces what was typed if the account was just recovered', async () => {
    // The recovery has just saved a new login, so here the stored one wins over the typed one.
    expect(await typeBeforeItIsRead({ shouldRefreshCredentials: true })).toEqual(['kitchen', 'soup']);
  });
});

test('a later login screen shows the latest saved login, and not the one that was read at the start', async () => {
  await open();
  // The first screen has read an empty storage. It is removed, so that the second one has to start
  // afresh.
  screen.unmount();
  await storeCredentials({ username: 'old', password: 'pot' });
  // Reads "old" ahead of time. The login saved afterwards must win over this earlier result.
  await preloadSavedLogin();
  await storeCredentials({ username: 'new', password: 'pan' });
  await open();
  expect(typed()).toEqual(['new', 'pan']);
});
