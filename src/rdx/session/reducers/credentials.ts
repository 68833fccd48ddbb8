import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import type { AsyncAction } from '@/foundation/actions/createAsyncAction';
import type { Creator } from '@/foundation/effects/actionFilter';
import { type CommonActions, CredentialsAuthActions } from '../actions';
import type { CredentialsSessionState, SessionError, SessionTokens } from '../types';
import { isInvalidRefreshTokenError, isRefusal } from './isInvalidRefreshTokenError';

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

/** Keeps the tokens that a sign-in brings. While one of `announced` is under way, the state says so. */
export const createTokenHolderReducer = (
  signIn: Pick<AsyncAction<never, SessionTokens, unknown>, 'success' | 'failure'>,
  { restoreSessionAsync, updateAccessTokenAsync, logoutAsync }: CommonActions,
  announced: readonly Creator[],
) =>
  createReducer(initialState, (builder) =>
    builder
      .addCase(signIn.failure, ({ refreshToken }, { payload }) => ({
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
      .addMatcher(isAnyOf(...announced), (state) => {
        state.authRequestState = 'waiting';
        forgetErrors(state);
      })
      .addMatcher(isAnyOf(signIn.success, restoreSessionAsync.success), (state, { payload }) => {
        state.authRequestState = 'success';
        state.refreshToken = payload.refreshToken;
        state.accessToken = payload.accessToken;
        forgetErrors(state);
      }),
  );

const { authenticateAsync, restoreSessionAsync } = CredentialsAuthActions;

export const credentialsReducer = createTokenHolderReducer(authenticateAsync, CredentialsAuthActions, [
  authenticateAsync.request,
  restoreSessionAsync.request,
]);
