import type { RootState } from '@/rdx/allReducers';
import type { SessionError, SessionTokens } from './types';

type ActiveBranch = Partial<SessionTokens> & { authError?: SessionError };

/** If there are several ways to sign in, each has its own part of the state. */
const selectActiveBranch = ({ session }: RootState): ActiveBranch | undefined =>
  session[session.generic.activeSessionType ?? 'credentials'];

export const selectAccessToken = (state: RootState) => selectActiveBranch(state)?.accessToken;

export const selectRefreshToken = (state: RootState) => selectActiveBranch(state)?.refreshToken;

export const requireRefreshToken = (state: RootState) => {
  const refreshToken = selectRefreshToken(state);
  if (!refreshToken) throw new Error('No refresh_token available');
  return refreshToken;
};

export const selectIsUserLoggedIn = (state: RootState) =>
  Boolean(selectRefreshToken(state) && selectAccessToken(state));

/** Set after a sign-in that failed. */
export const selectAuthError = (state: RootState) => selectActiveBranch(state)?.authError;

/** Set after a restore that failed. */
export const selectAbortAuthError = ({ session }: RootState) => session.credentials.abortAuthError;

export const selectAuthRequestState = ({ session }: RootState) => session.credentials.authRequestState;

export const selectSessionId = ({ session }: RootState) => session.generic.sessionId;

export const selectUserId = ({ session }: RootState) => session.generic.userId;
