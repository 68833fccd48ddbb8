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

/** The code of the platform's error response. Other errors don't have one. */
const codeOf = (error: unknown) => {
  const { response } = (error ?? {}) as { response?: { code?: unknown } | null };
  return response?.code;
};

/** True if the platform rejected the request. Other errors, such as a lost connection, may be temporary. */
const isRejection = (error: unknown) => codeOf(error) !== undefined;

/** True if the platform no longer accepts the refresh token, so that staff have to sign in again. */
export const isInvalidRefreshTokenError = (error: unknown) => {
  const code = codeOf(error);
  return code === ApiCode.REFRESH_TOKEN_INVALID || code === ApiCode.INVALID_REQUEST;
};

const noCredentials: CredentialsSessionState = { authRequestState: 'unset' };

/** Errors may contain complete responses. As the session is saved on the device, it only keeps the name and message. */
export const summarize = (error: unknown): SessionError =>
  error instanceof Error ? { name: error.name, message: error.message } : { name: 'Error', message: String(error) };

const removeErrors = (state: CredentialsSessionState) => {
  delete state.authError;
  delete state.abortAuthError;
};

const removeRejectedToken = (state: CredentialsSessionState, error: unknown) => {
  if (isInvalidRefreshTokenError(error)) delete state.refreshToken;
};

export const credentialsReducer = createReducer(noCredentials, (builder) =>
  builder
    .addCase(authenticateAsync.failure, ({ refreshToken }, { payload }) => ({
      // If the platform can't be reached, a failed sign-in must not end a session that still has to be restored.
      ...(refreshToken && !isRejection(payload) && { refreshToken }),
      authRequestState: 'failure',
      authError: summarize(payload),
    }))
    .addCase(updateAccessTokenAsync.success, (state, { payload }) => {
      state.accessToken = payload.accessToken;
    })
    .addCase(updateAccessTokenAsync.failure, (state, { payload }) => removeRejectedToken(state, payload))
    .addCase(restoreSessionAsync.failure, (state, { payload }) => {
      state.authRequestState = 'failure';
      state.abortAuthError = summarize(payload);
      delete state.accessToken;
      removeRejectedToken(state, payload);
    })
    .addCase(logoutAsync.success, () => noCredentials)
    .addMatcher(isAnyOf(authenticateAsync.request, restoreSessionAsync.request), (state) => {
      state.authRequestState = 'waiting';
      removeErrors(state);
    })
    .addMatcher(isAnyOf(authenticateAsync.success, restoreSessionAsync.success), (state, { payload }) => {
      state.authRequestState = 'success';
      state.refreshToken = payload.refreshToken;
      state.accessToken = payload.accessToken;
      removeErrors(state);
    }),
);

/** Reads the account's id from the access token. Returns null if the token is invalid or contains no id. */
export const readUserId = (accessToken: string): AccountId => {
  const data = decodeJwtPayload(accessToken)?.data as Record<string, unknown> | null | undefined;
  const id = data?.[config.userIdKey];
  return typeof id === 'number' || typeof id === 'string' ? id : null;
};

// Times and session ids use the device clock, because they are needed before the platform's time is known.

/** Consists of the account's id (the device's if nobody is signed in), the user type and the Unix time: `42provider1700000000`. */
const generateSessionId = (userId?: AccountId) =>
  `${userId || getDeviceId()}${config.userType}${Math.floor(Date.now() / 1000)}`;

/** A session id is replaced after an hour without user activity. */
const generateSessionIdIfNeeded = ({ sessionId, userActivityTimestamp, userId }: GenericSessionState) => {
  const isAlive = Date.now() - userActivityTimestamp < config.sessionIdValidityMilliseconds;
  return sessionId && isAlive ? sessionId : generateSessionId(userId);
};

/** Starts a new session id after a sign-in. */
export const beginSession = (state: GenericSessionState, userId?: AccountId) => {
  state.userId = userId;
  state.sessionId = generateSessionId(userId);
  state.userActivityTimestamp = Date.now();
};

/** The state after a logout. Its session id contains the device's id. */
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
