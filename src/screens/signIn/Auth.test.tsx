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

const saySignedIn = [restoreSessionAsync.success(tokens)];
const profileArrives = [
  getProviderProfileAsyncAction.success(profile, { isAutomaticFetch: false }),
  getProviderInfosAsyncAction.request(),
  fetchFeatureFlagsAuthAsyncAction.request(),
];
const profileFails = getProviderProfileAsyncAction.failure(noReply);
const infosArrive = getProviderInfosAsyncAction.success(makeProviderInfos());
const flagsFail = fetchFeatureFlagsAuthAsyncAction.failure(noReply);

/** Draws the gate; `happen` lets the platform answer, one answer after the other, and tells what the gate asked for. */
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
  await act(async () => {});
  const takeRequests = () =>
    store.actions.splice(0).flatMap(({ type }) => (/_START$|RESTORE_SESSION$|DURING_WARMUP$/.test(type) ? [type] : []));
  return {
    store,
    takeRequests,
    happen: async (...answers: Action[]) => {
      store.actions.length = 0;
      for (const answer of answers) await act(async () => void store.dispatch(answer));
      return takeRequests().filter((type) => !answers.some((answer) => answer.type === type));
    },
  };
};

const isSpinnerShown = () => screen.queryByRole('progressbar') !== null;
const isLoginShown = () => screen.queryByTestId($tid.screens.Login.view) !== null;
const isFailureShown = () => screen.queryByText('An error occurred while retrieving provider info.') !== null;
const areOrdersShown = () => screen.queryByText('Orders') !== null;

const ASK_PROFILE = '@provider/GET_PROFILE_START';
const firstRequests = [
  ASK_PROFILE,
  '@app/FETCH_PROVIDER_MESSAGES_START',
  '@webappGateway/LOG_OUT_ALL_OTHER_SESSIONS_DURING_WARMUP',
];

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('without a session the gate leads to the login, and from there to the orders', async () => {
  const { takeRequests, happen } = await start();
  expect(isLoginShown()).toBe(true);
  expect(takeRequests()).toEqual([]);
  act(() => jest.advanceTimersByTime(100));
  expect(takeRequests()).toEqual(['@app/FETCH_LOGIN_INITIALIZATION_INFO_START']);

  const signIn = [authenticateAsync.success(tokens)];
  expect(await happen(...signIn)).toEqual(firstRequests);
  expect(isLoginShown()).toBe(false);
  await happen(...profileArrives, infosArrive);
  expect(areOrdersShown()).toBe(false);
  await happen(flagsFail);
  expect(areOrdersShown()).toBe(true);
});

test('with a saved session the gate asks for the profile before the restore has ended', async () => {
  const { store, takeRequests, happen } = await start(...saySignedIn);
  expect(takeRequests()).toEqual([
    '@auth-session/CREDENTIALS_AUTH_RESTORE_SESSION',
    '@app/FETCH_LOGIN_INITIALIZATION_INFO_START',
    ...firstRequests,
  ]);
  await happen(...profileArrives, infosArrive, flagsFail);
  expect(areOrdersShown()).toBe(false);
  await happen(restoreSessionAsync.success(tokens));
  expect(areOrdersShown()).toBe(true);
  expect(store.getState().transientSession.currentAuthState).toBe('ready');
});

test('while a restore hangs, the gate shows that the app is at work', async () => {
  await start(...saySignedIn, restoreSessionAsync.request());
  expect(isSpinnerShown()).toBe(false);
  act(() => jest.advanceTimersByTime(2000));
  expect(isSpinnerShown()).toBe(true);
});

test('a session that was away while everything else arrived asks for the profile all the same', async () => {
  const { happen } = await start(...saySignedIn);
  await happen(...profileArrives, restoreSessionAsync.failure(noReply), infosArrive, flagsFail);
  expect(isLoginShown()).toBe(true);
  expect(await happen(restoreSessionAsync.success(tokens))).toEqual(firstRequests);
  expect(areOrdersShown()).toBe(true);
});

describe('while it is unknown whose orders to show', () => {
  test.each<[string, Action[]]>([
    ['the profile fails', [profileFails]],
    ['the infos fail', [...profileArrives, getProviderInfosAsyncAction.failure(noReply)]],
    ['the infos name no provider', [...profileArrives, getProviderInfosAsyncAction.success(makeProviderInfos([]))]],
  ])('%s: the gate says so until they are there, or orders come in all the same', async (_, answers) => {
    const { happen } = await start(...saySignedIn);
    await happen(restoreSessionAsync.success(tokens), flagsFail, ...answers);
    expect(isFailureShown()).toBe(true);
    await happen(getProviderProfileAsyncAction.request({ isAutomaticFetch: false }), profileFails);
    expect(isFailureShown()).toBe(true);
    await happen(startPollingAction());
    expect(areOrdersShown()).toBe(true);
  });

  test('a session that comes back asks at once, whatever had failed before, and a new failure shows', async () => {
    const { happen } = await start(...saySignedIn);
    await happen(...profileArrives, getProviderInfosAsyncAction.failure(noReply), restoreSessionAsync.failure(noReply));
    expect(isLoginShown()).toBe(true);
    expect(await happen(restoreSessionAsync.success(tokens))).toEqual(firstRequests);
    await happen(profileFails);
    expect(isFailureShown()).toBe(true);
  });
});

test('a gate that comes after the session ended leads to the login, though the last one was left open', async () => {
  await start(setAuthStateAction('ready'));
  expect([isLoginShown(), areOrdersShown()]).toEqual([true, false]);
});
