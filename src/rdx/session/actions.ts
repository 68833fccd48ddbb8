import { createAction } from '@reduxjs/toolkit';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { Credentials, SessionTokens } from './types';

export const typed = (name: string) => `@auth-session/${name}`;

export const createSessionAsyncAction = <Request, Success>(name: string) =>
  createAsyncAction<Request, Success>(typed(name), '');

export const notifyUserActivityAction = createAction(typed('NOTIFY_USER_ACTIVITY'));

/** Signs in with user name and password. */
export const authenticateAsync = createSessionAsyncAction<Credentials, SessionTokens>('CREDENTIALS_AUTH');

/** Restores the session of the last run, or one whose access token the platform has rejected. */
export const restoreSessionAsync = createSessionAsyncAction<void, SessionTokens>('CREDENTIALS_AUTH_RESTORE_SESSION');

/** Requested when a request finds that its access token is about to expire. */
export const updateAccessTokenAsync = createSessionAsyncAction<
  { updateId: number },
  Pick<SessionTokens, 'accessToken'>
>('SESSION_UPDATE_ACCESS_TOKEN');

/** Without `shouldResetToken`, the session ends on this device only, and no request is sent to the platform. */
export const logoutAsync = createSessionAsyncAction<{ shouldResetToken: boolean }, void>('SESSION_LOGOUT');
