import type { RootState } from '@/rdx/allReducers';

export const selectSessionType = ({ session }: RootState) => session.generic.activeSessionType;

/** The branch of the active session type; this app mounts that of the credentials only. */
const selectActiveBranch = (state: RootState) =>
  selectSessionType(state) === 'credentials' ? state.session.credentials : undefined;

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
