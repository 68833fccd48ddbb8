/*
 * Extends the general session state with the outcomes of the token, phone and basic sign-ins. Each
 * action passes through `genericSessionReducer` first and then through `furtherReducer`, which
 * begins or ends the session or renews the time of the last activity. Finally the wrapper sets
 * `activeSessionType`, by which `fullSessionReducer` chooses the branch that receives the actions
 * of the current session.
 */
import { createReducer, isAnyOf, type Reducer } from '@reduxjs/toolkit';
import { authenticateAsync } from '@/rdx/session/actions';
import {
  beginSession,
  endSession,
  genericSessionReducer,
  isInvalidRefreshTokenError,
  readUserId,
} from '@/rdx/session/reducer';
import type { GenericSessionState } from '@/rdx/session/types';
import { BasicAuthActions, PhoneAuthActions, TokenAuthActions } from '../actions';
import type { SessionType } from '../types';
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

/**
 * Both payloads carry an access token, from which `readUserId` takes the user's ID. The basic
 * sign-ins get the ID from the platform's reply instead.
 */
const gotTokens = isAnyOf(
  TokenAuthActions.exchangeTokenAsync.success,
  PhoneAuthActions.phoneAuthConfirmCodeAsync.success,
);

/**
 * Steps that neither begin nor end a session but show that the user is active. Successes that
 * begin a session are left out, as `beginSession` handles them.
 */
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

/**
 * Takes its initial state from `genericSessionReducer`, so the two can't start from different
 * values. Among the matchers, a phone failure replaces the whole state only if the refresh token
 * is invalid; after a mistyped code, for example, the state stays as it is.
 */
const furtherReducer = createReducer(
  () => genericSessionReducer(undefined, { type: '' }),
  (builder) =>
    builder
      .addCase(confirmVerificationAsync.success, (state, { payload }) => beginSession(state, payload.auth?.id || null))
      .addCase(verifyLoginAsync.success, (state, { payload }) => beginSession(state, payload.verifyResponse.id))
      .addCase(signupAsyncAction.success, (state, { payload }) => beginSession(state, payload.auth.id))
      .addCase(identifyUserAsync.success, (state, { payload }) => {
        // Changes only the ID: identification confirms a session that exists and doesn't begin a
        // new one.
        state.userId = payload.id;
      })
      .addCase(identifyUserAbort, (state, { payload }) => {
        // Returns at once, because Immer forbids changing the draft and also returning a new
        // state.
        if (payload.shouldResetState) return endSession();
        state.userActivityTimestamp = Date.now();
      })
      .addMatcher(gotTokens, (state, { payload }) => beginSession(state, readUserId(payload.accessToken)))
      // At the request of a logout and at its success, because a pending sign-in may succeed in between.
      .addMatcher(isAnyOf(identifyUserAsync.failure, logoutAction, logoutAsync.success), endSession)
      .addMatcher(isPhoneAuthFailure, (state, { payload }) =>
        isInvalidRefreshTokenError(payload) ? { userActivityTimestamp: Date.now() } : state,
      )
      .addMatcher(showsActivity, (state) => {
        state.userActivityTimestamp = Date.now();
      }),
);

/** The way to sign in that begins with each request. */
const sessionTypes: Record<string, SessionType | undefined> = {
  [authenticateAsync.request.type]: 'credentials',
  [TokenAuthActions.exchangeTokenAsync.request.type]: 'token',
  [PhoneAuthActions.phoneAuthRequestCodeAsync.request.type]: 'phone',
  [PhoneAuthActions.phoneAuthVoiceCallAsync.request.type]: 'phone',
  [requestLogin.request.type]: 'basic',
  [startVerificationAsync.request.type]: 'basic',
};

/** Who is signed in, how and since when. */
export const createGenericSessionReducer = (): Reducer<GenericSessionState> => (state, action) => {
  // The general reducer also handles an undefined state, so `furtherReducer` receives a complete
  // one.
  const next = furtherReducer(genericSessionReducer(state, action), action);
  // Falls back to the previous state, not to `next`, because ending a session or an invalid
  // refresh token can replace the state with an object that lacks the type. A phone session
  // therefore remains `'phone'` until a request listed above starts another way.
  const activeSessionType = sessionTypes[action.type] ?? state?.activeSessionType;
  // Returns `next` itself if the type is unchanged, so an action without effect doesn't create a
  // new object.
  return activeSessionType === next.activeSessionType ? next : { ...next, activeSessionType };
};
