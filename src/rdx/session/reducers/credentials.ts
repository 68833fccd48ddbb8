import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { CredentialsAuthActions } from '../actions';
import type { CredentialsSessionState, SessionError } from '../types';
import { isInvalidRefreshTokenError, isRefusal } from './isInvalidRefreshTokenError';

const { authenticateAsync, restoreSessionAsync, updateAccessTokenAsync, logoutAsync } = CredentialsAuthActions;

const initialState: CredentialsSessionState = { authRequestState: 'unset' };

/** An error may carry whole replies; the store, which is written to disk, keeps its name and message. */
const summarize = (error: unknown): SessionError =>
  error instanceof Error ? { name: error.name, message: error.message } : { name: 'Error', message: String(error) };

const forgetErrors = (state: CredentialsSessionState) => {
  delete state.authError;
  delete state.abortAuthError;
};

const forgetRefusedToken = (state: CredentialsSessionState, error: unknown) => {
  if (isInvalidRefreshTokenError(error)) delete state.refreshToken;
};

export const credentialsReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(authenticateAsync.failure, ({ refreshToken }, { payload }) => ({
      // Staff who try their luck while the platform is away must not lose the session that waits for its restore.
      ...(refreshToken && !isRefusal(payload) && { refreshToken }),
      authRequestState: 'failure',
      authError: summarize(payload),
    }))
    .addCase(updateAccessTokenAsync.success, (state, { payload }) => {
      state.accessToken = payload.accessToken;
    })
    .addCase(updateAccessTokenAsync.failure, (state, { payload }) => forgetRefusedToken(state, payload))
    .addCase(restoreSessionAsync.failure, (state, { payload }) => {
      state.authRequestState = 'failure';
      state.abortAuthError = summarize(payload);
      delete state.accessToken;
      forgetRefusedToken(state, payload);
    })
    .addCase(logoutAsync.success, () => initialState)
    .addMatcher(isAnyOf(authenticateAsync.request, restoreSessionAsync.request), (state) => {
      state.authRequestState = 'waiting';
      forgetErrors(state);
    })
    .addMatcher(isAnyOf(authenticateAsync.success, restoreSessionAsync.success), (state, { payload }) => {
      state.authRequestState = 'success';
      state.refreshToken = payload.refreshToken;
      state.accessToken = payload.accessToken;
      forgetErrors(state);
    }),
);
