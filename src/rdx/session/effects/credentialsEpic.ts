import type { Action } from '@reduxjs/toolkit';
import type { StateObservable } from 'redux-observable';
import { exhaustMap, from, mergeAll, switchMap, takeUntil } from 'rxjs';
import type { CredentialsSessionDependencies } from '@/api/session/createCredentialsSessionEpicDependencies';
import { accessTokenUpdateFailureHook, accessTokenUpdateSuccessHook } from '@/api/session/waitForAccessTokenUpdate';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { CredentialsAuthActions } from '../actions';
import type { Credentials, SessionTokens } from '../types';
import { accessTokenUpdated, loggedOut, sessionRestored } from './sessionOutcomes';

type Platform = CredentialsSessionDependencies['credentialsAuth'];
type State$ = StateObservable<RootState>;

const { authenticateAsync, restoreSessionAsync, updateAccessTokenAsync, logoutAsync } = CredentialsAuthActions;

const heldToken = (state$: State$) => state$.value.session.credentials.refreshToken;

const requireToken = (state$: State$) => {
  const refreshToken = heldToken(state$);
  if (!refreshToken) throw new Error('No refresh_token available');
  return refreshToken;
};

/** Trades the refresh token for an access token, unless a logout or another sign-in comes in between. */
const renewTokens = async (platform: Platform, state$: State$): Promise<SessionTokens> => {
  const refreshToken = requireToken(state$);
  const assertHeld = () => {
    if (heldToken(state$) !== refreshToken) throw new Error('The session ended before its new access token came');
  };
  const reply = await platform.getAccessToken({ refresh_token: refreshToken }).finally(assertHeld);
  return { refreshToken, accessToken: reply.access_token };
};

const signIn = async (platform: Platform, credentials: Credentials) => {
  try {
    const { refresh_token: refreshToken } = await platform.getRefreshToken(credentials);
    const { access_token: accessToken } = await platform.getAccessToken({ refresh_token: refreshToken });
    return [authenticateAsync.success({ refreshToken, accessToken })];
  } catch (error) {
    return [authenticateAsync.failure(error)];
  }
};

const restoreSession = async (platform: Platform, state$: State$) => {
  try {
    return sessionRestored.success(await renewTokens(platform, state$));
  } catch (error) {
    return sessionRestored.failure(error);
  }
};

const updateAccessToken = async (platform: Platform, state$: State$, updateId: number) => {
  try {
    const { accessToken } = await renewTokens(platform, state$);
    accessTokenUpdateSuccessHook(accessToken, updateId);
    return accessTokenUpdated.success({ accessToken });
  } catch (error) {
    accessTokenUpdateFailureHook(error, updateId);
    return accessTokenUpdated.failure(error);
  }
};

const logout = async (platform: Platform, state$: State$, shouldResetToken: boolean) => {
  try {
    if (shouldResetToken) await platform.logout({ refresh_token: requireToken(state$) });
    return loggedOut.success(undefined);
  } catch (error) {
    return loggedOut.failure(error);
  }
};

/** Newest wins: a new request drops the answer of the one before. */
const newest = <Trigger>(run: (trigger: Trigger) => Promise<Action[]>) =>
  switchMap((trigger: Trigger) => from(run(trigger)).pipe(mergeAll()));

const logoutEpic: AppEpic = (action$, state$, { sessionDependencies: { credentialsAuth } }) =>
  action$.pipe(
    actionFilter(logoutAsync.request),
    newest(({ payload }) => logout(credentialsAuth, state$, payload.shouldResetToken)),
  );

const updateAccessTokenEpic: AppEpic = (action$, state$, { sessionDependencies: { credentialsAuth } }) =>
  action$.pipe(
    actionFilter(updateAccessTokenAsync.request),
    newest(({ payload }) => updateAccessToken(credentialsAuth, state$, payload.updateId)),
  );

const credentialsAuthEpic: AppEpic = (action$, _, { sessionDependencies: { credentialsAuth } }) =>
  action$.pipe(
    actionFilter(authenticateAsync.request),
    newest(({ payload }) => signIn(credentialsAuth, payload)),
  );

const sessionReplaced = [authenticateAsync.success, authenticateAsync.failure, logoutAsync.success];

/**
 * One at a time: requests that come meanwhile share its answer, since every refused call to the platform asks for one
 * and would never let a slow restore end. What became of an old session must not harm the one that took its place.
 */
const restoreSessionEpic: AppEpic = (action$, state$, { sessionDependencies: { credentialsAuth } }) =>
  action$.pipe(
    actionFilter(restoreSessionAsync.request),
    exhaustMap(() =>
      from(restoreSession(credentialsAuth, state$)).pipe(
        mergeAll(),
        takeUntil(action$.pipe(actionFilter<Action>(sessionReplaced))),
      ),
    ),
  );

/** Carries out what is asked of a session that began with user name and password. */
export const credentialsEpic = combineEpics(logoutEpic, updateAccessTokenEpic, credentialsAuthEpic, restoreSessionEpic);
