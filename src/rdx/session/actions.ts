import { createAction } from '@reduxjs/toolkit';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { Credentials, SessionTokens, SessionType } from './types';

export const typed = (name: string) => `@auth-session/${name}`;

export const createSessionAsyncAction = <Request, Success>(name: string) =>
  createAsyncAction<Request, Success>(typed(name), '');

/** What can be asked of a session of any type. */
export const createCommonActions = (infix: string) => ({
  updateAccessTokenAsync: createSessionAsyncAction<{ updateId: number }, Pick<SessionTokens, 'accessToken'>>(
    `${infix}_UPDATE_ACCESS_TOKEN`,
  ),
  /** Without `shouldResetToken` the session ends on this device only, and the platform is not asked. */
  logoutAsync: createSessionAsyncAction<{ shouldResetToken: boolean }, void>(`${infix}_LOGOUT`),
  restoreSessionAsync: createSessionAsyncAction<void, SessionTokens>(`${infix}_RESTORE_SESSION`),
});

/** Asked without knowing how the user signed in; handed on to the actions of the active session type. */
export const SessionActions = {
  notifyUserActivityAction: createAction(typed('NOTIFY_USER_ACTIVITY')),
  setSessionType: createAction<{ type: SessionType }>(typed('SET_SESSION_TYPE')),
  ...createCommonActions('SESSION'),
};

/** Signing in with user name and password. */
export const CredentialsAuthActions = {
  authenticateAsync: createSessionAsyncAction<Credentials, SessionTokens>('CREDENTIALS_AUTH'),
  ...createCommonActions('CREDENTIALS_AUTH'),
};

export const { notifyUserActivityAction, logoutAsync } = SessionActions;
export const { authenticateAsync, restoreSessionAsync } = CredentialsAuthActions;

export type CommonActions = ReturnType<typeof createCommonActions>;
