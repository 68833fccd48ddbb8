import type { Action } from '@reduxjs/toolkit';
import { authenticateAsync, logoutAsync } from '@/rdx/session/actions';
import {
  accountRecoveryReducer,
  cleanupAccountRecoveryAction,
  generateAccountAsyncAction,
  generatePinAsyncAction,
  resetAccountRecoveryToCodeVerificationAction,
  resetAccountRecoveryToEntryPointAction,
  setPinRequestsBlockedUntilAction,
  setPinValidationBlockedUntilAction,
  setShowNewAccountDialogAction,
  validatePinAsyncAction,
} from './slice';

const fresh = accountRecoveryReducer.getInitialState();
const run = (actions: Action[], state = fresh) => actions.reduce(accountRecoveryReducer, state);

const halfway = run([
  generatePinAsyncAction.request({ email: 'a@example.org', redirectOnSuccess: true }),
  setPinRequestsBlockedUntilAction({ timestamp: 31_000 }),
  validatePinAsyncAction.request({ pin: '123456' }),
  setPinValidationBlockedUntilAction({ timestamp: 16_000 }),
  validatePinAsyncAction.failure({ error: 'refused', isPinInvalid: true }),
  generateAccountAsyncAction.success({ username: 'kitchen', password: 'secret' }),
  setShowNewAccountDialogAction({ shouldShowNewAccountDialog: true }),
]);

test.each([
  ['everything', cleanupAccountRecoveryAction(), fresh],
  ['everything at a logout', logoutAsync.success(), fresh],
  [
    'all but the pause between two PIN mails when another account signs in',
    authenticateAsync.request({ username: 'bar', password: 'x' }),
    { ...fresh, pinRequestsBlockedUntil: 31_000 },
  ],
  [
    'nothing while the new account signs in',
    authenticateAsync.request({ username: 'kitchen', password: 'x' }),
    halfway,
  ],
  [
    'all but the pause between two PIN mails',
    resetAccountRecoveryToEntryPointAction(),
    { ...fresh, pinRequestsBlockedUntil: 31_000 },
  ],
  [
    'the PIN and its results, but not the pending mail',
    resetAccountRecoveryToCodeVerificationAction(),
    {
      ...fresh,
      currentEmailAddress: 'a@example.org',
      generatePinState: { requestState: 'waiting' },
      pinRequestsBlockedUntil: 31_000,
      pinValidationBlockedUntil: 16_000,
    },
  ],
])('resets %s', (_, action, expected) => {
  const after = run([action], halfway);
  expect(after).toStrictEqual(expected);
  // Screens reset the state each time they get the focus, so a second reset must return the same object.
  expect(run([action], after)).toBe(after);
});

test('each request removes the previous result', () => {
  const { generateAccountState } = run([generateAccountAsyncAction.request({ password: 'new' })], halfway);
  expect(generateAccountState).toStrictEqual({ requestState: 'waiting' });
});
