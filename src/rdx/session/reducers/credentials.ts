import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { ApiCode } from '@/api/contract/codes';
import { authenticateAsync, logoutAsync, restoreSessionAsync, updateAccessTokenAsync } from '../actions';
import type { CredentialsSessionState, SessionError } from '../types';

/** Of all errors, only the platform's own refusal carries its reply, and with it a code. */
const codeOf = (error: unknown) => {
  const { response } = (error ?? {}) as { response?: { code?: unknown } | null };
  return response?.code;
};

/** True when the platform itself said no: anything else may be over in a minute. */
export const isRefusal = (error: unknown) => codeOf(error) !== undefined;

/** True when the platform no longer takes the refresh token: staff have to sign in again. */
export const isInvalidRefreshTokenError = (error: unknown) => {
  const code = codeOf(error);
  return code === ApiCode.REFRESH_TOKEN_INVALID || code === ApiCode.INVALID_REQUEST;
};

const initialState: CredentialsSessionState = { authRequestState: 'unset' };

/** An error may carry whole replies; the store, which is written to disk, keeps its name and message. */
export const summarize = (error: unknown): SessionError =>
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
