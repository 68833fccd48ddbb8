/*
 * Holds what a sign-in with a code needs: first the phone number and hash token, then the refresh
 * and access tokens. A successful code request fills the first pair, and a successful confirmation
 * fills the second and removes the hash token. Failures keep all this for another attempt, unless
 * the refresh token is invalid.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { logoutAsync, restoreSessionAsync, updateAccessTokenAsync } from '@/rdx/session/actions';
import { isInvalidRefreshTokenError, summarize } from '@/rdx/session/reducer';
import { PhoneAuthActions } from '../actions';
import type { PhoneSessionState } from '../types';

const { phoneAuthRequestCodeAsync, phoneAuthConfirmCodeAsync, phoneAuthVoiceCallAsync } = PhoneAuthActions;

/** All failures during a sign-in with a code. */
export const isPhoneAuthFailure = isAnyOf(
  phoneAuthRequestCodeAsync.failure,
  phoneAuthVoiceCallAsync.failure,
  phoneAuthConfirmCodeAsync.failure,
);

export const createPhoneReducer = () =>
  createReducer<PhoneSessionState>({}, (builder) =>
    builder
      .addCase(phoneAuthRequestCodeAsync.success, (state, { payload }) => {
        state.phone = payload.phone;
        state.verificationCodeHashToken = payload.verificationCodeHashToken;
        delete state.authError;
      })
      .addCase(updateAccessTokenAsync.success, (state, { payload }) => {
        // In a running app, `fullSessionReducer` keeps this result only while the active session
        // type is `'phone'`; the same holds for restoring the session and for the general logout.
        state.accessToken = payload.accessToken;
        delete state.authError;
      })
      .addCase(updateAccessTokenAsync.failure, (state, { payload }) => {
        // Other failures, such as a lost connection, keep the refresh token so that the update can
        // be repeated.
        if (isInvalidRefreshTokenError(payload)) delete state.refreshToken;
      })
      .addCase(logoutAsync.success, () => ({}))
      .addMatcher(isAnyOf(phoneAuthConfirmCodeAsync.success, restoreSessionAsync.success), (state, { payload }) => {
        state.refreshToken = payload.refreshToken;
        state.accessToken = payload.accessToken;
        delete state.authError;
      })
      // A code can only be used for one sign-in.
      .addMatcher(phoneAuthConfirmCodeAsync.success.match, (state) => {
        // Runs after the matcher above for the same action, so the tokens are already stored.
        // Another confirmation now fails until a new code is requested.
        delete state.verificationCodeHashToken;
      })
      .addMatcher(isAnyOf(isPhoneAuthFailure, restoreSessionAsync.failure), (state, { payload }) => ({
        ...(!isInvalidRefreshTokenError(payload) && state),
        authError: summarize(payload),
      })),
  );
