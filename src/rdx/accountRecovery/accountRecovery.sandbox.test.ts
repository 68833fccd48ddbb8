/*
 * Runs the account recovery epics together with the session epic in a started app, against a
 * sandbox that takes the place of the platform. Each test adds its own account, dispatches the
 * requests that the screens would send, waits until the state shows a result, and compares the
 * recorded actions with the expected steps. The sandbox is shared by the tests, so faults and
 * mocks are removed after each one. The clock is fixed, which makes the ends of the pauses exact
 * numbers.
 */
import { combineEpics } from '@/foundation/effects/combineEpics';
import { fileTransport } from '@/foundation/logger';
import type { LogEntry } from '@/foundation/logger/core';
import { navigateAction } from '@/rdx/navigation/slice';
import { sessionEpic } from '@/rdx/session/effects';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { startApp } from '@/rdx/testing/startApp';
import { retrieveCredentials, storeCredentials } from '@/services/credentials/credentialStore';
import { type Sandbox, startSandbox } from '../../../sandbox/startSandbox';
import { accountRecoveryEpics } from './effects';
import {
  generateAccountAsyncAction,
  generatePinAsyncAction,
  resetAccountRecoveryToEntryPointAction,
  selectCurrentPin,
  selectHasPinValidationResult,
  selectIsNewAccountDialogVisible,
  selectIsRequestingPin,
  selectPinRequestsBlockedUntil,
  selectPinValidationError,
  setShowNewAccountDialogAction,
  validatePinAsyncAction,
} from './slice';

const START = 1_700_000_000_000;
const PIN = '123456';
const PASSWORD = 'Hot-Soup-And-Bread-7';

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
});
afterAll(() => sandbox.close());
afterEach(() => {
  sandbox.operator.clearFaults();
  jest.restoreAllMocks();
});

/**
 * Starts an app with a fresh account and returns helpers bound to it. The step list is emptied on
 * each reading, so a test sees only what happened since it last looked, and can call it just to
 * discard earlier steps.
 */
const start = () => {
  jest.spyOn(TarvAdjustedDate, 'now').mockReturnValue(START);
  const { username } = sandbox.operator.addAccount();
  const app = startApp(sandbox.url, combineEpics(accountRecoveryEpics, sessionEpic));
  const email = `${username}@example.org`;
  return {
    ...app,
    username,
    // Waits for the end of the request, whether it succeeded or failed. Callers that care which it
    // was have to look at the steps or the state.
    requestPin: async (redirectOnSuccess = true) => {
      app.dispatch(generatePinAsyncAction.request({ email, redirectOnSuccess }));
      await app.until((state) => !selectIsRequestingPin(state));
    },
    // A rejected PIN counts as a result too, so this also returns after a wrong one.
    checkPin: async (pin = PIN) => {
      app.dispatch(validatePinAsyncAction.request({ pin }));
      await app.until(selectHasPinValidationResult);
    },
    choosePassword: () => app.dispatch(generateAccountAsyncAction.request({ password: PASSWORD })),
    /** Returns the actions since the last call: the last part of their type, or the route to which they navigate. */
    takeSteps: () =>
      app.actions
        .splice(0)
        .filter(({ type }) => /^@(accountRecovery|navigation)|CREDENTIALS_AUTH(_FAILURE|_SUCCESS)?$/.test(type))
        .map((action) => (navigateAction.match(action) ? action.payload.appRoute : action.type.replace(/^.*\//, ''))),
  };
};

test('a PIN by mail and a new password lead to the orders, and neither is logged', async () => {
  const entries: LogEntry[] = [];
  await fileTransport.configure();
  jest.spyOn(fileTransport, 'handle').mockImplementation((entry) => void entries.push(entry));
  const { takeSteps, requestPin, checkPin, choosePassword, getState, until, dispatch, username } = start();
  await requestPin();
  expect(takeSteps()).toEqual([
    'GENERATE_PIN_START',
    'GENERATE_PIN_SUCCESS',
    'SET_PIN_REQUESTS_BLOCKED_UNTIL',
    'AuthAccountRecoveryPinVerification',
  ]);
  // The pause is stored as a point in time, not as a duration: 31 seconds, or 31,000 ms, after the
  // fixed clock.
  expect(selectPinRequestsBlockedUntil(getState())).toBe(START + 31_000);

  // The pause after this wrong PIN is only recorded in the state. The epic doesn't enforce it, so
  // the right PIN can be checked immediately afterwards.
  await checkPin('654321');
  expect(selectPinValidationError(getState())).toMatchObject({ isPinInvalid: true });
  expect(takeSteps()).toEqual(['VALIDATE_PIN_START', 'SET_PIN_VALIDATION_BLOCKED_UNTIL', 'VALIDATE_PIN_FAILURE']);
  await checkPin();
  expect(takeSteps().at(-1)).toBe('AuthAccountRecoveryCreatePassword');

  choosePassword();
  await until(selectIsNewAccountDialogVisible);
  expect(takeSteps()).toEqual([
    'GENERATE_ACCOUNT_START',
    'GENERATE_ACCOUNT_SUCCESS',
    'SET_LOGGING_IN_WITH_NEW_ACCOUNT',
    'CREDENTIALS_AUTH',
    'CREDENTIALS_AUTH_SUCCESS',
    'SET_LOGGING_IN_WITH_NEW_ACCOUNT',
    'SET_SHOW_NEW_ACCOUNT_DIALOG',
    'LOG_ACCOUNT_RECOVERY_SUCCESS',
  ]);
  expect(selectIsUserLoggedIn(getState())).toBe(true);
  expect(getState().accountRecovery.generateAccountState.data).toEqual({ username, password: PASSWORD });
  dispatch(setShowNewAccountDialogAction({ shouldShowNewAccountDialog: false }));
  // Closing the dialog triggers the cleanup, and the password that was still in the state two
  // lines above has to be gone by now.
  expect(JSON.stringify(getState().accountRecovery)).not.toContain(PASSWORD);

  const log = JSON.stringify(entries);
  // Shows that log entries were really captured. Without this, the search for secrets below would
  // also pass on an empty log.
  expect(log).toContain('successfulAccountRecovery');
  // The quote before the PIN limits the search to strings that begin with it, so the same digits
  // inside a longer number don't count. Filtering, rather than a yes or no, makes a failing test
  // name the secret that was found.
  expect([PASSWORD, `"${PIN}`].filter((secret) => log.includes(secret))).toEqual([]);
});

test('a failed sign-in leads to the login screen, for which the new credentials are saved', async () => {
  // Older credentials are saved first, so that the check below proves they are replaced.
  await storeCredentials({ username: 'former', password: 'former' });
  const { requestPin, checkPin, choosePassword, until, username, takeSteps } = start();
  await requestPin();
  await checkPin();
  sandbox.operator.addFault({ operation: 'deliveryAuthenticate', answer: 'drop' });
  takeSteps();
  choosePassword();
  // The flag is also false before the sign-in starts. Waiting only for false would end at once, so
  // the test first waits for it to become true.
  await until(({ accountRecovery }) => accountRecovery.isLoggingInWithNewAccount);
  await until(({ accountRecovery }) => !accountRecovery.isLoggingInWithNewAccount);
  expect(await retrieveCredentials()).toEqual({ username, password: PASSWORD });
  expect(takeSteps().slice(-3)).toEqual(['CREDENTIALS_AUTH_FAILURE', 'SET_LOGGING_IN_WITH_NEW_ACCOUNT', 'AuthLogin']);
});

test('an expired PIN, or none, leads back to the PIN screen', async () => {
  const { choosePassword, getState, takeSteps, requestPin, checkPin, until } = start();
  const wayBack = ['VALIDATE_PIN_FAILURE', 'AuthAccountRecoveryPinVerification'];
  // No PIN was requested yet, so the epic fails without calling the platform. The steps are
  // therefore complete right after the dispatch, and nothing has to be awaited.
  choosePassword();
  expect(takeSteps().slice(-2)).toEqual(wayBack);
  expect(selectPinValidationError(getState())).toMatchObject({ isPinInvalid: true });
  await requestPin();
  await checkPin();
  sandbox.operator.addFault({ operation: 'generateCredentials', code: 5813 });
  choosePassword();
  // The earlier steps weren't taken, so the list still holds the PIN request and check. Only its
  // last two entries matter here.
  await until((state) => !selectCurrentPin(state));
  expect(takeSteps().slice(-2)).toEqual(wayBack);
});

describe('after going back to the first step', () => {
  /** The first step resets everything but the pause between two mails each time it gets the focus. */
  const goBackDuring = async (operation: 'generatePin' | 'validatePin') => {
    const app = start();
    await app.requestPin();
    // The spy is set after the first mail, so its first result belongs to the call under test. It
    // still passes the call on to the sandbox.
    const call = jest.spyOn(app.apiClient.deliveryProviderClient.deliveryProviderAppNoAuth, operation);
    // Not awaited on purpose: the reset below must arrive while the call is still open.
    if (operation === 'generatePin') app.requestPin();
    else app.checkPin();
    app.dispatch(resetAccountRecoveryToEntryPointAction());
    // Discards the steps up to the reset, including the start of the request. What is returned at
    // the end came after going back.
    app.takeSteps();
    await call.mock.results[0]?.value;
    // Lets pending promise callbacks run once the call has settled, so that late actions would be
    // recorded.
    await new Promise(setImmediate);
    return app.takeSteps();
  };

  test('the result of a PIN check is ignored', async () => {
    expect(await goBackDuring('validatePin')).toEqual([]);
  });
  test('a sent mail does not open the next step', async () => {
    // Unlike a PIN check, the request isn't cancelled by the reset. The mail has been sent, so the
    // pause must still start; only the navigation is dropped.
    expect(await goBackDuring('generatePin')).toEqual(['GENERATE_PIN_SUCCESS', 'SET_PIN_REQUESTS_BLOCKED_UNTIL']);
  });
});

test('of two requests for a PIN only the second counts, and a failed one starts no pause', async () => {
  const { requestPin, takeSteps, getState } = start();
  sandbox.operator.addFault({ operation: 'generatePin', times: 1 });
  sandbox.operator.addFault({ operation: 'generatePin', times: 1, delay_ms: 50, http_status: 503 });
  // Not awaited, so that the second request replaces this one while it is open. Its outcome is
  // dropped, which is why two starts are followed by a single failure.
  requestPin();
  await requestPin(false);
  expect(takeSteps()).toEqual(['GENERATE_PIN_START', 'GENERATE_PIN_START', 'GENERATE_PIN_FAILURE']);
  expect(selectPinRequestsBlockedUntil(getState())).toBeUndefined();
});
