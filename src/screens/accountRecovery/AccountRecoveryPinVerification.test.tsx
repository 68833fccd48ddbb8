import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { Action } from '@reduxjs/toolkit';
import { act, fireEvent, screen } from '@testing-library/react-native';
import {
  generatePinAsyncAction,
  setPinRequestsBlockedUntilAction,
  setPinValidationBlockedUntilAction,
  validatePinAsyncAction,
} from '@/rdx/accountRecovery/slice';
import { renderInApp } from '../testing/renderInApp';
import { AccountRecoveryPinVerification } from './AccountRecoveryPinVerification';

const START = 1_700_000_000_000;
const { codeInput, continueButton } = $tid.screens.AccountRecoveryPinVerification;
const { Navigator, Screen } = createNativeStackNavigator();

const request = generatePinAsyncAction.request({ email: 'bar@example.org', redirectOnSuccess: true });
const noMail = () => generatePinAsyncAction.failure(new Error('No reply'));

const start = (...before: Action[]) => {
  const { store } = renderInApp(
    <NavigationContainer>
      <Navigator screenOptions={{ headerShown: false }}>
        <Screen name="AuthAccountRecoveryPinVerification" component={AccountRecoveryPinVerification} />
      </Navigator>
    </NavigationContainer>,
    (dispatch) => before.forEach((action) => void dispatch(action)),
  );
  return {
    dispatch: (...actions: Action[]) => act(() => actions.forEach((action) => void store.dispatch(action))),
    getChecks: () => store.actions.filter(validatePinAsyncAction.request.match).map(({ payload }) => payload.pin),
  };
};

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const type = (text: string) => fireEvent.changeText(screen.getByTestId(codeInput), text);
const readCode = () => screen.getByTestId(codeInput).props.value;
const isShown = (text: string) => screen.queryByText(text) !== null;

beforeEach(() => jest.useFakeTimers({ now: START }));
afterEach(() => jest.useRealTimers());

test('a complete code is sent automatically and cleared by the response, and the next one has to wait', () => {
  const { dispatch, getChecks } = start(request, generatePinAsyncAction.success());
  type('12345');
  type('12345x');
  expect(readCode()).toBe('12345');
  type('123456');
  wait(99);
  expect(getChecks()).toEqual([]);
  wait(1);
  expect(getChecks()).toEqual(['123456']);
  dispatch(
    setPinValidationBlockedUntilAction({ timestamp: START + 100 + 16_000 }),
    validatePinAsyncAction.failure({ error: new Error(), isPinInvalid: true }),
  );
  expect([readCode(), isShown('Incorrect PIN')]).toEqual(['', true]);

  type('6');
  expect(isShown('Incorrect PIN')).toBe(false);
  type('654321');
  wait(14_000);
  expect([readCode(), isShown('Try again in 2'), getChecks().length]).toEqual(['654321', true, 1]);
  wait(1250);
  fireEvent.press(screen.getByTestId(continueButton));
  expect(getChecks()).toEqual(['123456', '654321']);
});

test('a failed mail is only reported on this step if it was requested here', () => {
  const { dispatch } = start(request, noMail());
  const message = 'Couldn’t send you the PIN, please try again';
  expect([isShown('bar@example.org'), isShown(message)]).toEqual([true, false]);
  dispatch(request, noMail());
  expect(isShown(message)).toBe(true);
});

test('the pause is also over if the timers stood still until then, because staff were in their mail app', () => {
  const { dispatch } = start(request, generatePinAsyncAction.success());
  dispatch(setPinRequestsBlockedUntilAction({ timestamp: START + 31_000 }));
  jest.setSystemTime(START + 60_000);
  wait(250);
  expect(isShown('Send code again')).toBe(true);
});

test('a pause that is longer than the maximum is ignored, because the clock was set back', () => {
  const { dispatch } = start(request, generatePinAsyncAction.success());
  dispatch(setPinRequestsBlockedUntilAction({ timestamp: START + 31_000 }));
  expect(isShown('Resending available in 31')).toBe(true);
  dispatch(setPinRequestsBlockedUntilAction({ timestamp: START + 31_001 }));
  expect(isShown('Send code again')).toBe(true);
});
