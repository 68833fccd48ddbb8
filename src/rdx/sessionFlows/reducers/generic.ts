import { createReducer, isAnyOf, type Reducer } from '@reduxjs/toolkit';
import { beginSession, endSession, genericSessionReducer, readUserId } from '@/rdx/session/reducers/generic';
import { isInvalidRefreshTokenError } from '@/rdx/session/reducers/isInvalidRefreshTokenError';
import type { GenericSessionState } from '@/rdx/session/types';
import { BasicAuthActions, PhoneAuthActions, TokenAuthActions } from '../actions';
import { isPhoneAuthFailure } from './phone';

const {
  requestLogin,
  startVerificationAsync,
  verifyLoginAsync,
  identifyUserAsync,
  identifyUserAbort,
  confirmVerificationAsync,
  signupAsyncAction,
  logoutAction,
  logoutAsync,
} = BasicAuthActions;

const gotTokens = isAnyOf(
  TokenAuthActions.exchangeTokenAsync.success,
  TokenAuthActions.restoreSessionAsync.success,
  PhoneAuthActions.phoneAuthConfirmCodeAsync.success,
  PhoneAuthActions.restoreSessionAsync.success,
);

const showsActivity = isAnyOf(
  requestLogin.request,
  requestLogin.failure,
  verifyLoginAsync.request,
  verifyLoginAsync.failure,
  startVerificationAsync.request,
  startVerificationAsync.success,
  startVerificationAsync.failure,
  confirmVerificationAsync.request,
  confirmVerificationAsync.failure,
  TokenAuthActions.exchangeTokenAsync.failure,
);

const forgetSession = ({ activeSessionType }: GenericSessionState): GenericSessionState => ({
  ...(activeSessionType && { activeSessionType }),
  userActivityTimestamp: Date.now(),
});

const furtherReducer = createReducer(
  () => genericSessionReducer(undefined, { type: '' }),
  (builder) =>
    builder
      .addCase(confirmVerificationAsync.success, (state, { payload }) => beginSession(state, payload.auth?.id || null))
      .addCase(verifyLoginAsync.success, (state, { payload }) => beginSession(state, payload.verifyResponse.id))
      .addCase(signupAsyncAction.success, (state, { payload }) => beginSession(state, payload.auth.id))
      .addCase(identifyUserAsync.success, (state, { payload }) => {
        state.userId = payload.id;
      })
      .addCase(identifyUserAbort, (state, { payload }) => {
        if (payload.shouldResetState) return endSession(state);
        state.userActivityTimestamp = Date.now();
      })
      .addMatcher(gotTokens, (state, { payload }) => beginSession(state, readUserId(payload.accessToken)))
      .addMatcher(
        isAnyOf(TokenAuthActions.updateAccessTokenAsync.success, PhoneAuthActions.updateAccessTokenAsync.success),
        (state, { payload }) => {
          state.userId = readUserId(payload.accessToken);
        },
      )
      .addMatcher(
        isAnyOf(
          identifyUserAsync.failure,
          logoutAction,
          // Again: a sign-in under way may have ended in between.
          logoutAsync.success,
          TokenAuthActions.logoutAsync.success,
          PhoneAuthActions.logoutAsync.success,
        ),
        endSession,
      )
      .addMatcher(isPhoneAuthFailure, (state, { payload }) =>
        isInvalidRefreshTokenError(payload) ? forgetSession(state) : state,
      )
      .addMatcher(showsActivity, (state) => {
        state.userActivityTimestamp = Date.now();
      }),
);

/** Who is signed in and since when, whichever way it was. */
export const createGenericSessionReducer = (): Reducer<GenericSessionState> => (state, action) =>
  furtherReducer(genericSessionReducer(state, action), action);
