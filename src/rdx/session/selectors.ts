import type { RootState } from '@/rdx/allReducers';
import type { SessionError, SessionTokens } from './types';

type ActiveBranch = Partial<SessionTokens> & { authError?: SessionError };

export const selectSessionType = ({ session }: RootState) => session.generic.activeSessionType;

/** The branch of the active session type. This app mounts that of the credentials only, so the others are absent. */
const selectActiveBranch = (state: RootState): ActiveBranch | undefined => {
  const type = selectSessionType(state);
  return type && state.session[type];
};

export const selectAccessToken = (state: RootState) => selectActiveBranch(state)?.accessToken;

export const selectRefreshToken = (state: RootState) => selectActiveBranch(state)?.refreshToken;

export const selectIsUserLoggedIn = (state: RootState) =>
  Boolean(selectRefreshToken(state) && selectAccessToken(state));

/** Set after a sign-in that failed. */
export const selectAuthError = (state: RootState) => selectActiveBranch(state)?.authError;

/** Set after a restore that failed. */
export const selectAbortAuthError = ({ session }: RootState) => session.credentials.abortAuthError;

export const selectAuthRequestState = ({ session }: RootState) => session.credentials.authRequestState;

export const selectSessionId = ({ session }: RootState) => session.generic.sessionId;

export const selectUserId = ({ session }: RootState) => session.generic.userId;
