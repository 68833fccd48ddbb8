/*
 * Keeps the phone number, the device ID and the auth token derived from a number and a secret,
 * along with the progress of identification and verification. A login or verification request
 * first clears the old token, its success stores the device ID, and a later success builds the new
 * token. Case reducers run before the matchers, which then add what several actions share: the
 * reset for a new number and the handling of `authError`.
 */
import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { logoutAsync as leaveSessionAsync } from '@/rdx/session/actions';
import { summarize } from '@/rdx/session/reducer';
import { BasicAuthActions } from '../actions';
import type { BasicSessionState } from '../types';

/**
 * `logoutAsync` is here the logout of this way to sign in; the general one is imported as
 * `leaveSessionAsync`. Both reset this state.
 */
const {
  phoneChanged,
  identifyUserAbort,
  requestLogin,
  startVerificationAsync,
  verifyLoginAsync,
  identifyUserAsync,
  confirmVerificationAsync,
  signupAsyncAction,
  logoutAsync,
} = BasicAuthActions;

const initialState: BasicSessionState = {
  authToken: null,
  phone: null,
  deviceId: null,
  code: null,
  identifyUserNetworkState: 'unset',
  confirmVerificationNetworkState: 'unset',
};

/** The value of a "Basic" Authorization header, without the word "Basic". */
export const generateAuthToken = (phone: string, secret: string) =>
  btoa(String.fromCharCode(...new TextEncoder().encode(`${phone}:${secret}`)));

/**
 * A failed identification discards the whole sign-in, token included, and keeps only the error. An
 * aborted one keeps the token unless `shouldResetState` is set, so a temporary problem doesn't
 * sign the user out.
 */
export const createBasicReducer = () =>
  createReducer(initialState, (builder) =>
    builder
      .addCase(requestLogin.success, (state, { payload }) => {
        state.deviceId = payload.deviceId;
      })
      .addCase(startVerificationAsync.success, (state, { payload }) => {
        state.deviceId = payload.deviceId;
        // The request has already stored the number as typed. The normalised one replaces it,
        // unless the platform returns none.
        state.phone = payload.verificationResult.normalised_phone_number || state.phone;
      })
      .addCase(verifyLoginAsync.success, (state, { payload }) => {
        // The device ID serves as the secret here, whereas verification and signup use the
        // password of their payload.
        state.authToken = generateAuthToken(payload.phone, payload.deviceId);
        state.phone = payload.phone;
      })
      .addCase(identifyUserAsync.request, (state) => {
        state.identifyUserNetworkState = 'waiting';
      })
      .addCase(identifyUserAsync.success, (state) => {
        state.identifyUserNetworkState = 'success';
      })
      .addCase(identifyUserAsync.failure, (_, { payload }) => ({
        ...initialState,
        identifyUserNetworkState: 'failure',
        authError: summarize(payload),
      }))
      .addCase(identifyUserAbort, (state, { payload }) => ({
        ...(payload.shouldResetState ? initialState : state),
        identifyUserNetworkState: 'unset',
      }))
      .addCase(confirmVerificationAsync.request, (state) => {
        state.confirmVerificationNetworkState = 'waiting';
      })
      .addCase(confirmVerificationAsync.success, (state, { payload }) => {
        state.authToken = generateAuthToken(payload.phone, payload.password);
        state.phone = payload.auth?.phone || payload.phone;
        state.code = payload.code;
        state.confirmVerificationNetworkState = 'success';
      })
      .addCase(confirmVerificationAsync.failure, (state) => {
        state.confirmVerificationNetworkState = 'failure';
      })
      .addCase(signupAsyncAction.success, (state, { payload }) => {
        state.authToken = generateAuthToken(payload.auth.phone, payload.password);
        state.phone = payload.auth.phone;
        state.code = payload.code;
      })
      .addCase(phoneChanged, (state, { payload }) => {
        // Has to come before the token is built, which reads `state.deviceId`. Without an ID in
        // the payload, the current one signs the new number.
        state.deviceId = payload.deviceId ?? state.deviceId;
        state.authToken = generateAuthToken(payload.normalizedPhoneNumber, state.deviceId ?? '');
        state.phone = payload.normalizedPhoneNumber;
      })
      .addCase(logoutAsync.success, () => initialState)
      .addCase(leaveSessionAsync.success, () => initialState)
      .addMatcher(isAnyOf(requestLogin.request, startVerificationAsync.request), (state, { payload }) => {
        // The token belongs to the previous number and must not outlive it. The device ID stays
        // until the success action brings another.
        state.authToken = null;
        state.phone = payload.phone;
        // Pending requests for the previous number are cancelled.
        state.identifyUserNetworkState = 'unset';
        state.confirmVerificationNetworkState = 'unset';
      })
      .addMatcher(
        isAnyOf(
          requestLogin.request,
          startVerificationAsync.request,
          startVerificationAsync.success,
          verifyLoginAsync.request,
          verifyLoginAsync.success,
          identifyUserAsync.request,
          confirmVerificationAsync.request,
          confirmVerificationAsync.success,
          signupAsyncAction.success,
        ),
        (state) => {
          // Deletes the key instead of setting it to undefined, so the state has the same shape as
          // `initialState`, which has no `authError`.
          delete state.authError;
        },
      )
      .addMatcher(
        isAnyOf(
          requestLogin.failure,
          startVerificationAsync.failure,
          verifyLoginAsync.failure,
          confirmVerificationAsync.failure,
          signupAsyncAction.failure,
          logoutAsync.failure,
        ),
        (state, { payload }) => {
          // Adds the error and leaves the token and number alone, so the user can try again. The
          // failure of `identifyUserAsync` is absent from this list because its own case already
          // sets the error.
          state.authError = summarize(payload);
        },
      ),
  );
