import { createReducer, isAnyOf } from '@reduxjs/toolkit';
import { config } from '@/config';
import { decodeJwtPayload } from '@/foundation/jwt/decodeJwtPayload';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import { CredentialsAuthActions, SessionActions } from '../actions';
import type { AccountId, GenericSessionState } from '../types';
import { generateSessionId, generateSessionIdIfNeeded } from './sessionId';

const { authenticateAsync, restoreSessionAsync, updateAccessTokenAsync, logoutAsync } = CredentialsAuthActions;

/** The account's id stands in the access token; null when the token cannot be read or names none. */
export const readUserId = (accessToken: string): AccountId => {
  const data = decodeJwtPayload(accessToken)?.data as Record<string, unknown> | null | undefined;
  const id = data?.[config.userIdKey];
  return typeof id === 'number' || typeof id === 'string' ? id : null;
};

// Times and session ids follow the device clock, since they exist before the platform's time is known.

/** Somebody has signed in: a new session id begins. */
export const beginSession = (state: GenericSessionState, userId?: AccountId) => {
  state.userId = userId;
  state.sessionId = generateSessionId(userId);
  state.userActivityTimestamp = Date.now();
};

/** What is left once the session has ended: how the user signed in, and an id that names the device. */
export const endSession = ({ activeSessionType }: GenericSessionState): GenericSessionState => ({
  ...(activeSessionType && { activeSessionType }),
  sessionId: generateSessionId(),
  userActivityTimestamp: Date.now(),
});

export const genericSessionReducer = createReducer(
  (): GenericSessionState => ({ userActivityTimestamp: Date.now() }),
  (builder) =>
    builder
      .addCase(SessionActions.setSessionType, (state, { payload }) => {
        state.activeSessionType = payload.type;
      })
      .addCase(SessionActions.notifyUserActivityAction, (state) => {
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
