import { combineReducers, createReducer, isAnyOf, type Reducer } from '@reduxjs/toolkit';
import { ApiCode } from '@/api/contract/codes';
import { config } from '@/config';
import { getDeviceId } from '@/foundation/device/deviceIdentity';
import { decodeJwtPayload } from '@/foundation/jwt/decodeJwtPayload';
import { getProviderInfosAsyncAction, getProviderProfileAsyncAction } from '@/rdx/provider/actions';
import {
  authenticateAsync,
  logoutAsync,
  notifyUserActivityAction,
  restoreSessionAsync,
  updateAccessTokenAsync,
} from './actions';
import type { AccountId, CredentialsSessionState, GenericSessionState, SessionError, SessionSliceState } from './types';

/** Only an error that the platform itself answered has a reply with a code. */
const codeOf = (error: unknown) => {
  const { response } = (error ?? {}) as { response?: { code?: unknown } | null };
  return response?.code;
};

/** True when the platform itself refused. Any other error may be over in a minute. */
const isRefusal = (error: unknown) => codeOf(error) !== undefined;

/** True when the platform no longer takes the refresh token: staff have to sign in again. */
export const isInvalidRefreshTokenError = (error: unknown) => {
  const code = codeOf(error);
  return code === ApiCode.REFRESH_TOKEN_INVALID || code === ApiCode.INVALID_REQUEST;
};

const noCredentials: CredentialsSessionState = { authRequestState: 'unset' };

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

export const credentialsReducer = createReducer(noCredentials, (builder) =>
  builder
    .addCase(authenticateAsync.failure, ({ refreshToken }, { payload }) => ({
      // A sign-in that fails because the platform is away must not end the session that waits for its restore.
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
    .addCase(logoutAsync.success, () => noCredentials)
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

/** The account's id stands in the access token; null when the token cannot be read or names none. */
export const readUserId = (accessToken: string): AccountId => {
  const data = decodeJwtPayload(accessToken)?.data as Record<string, unknown> | null | undefined;
  const id = data?.[config.userIdKey];
  return typeof id === 'number' || typeof id === 'string' ? id : null;
};

// Times and session ids follow the device clock, since they exist before the platform's time is known.

/** The account (the device while nobody is signed in), the kind of user and the Unix second: `42provider1700000000`. */
const generateSessionId = (userId?: AccountId) =>
  `${userId || getDeviceId()}${config.userType}${Math.floor(Date.now() / 1000)}`;

/** A session id is replaced after an hour without user activity. */
const generateSessionIdIfNeeded = ({ sessionId, userActivityTimestamp, userId }: GenericSessionState) => {
  const isAlive = Date.now() - userActivityTimestamp < config.sessionIdValidityMilliseconds;
  return sessionId && isAlive ? sessionId : generateSessionId(userId);
};

/** Somebody has signed in: a new session id begins. */
export const beginSession = (state: GenericSessionState, userId?: AccountId) => {
  state.userId = userId;
  state.sessionId = generateSessionId(userId);
  state.userActivityTimestamp = Date.now();
};

/** The state after a logout: a session id that names the device. */
export const endSession = (): GenericSessionState => ({
  sessionId: generateSessionId(),
  userActivityTimestamp: Date.now(),
});

export const genericSessionReducer = createReducer(
  (): GenericSessionState => ({ userActivityTimestamp: Date.now() }),
  (builder) =>
    builder
      .addCase(notifyUserActivityAction, (state) => {
        state.sessionId = generateSessionIdIfNeeded(state);
        state.userActivityTimestamp = Date.now();
      })
      .addCase(updateAccessTokenAsync.success, (state, { payload }) => {
        state.userId = readUserId(payload.accessToken);
      })
      .addCase(getProviderInfosAsyncAction.success, (state, { payload }) => {
        state.providerIds = payload.provider_ids;
      })
      .addCase(getProviderProfileAsyncAction.success, (state, { payload }) => {
        state.cityId = payload.city_id ?? state.cityId;
      })
      .addCase(authenticateAsync.success, (state) => {
        delete state.providerIds;
        delete state.cityId;
      })
      .addCase(authenticateAsync.failure, (state) => {
        state.userActivityTimestamp = Date.now();
      })
      .addCase(logoutAsync.success, endSession)
      .addMatcher(isAnyOf(authenticateAsync.success, restoreSessionAsync.success), (state, { payload }) =>
        beginSession(state, readUserId(payload.accessToken)),
      ),
);

export const sessionReducer: Reducer<SessionSliceState> = combineReducers({
  credentials: credentialsReducer,
  generic: genericSessionReducer,
});
