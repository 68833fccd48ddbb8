import type { Action } from '@reduxjs/toolkit';
import type { StateObservable } from 'redux-observable';
import { exhaustMap, from, mergeAll, switchMap, takeUntil } from 'rxjs';
import type { SessionDependencies, TokenTrade } from '@/api/session/SessionDependencies';
import { accessTokenUpdateFailureHook, accessTokenUpdateSuccessHook } from '@/api/session/waitForAccessTokenUpdate';
import type { AsyncAction } from '@/foundation/actions/createAsyncAction';
import { actionFilter, type Creator } from '@/foundation/effects/actionFilter';
import { combineEpics } from '@/foundation/effects/combineEpics';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import type { AppServices } from '@/services/AppServices';
import { type CommonActions, SessionActions } from '../actions';
import type { SessionSliceState, SessionTokens } from '../types';

/** A session that holds a refresh token, however its user signed in. */
interface TokenSession {
  actions: CommonActions;
  /** After each of these there is another session in its place, or none. */
  ends: readonly Creator[];
  getBranch(session: SessionSliceState): Partial<SessionTokens> | undefined;
  getPlatform(dependencies: SessionDependencies): TokenTrade;
}

interface Access {
  platform: TokenTrade;
  heldToken(): string | undefined;
}

const requireToken = ({ heldToken }: Access) => {
  const refreshToken = heldToken();
  if (!refreshToken) throw new Error('No refresh_token available');
  return refreshToken;
};

/** Trades the refresh token for an access token, unless a logout or another sign-in comes in between. */
const renewTokens = async (access: Access): Promise<SessionTokens> => {
  const refreshToken = requireToken(access);
  const assertHeld = () => {
    if (access.heldToken() !== refreshToken) throw new Error('The session ended before its new access token came');
  };
  const reply = await access.platform.getAccessToken({ refresh_token: refreshToken }).finally(assertHeld);
  return { refreshToken, accessToken: reply.access_token };
};

const updateAccessToken = async (access: Access, updateId: number) => {
  try {
    const { accessToken } = await renewTokens(access);
    accessTokenUpdateSuccessHook(accessToken, updateId);
    return { accessToken };
  } catch (error) {
    accessTokenUpdateFailureHook(error, updateId);
    throw error;
  }
};

const logout = async (access: Access, shouldResetToken: boolean) => {
  if (shouldResetToken) await access.platform.logout({ refresh_token: requireToken(access) });
};

/** Trades whatever proves who the user is for a refresh token, and that for an access token. */
export const fetchTokens = async (platform: TokenTrade, proof: Promise<{ refresh_token: string }>) => {
  const { refresh_token: refreshToken } = await proof;
  const { access_token: accessToken } = await platform.getAccessToken({ refresh_token: refreshToken });
  return { refreshToken, accessToken };
};

/** Newest wins: a new request drops the answer of the one before. */
const newest = <Trigger>(run: (trigger: Trigger) => Promise<Action[]>) =>
  switchMap((trigger: Trigger) => from(run(trigger)).pipe(mergeAll()));

/** Carries out what can be asked of any session that holds a refresh token. */
export const createCommonEpics = ({ actions, ends, getBranch, getPlatform }: TokenSession): AppEpic => {
  const { logoutAsync, updateAccessTokenAsync, restoreSessionAsync } = actions;

  const openAccess = (state$: StateObservable<RootState>, { sessionDependencies }: AppServices): Access => ({
    platform: getPlatform(sessionDependencies),
    heldToken: () => getBranch(state$.value.session)?.refreshToken,
  });

  /** Tells an outcome twice: to the session itself, which changes, then to all who only know of "the session". */
  const tellBoth = async <Success>(
    pick: (group: CommonActions) => Pick<AsyncAction<never, Success, unknown>, 'success' | 'failure'>,
    run: () => Promise<Success>,
  ) => {
    const groups = [pick(actions), pick(SessionActions)];
    try {
      const payload = await run();
      return groups.map(({ success }) => success(payload));
    } catch (error) {
      return groups.map(({ failure }) => failure(error));
    }
  };

  const logoutEpic: AppEpic = (action$, state$, services) => {
    const access = openAccess(state$, services);
    return action$.pipe(
      actionFilter(logoutAsync.request),
      newest(({ payload }) =>
        tellBoth(
          (group) => group.logoutAsync,
          () => logout(access, payload.shouldResetToken),
        ),
      ),
    );
  };

  const updateAccessTokenEpic: AppEpic = (action$, state$, services) => {
    const access = openAccess(state$, services);
    return action$.pipe(
      actionFilter(updateAccessTokenAsync.request),
      newest(({ payload }) =>
        tellBoth(
          (group) => group.updateAccessTokenAsync,
          () => updateAccessToken(access, payload.updateId),
        ),
      ),
    );
  };

  /**
   * One at a time: requests that come meanwhile share its answer, since every refused call to the platform asks for one
   * and would never let a slow restore end. What became of an old session must not harm the one that took its place.
   */
  const restoreSessionEpic: AppEpic = (action$, state$, services) => {
    const access = openAccess(state$, services);
    return action$.pipe(
      actionFilter(restoreSessionAsync.request),
      exhaustMap(() =>
        from(
          tellBoth(
            (group) => group.restoreSessionAsync,
            () => renewTokens(access),
          ),
        ).pipe(mergeAll(), takeUntil(action$.pipe(actionFilter(ends)))),
      ),
    );
  };

  return combineEpics(logoutEpic, updateAccessTokenEpic, restoreSessionEpic);
};
