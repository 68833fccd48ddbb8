import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { config } from '@/config';
import { getDeviceId } from '@/foundation/device/deviceIdentity';
import { decodeJwtPayload } from '@/foundation/jwt/decodeJwtPayload';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import {
  authenticateAsync,
  logoutAsync,
  notifyUserActivityAction,
  restoreSessionAsync,
  updateAccessTokenAsync,
} from '../actions';
import type { AccountId, GenericSessionState } from '../types';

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

/** A session id lives as long as staff do not leave the app alone for an hour. */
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

/** What is left once the session has ended: an id that names the device. */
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
      .addCase(authenticateAsync.success, (state) => {
        delete state.providerIds;
      })
      .addCase(authenticateAsync.failure, (state) => {
        state.userActivityTimestamp = Date.now();
      })
      .addCase(logoutAsync.success, endSession)
      .addMatcher(isAnyOf(authenticateAsync.success, restoreSessionAsync.success), (state, { payload }) =>
        beginSession(state, readUserId(payload.accessToken)),
      ),
);
