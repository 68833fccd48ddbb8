import { createAction, createReducer } from '@reduxjs/toolkit';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';
import type { RootState } from '@/rdx/allReducers';
import { authenticateAsync, logoutAsync } from '@/rdx/session/actions';

interface RequestRecord<Failure = unknown, Data = never> {
  requestState: NetworkRequestState;
  error?: Failure;
  data?: Data;
}

/** A failure, and whether the PIN itself was wrong. */
export interface PinFailure {
  error: unknown;
  isPinInvalid: boolean;
}

export interface GeneratedAccount {
  username: string;
  password: string;
}

/** The PIN and the new password are only kept in memory: this slice is never stored. Timestamps are in milliseconds. */
interface AccountRecoverySliceState {
  showNewAccountDialog: boolean;
  isLoggingInWithNewAccount: boolean;
  currentEmailAddress?: string;
  currentPin?: string;
  pinRequestsBlockedUntil?: number;
  pinValidationBlockedUntil?: number;
  generatePinState: RequestRecord;
  validatePinState: RequestRecord<PinFailure>;
  generateAccountState: RequestRecord<PinFailure, GeneratedAccount>;
}

export const generatePinAsyncAction = createAsyncAction<{ email: string; redirectOnSuccess: boolean }>(
  '@accountRecovery/GENERATE_PIN',
);
export const validatePinAsyncAction = createAsyncAction<{ pin: string }, void, PinFailure>(
  '@accountRecovery/VALIDATE_PIN',
);
export const generateAccountAsyncAction = createAsyncAction<{ password: string }, GeneratedAccount, PinFailure>(
  '@accountRecovery/GENERATE_ACCOUNT',
);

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
export const logAccountRecoverySuccessAction = createAction<{ username: string }>(
  '@accountRecovery/LOG_ACCOUNT_RECOVERY_SUCCESS',
);

const initialState: AccountRecoverySliceState = {
  showNewAccountDialog: false,
  isLoggingInWithNewAccount: false,
  generatePinState: { requestState: 'unset' },
  validatePinState: { requestState: 'unset' },
  generateAccountState: { requestState: 'unset' },
};

// Screens dispatch these resets each time they get the focus. They change single fields, so that the state stays the same
// object when there is nothing to reset.

const resetToCodeVerification = (state: AccountRecoverySliceState) => {
  const { generatePinState, ...others } = initialState;
  Object.assign(state, others);
  delete state.currentPin;
};

const resetToEntryPoint = (state: AccountRecoverySliceState) => {
  resetToCodeVerification(state);
  state.generatePinState = initialState.generatePinState;
  delete state.currentEmailAddress;
  delete state.pinValidationBlockedUntil;
};

export const accountRecoveryReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(generatePinAsyncAction.request, (state, { payload }) => {
      state.currentEmailAddress = payload.email;
      state.generatePinState = { requestState: 'waiting' };
    })
    .addCase(generatePinAsyncAction.success, (state) => {
      state.generatePinState = { requestState: 'success' };
    })
    .addCase(generatePinAsyncAction.failure, (state, { payload }) => {
      state.generatePinState = { requestState: 'failure', error: payload };
    })
    .addCase(validatePinAsyncAction.request, (state, { payload }) => {
      state.currentPin = payload.pin;
      state.validatePinState = { requestState: 'waiting' };
    })
    .addCase(validatePinAsyncAction.success, (state) => {
      state.validatePinState = { requestState: 'success' };
    })
    .addCase(validatePinAsyncAction.failure, (state, { payload }) => {
      state.validatePinState = { requestState: 'failure', error: payload };
    })
    .addCase(generateAccountAsyncAction.request, (state) => {
      state.generateAccountState = { requestState: 'waiting' };
    })
    .addCase(generateAccountAsyncAction.success, (state, { payload }) => {
      state.generateAccountState = { requestState: 'success', data: payload };
    })
    .addCase(generateAccountAsyncAction.failure, (state, { payload }) => {
      state.generateAccountState = { requestState: 'failure', error: payload };
    })
    .addCase(setPinRequestsBlockedUntilAction, (state, { payload }) => {
      state.pinRequestsBlockedUntil = payload.timestamp;
    })
    .addCase(setPinValidationBlockedUntilAction, (state, { payload }) => {
      state.pinValidationBlockedUntil = payload.timestamp;
    })
    .addCase(setShowNewAccountDialogAction, (state, { payload }) => {
      state.showNewAccountDialog = payload.shouldShowNewAccountDialog;
    })
    .addCase(setLoggingInWithNewAccountAction, (state, { payload }) => {
      state.isLoggingInWithNewAccount = payload.isLoggingInWithNewAccount;
    })
    .addCase(resetAccountRecoveryToCodeVerificationAction, resetToCodeVerification)
    .addCase(resetAccountRecoveryToEntryPointAction, resetToEntryPoint)
    .addCase(cleanupAccountRecoveryAction, () => initialState)
    // The next account must not see the new password.
    .addCase(logoutAsync.success, () => initialState)
    .addCase(authenticateAsync.request, (state, { payload }) => {
      if (payload.username !== state.generateAccountState.data?.username) resetToEntryPoint(state);
    }),
);

/** True once staff have requested a PIN, or entered one that they already had. */
export const selectHasRecoveryBegun = ({ accountRecovery: { generatePinState, validatePinState } }: RootState) =>
  generatePinState.requestState !== 'unset' || validatePinState.requestState !== 'unset';

export const selectIsRequestingPin = ({ accountRecovery }: RootState) =>
  accountRecovery.generatePinState.requestState === 'waiting';

export const selectPinGenerationError = ({ accountRecovery }: RootState) => accountRecovery.generatePinState.error;

export const selectPinRequestsBlockedUntil = ({ accountRecovery }: RootState) =>
  accountRecovery.pinRequestsBlockedUntil;

export const selectCurrentEmailAddress = ({ accountRecovery }: RootState) => accountRecovery.currentEmailAddress;

export const selectIsValidatingPin = ({ accountRecovery }: RootState) =>
  accountRecovery.validatePinState.requestState === 'waiting';

export const selectHasPinValidationResult = ({ accountRecovery }: RootState) =>
  ['success', 'failure'].includes(accountRecovery.validatePinState.requestState);

export const selectPinValidationError = ({ accountRecovery }: RootState) => accountRecovery.validatePinState.error;

export const selectPinValidationBlockedUntil = ({ accountRecovery }: RootState) =>
  accountRecovery.pinValidationBlockedUntil;

export const selectCurrentPin = ({ accountRecovery }: RootState) => accountRecovery.currentPin;

export const selectIsGeneratingAccount = ({ accountRecovery }: RootState) =>
  accountRecovery.generateAccountState.requestState === 'waiting';

export const selectAccountGenerationError = ({ accountRecovery }: RootState) =>
  accountRecovery.generateAccountState.error;

export const selectIsLoggingInWithNewAccount = ({ accountRecovery }: RootState) =>
  accountRecovery.isLoggingInWithNewAccount;

export const selectAccountGenerationData = ({ accountRecovery }: RootState) =>
  accountRecovery.generateAccountState.data;

export const selectIsNewAccountDialogVisible = ({ accountRecovery }: RootState) => accountRecovery.showNewAccountDialog;
