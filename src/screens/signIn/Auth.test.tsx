/*
 * Drives the sign-in gate through a real navigator and store, and checks what it shows and which
 * requests it sends. Each test starts with actions that set up the store, then plays the part of
 * the server by dispatching successes and failures through `respond`. The recorded actions are a
 * shared list that is emptied as it is read, so each check covers what happened since the last
 * one. Timers are fake, so a delay passes only when a test advances it.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { Action } from '@reduxjs/toolkit';
import { act, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { fetchFeatureFlagsAuthAsyncAction } from '@/rdx/app/actions';
import { startPollingAction } from '@/rdx/order/actions';
import { getProviderInfosAsyncAction, getProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { makeProviderInfos } from '@/rdx/provider/testing/providers';
import { authenticateAsync, restoreSessionAsync } from '@/rdx/session/actions';
import { setAuthStateAction } from '@/rdx/transientSession/slice';
import { renderInApp } from '../testing/renderInApp';
import { Auth } from './Auth';

const { Navigator, Screen } = createNativeStackNavigator();
const Orders = () => <Text>Orders</Text>;

const tokens = { refreshToken: 'refresh', accessToken: 'access' };
const profile = { city_id: 1, username: 'kitchen', locale: null, price_format_setting: null };
const noReply = new Error('No reply');

/**
 * Passed to `start`, this puts tokens into the store before the gate acts, as if staff had signed
 * in earlier.
 */
const signedIn = [restoreSessionAsync.success(tokens)];
/**
 * The tests dispatch the two follow-up requests themselves. `infosArrive` and `flagsFail` are the
 * answers to them.
 */
const profileArrives = [
  getProviderProfileAsyncAction.success(profile, { isAutomaticFetch: false }),
  getProviderInfosAsyncAction.request(),
  fetchFeatureFlagsAuthAsyncAction.request(),
];
const profileFails = getProviderProfileAsyncAction.failure(noReply);
const infosArrive = getProviderInfosAsyncAction.success(makeProviderInfos());
/**
 * Even a failure counts as an answer here: the gate waits for the flags to be settled, not for
 * their values.
 */
const flagsFail = fetchFeatureFlagsAuthAsyncAction.failure(noReply);

/** Renders the gate. `respond` dispatches actions one after another, and returns the requests that the gate sent after them. */
const start = async (...before: Action[]) => {
  const { store } = renderInApp(
    <NavigationContainer>
      <Navigator screenOptions={{ headerShown: false }}>
        <Screen name="AuthStack" component={Auth} />
        <Screen name="DrawerStack" component={Orders} />
      </Navigator>
    </NavigationContainer>,
    (dispatch) => before.forEach((action) => void dispatch(action)),
  );
  // Lets the effects and promises of the first render finish before a test looks at the screen.
  await act(async () => {});
  // `splice(0)` empties the record while reading it, so a second call reports only newer actions.
  // The pattern keeps the types that begin a request and drops successes, failures and plain state
  // changes.
  const takeRequests = () =>
    store.actions.splice(0).flatMap(({ type }) => (/_START$|RESTORE_SESSION$|DURING_WARMUP$/.test(type) ? [type] : []));
  return {
    store,
    takeRequests,
    respond: async (...actions: Action[]) => {
      // Without this, requests from before the call would be counted as reactions to these
      // actions.
      store.actions.length = 0;
      // Each action gets its own `act`, so the gate renders and runs its effects before the next
      // one arrives.
      for (const action of actions) await act(async () => void store.dispatch(action));
      // The dispatched actions are recorded too, and some of them are requests. They are removed
      // by type, so a request of the same type from the gate is not reported either.
      return takeRequests().filter((type) => !actions.some((action) => action.type === type));
    },
  };
};

const isSpinnerShown = () => screen.queryByRole('progressbar') !== null;
const isLoginShown = () => screen.queryByTestId($tid.screens.Login.view) !== null;
const isFailureShown = () => screen.queryByText('An error occurred while retrieving provider info.') !== null;
const areOrdersShown = () => screen.queryByText('Orders') !== null;

const REQUEST_PROFILE = '@provider/GET_PROFILE_START';
/**
 * What the gate asks for whenever it gets a session. The tests compare with `toEqual`, so the
 * order counts as well.
 */
const firstRequests = [
  REQUEST_PROFILE,
  '@app/FETCH_PROVIDER_MESSAGES_START',
  '@webappGateway/LOG_OUT_ALL_OTHER_SESSIONS_DURING_WARMUP',
];

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('without a session the gate leads to the login, and from there to the orders', async () => {
  const { takeRequests, respond } = await start();
  expect(isLoginShown()).toBe(true);
  expect(takeRequests()).toEqual([]);
  // Without a session the login information is not requested at once: the list is still empty
  // above, and the request is there after 100 ms.
  act(() => jest.advanceTimersByTime(100));
  expect(takeRequests()).toEqual(['@app/FETCH_LOGIN_INITIALIZATION_INFO_START']);

  const signIn = [authenticateAsync.success(tokens)];
  expect(await respond(...signIn)).toEqual(firstRequests);
  expect(isLoginShown()).toBe(false);
  await respond(...profileArrives, infosArrive);
  // Profile and infos have arrived, but the flags are still pending, so the gate stays closed.
  expect(areOrdersShown()).toBe(false);
  await respond(flagsFail);
  expect(areOrdersShown()).toBe(true);
});

test('with a saved session the gate requests the profile before the session has been restored', async () => {
  const { store, takeRequests, respond } = await start(...signedIn);
  // The restoring has only been requested at this point, yet the profile request is already out.
  // The gate does not wait for one before it sends the other.
  expect(takeRequests()).toEqual([
    '@auth-session/CREDENTIALS_AUTH_RESTORE_SESSION',
    '@app/FETCH_LOGIN_INITIALIZATION_INFO_START',
    ...firstRequests,
  ]);
  await respond(...profileArrives, infosArrive, flagsFail);
  // All data is there, and only the answer about the session is missing.
  expect(areOrdersShown()).toBe(false);
  await respond(restoreSessionAsync.success(tokens));
  expect(areOrdersShown()).toBe(true);
  expect(store.getState().transientSession.currentAuthState).toBe('ready');
});

test('the gate shows a spinner if restoring the session takes long', async () => {
  // The added request leaves the restoring pending, which keeps the gate waiting without an error.
  await start(...signedIn, restoreSessionAsync.request());
  expect(isSpinnerShown()).toBe(false);
  act(() => jest.advanceTimersByTime(2000));
  expect(isSpinnerShown()).toBe(true);
});

test('the profile is requested again after the session was lost, even if all other data has arrived', async () => {
  const { respond } = await start(...signedIn);
  // The session is lost between the profile and the other answers, so the infos and flags arrive
  // while nobody is signed in.
  await respond(...profileArrives, restoreSessionAsync.failure(noReply), infosArrive, flagsFail);
  expect(isLoginShown()).toBe(true);
  expect(await respond(restoreSessionAsync.success(tokens))).toEqual(firstRequests);
  // The orders appear in the same step as the repeated requests: the data that arrived earlier is
  // enough, and the new profile is not awaited.
  expect(areOrdersShown()).toBe(true);
});

describe('while the provider is unknown', () => {
  test.each<[string, Action[]]>([
    ['the profile fails', [profileFails]],
    ['the infos fail', [...profileArrives, getProviderInfosAsyncAction.failure(noReply)]],
    ['the infos contain no provider', [...profileArrives, getProviderInfosAsyncAction.success(makeProviderInfos([]))]],
  ])('%s: the gate shows an error until the polling starts', async (_, actions) => {
    const { respond } = await start(...signedIn);
    // Session and flags are settled first, so the provider is the only thing that can hold the
    // gate back. An empty list of infos counts as a failure, although its request succeeded.
    await respond(restoreSessionAsync.success(tokens), flagsFail, ...actions);
    expect(isFailureShown()).toBe(true);
    await respond(getProviderProfileAsyncAction.request({ isAutomaticFetch: false }), profileFails);
    expect(isFailureShown()).toBe(true);
    // Polling opens the gate although no provider has become known in the meantime.
    await respond(startPollingAction());
    expect(areOrdersShown()).toBe(true);
  });

  test('a restored session requests all data again despite an earlier failure, and a new failure is shown', async () => {
    const { respond } = await start(...signedIn);
    await respond(
      ...profileArrives,
      getProviderInfosAsyncAction.failure(noReply),
      restoreSessionAsync.failure(noReply),
    );
    // The lost session takes precedence over the failed infos: staff see the login and not the
    // error.
    expect(isLoginShown()).toBe(true);
    expect(await respond(restoreSessionAsync.success(tokens))).toEqual(firstRequests);
    await respond(profileFails);
    expect(isFailureShown()).toBe(true);
  });
});

test('a gate that is mounted without a session shows the login, even if the store still says "ready"', async () => {
  // The store holds the state but no tokens, so a gate that trusted the state alone would go
  // straight to the orders.
  await start(setAuthStateAction('ready'));
  expect([isLoginShown(), areOrdersShown()]).toEqual([true, false]);
});
