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
  ['everything with the session', logoutAsync.success(), fresh],
  ['everything before somebody else', authenticateAsync.request({ username: 'bar', password: 'x' }), fresh],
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
    'the PIN and what came of it, while the mail may still be on its way',
    resetAccountRecoveryToCodeVerificationAction(),
    {
      ...fresh,
      currentEmailAddress: 'a@example.org',
      generatePinState: { requestState: 'waiting' },
      pinRequestsBlockedUntil: 31_000,
      pinValidationBlockedUntil: 16_000,
    },
  ],
])('forgets %s', (_, action, expected) => {
  const after = run([action], halfway);
  expect(after).toStrictEqual(expected);
  // The screens reset at each focus, so a second time must change nothing at all.
  expect(run([action], after)).toBe(after);
});

test('each request drops the outcome of the one before', () => {
  const { generateAccountState } = run([generateAccountAsyncAction.request({ password: 'new' })], halfway);
  expect(generateAccountState).toStrictEqual({ requestState: 'waiting' });
});
