/*
 * Defines the actions that connect the screens, the state and the epics of the account recovery.
 * The asynchronous ones have a request, a success and a failure; the others set one value, reset a
 * part of the flow or report its success.
 */
import { createAction } from '@reduxjs/toolkit';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { GeneratedAccount, PinFailure } from './types';

export const generatePinAsyncAction = createAsyncAction<{ email: string; redirectOnSuccess: boolean }>(
  '@accountRecovery/GENERATE_PIN',
);
/**
 * A failure says whether the PIN itself was rejected, because only then are staff led back to the
 * PIN screen.
 */
export const validatePinAsyncAction = createAsyncAction<{ pin: string }, void, PinFailure>(
  '@accountRecovery/VALIDATE_PIN',
);
export const generateAccountAsyncAction = createAsyncAction<{ password: string }, GeneratedAccount, PinFailure>(
  '@accountRecovery/GENERATE_ACCOUNT',
);

/**
 * The timestamp is the end of the pause in milliseconds, not its length.
 */
export const setPinRequestsBlockedUntilAction = createAction<{ timestamp: number }>(
  '@accountRecovery/SET_PIN_REQUESTS_BLOCKED_UNTIL',
);
export const setPinValidationBlockedUntilAction = createAction<{ timestamp: number }>(
  '@accountRecovery/SET_PIN_VALIDATION_BLOCKED_UNTIL',
);

export const cleanupAccountRecoveryAction = createAction('@accountRecovery/CLEAN_UP_ACCOUNT_RECOVERY');
export const resetAccountRecoveryToEntryPointAction = createAction(
  '@accountRecovery/RESET_ACCOUNT_RECOVERY_FLOW_TO_ENTRY_POINT',
);
export const resetAccountRecoveryToCodeVerificationAction = createAction(
  '@accountRecovery/RESET_ACCOUNT_RECOVERY_FLOW_TO_CODE_VERIFICATION',
);

export const setShowNewAccountDialogAction = createAction<{ shouldShowNewAccountDialog: boolean }>(
  '@accountRecovery/SET_SHOW_NEW_ACCOUNT_DIALOG',
);
export const setLoggingInWithNewAccountAction = createAction<{ isLoggingInWithNewAccount: boolean }>(
  '@accountRecovery/SET_LOGGING_IN_WITH_NEW_ACCOUNT',
);
/**
 * Carries the user name alone, so the password can't reach the log this way.
 */
export const logAccountRecoverySuccessAction = createAction<{ username: string }>(
  '@accountRecovery/LOG_ACCOUNT_RECOVERY_SUCCESS',
);
