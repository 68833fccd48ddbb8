import { createReducer } from '@reduxjs/toolkit';
import { authenticateAsync, logoutAsync } from '@/rdx/session/actions';
import {
  cleanupAccountRecoveryAction,
  generateAccountAsyncAction,
  generatePinAsyncAction,
  resetAccountRecoveryToCodeVerificationAction,
  resetAccountRecoveryToEntryPointAction,
  setLoggingInWithNewAccountAction,
  setPinRequestsBlockedUntilAction,
  setPinValidationBlockedUntilAction,
  setShowNewAccountDialogAction,
  validatePinAsyncAction,
} from './actions';
import type { AccountRecoverySliceState } from './types';

const initialState: AccountRecoverySliceState = {
  showNewAccountDialog: false,
  isLoggingInWithNewAccount: false,
  generatePinState: { requestState: 'unset' },
  validatePinState: { requestState: 'unset' },
  generateAccountState: { requestState: 'unset' },
};

// Both resets come at each focus of a screen. They write field by field, so that nothing changes when nothing is to be reset.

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
    // The new password is for nobody but whoever chose it.
    .addCase(logoutAsync.success, () => initialState)
    .addCase(authenticateAsync.request, (state, { payload }) =>
      payload.username === state.generateAccountState.data?.username ? state : initialState,
    ),
);
