import type { Action } from '@reduxjs/toolkit';
import type { StateObservable } from 'redux-observable';
import {
  defer,
  distinctUntilChanged,
  EMPTY,
  exhaustMap,
  filter,
  finalize,
  map,
  type Observable,
  race,
  skip,
  switchMap,
  take,
  takeUntil,
  timer,
} from 'rxjs';
import { endsWithin } from '@/api/http/renewAccessToken';
import { accessTokenUpdateFailureHook, accessTokenUpdateSuccessHook } from '@/api/session/waitForAccessTokenUpdate';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { internetRestored, selectIsInternetConnected } from '@/rdx/network/slice';
import { isInvalidRefreshTokenError } from '@/rdx/session/reducer';
import { loginTypedAction } from '@/rdx/transientSession/slice';
import type { AppServices } from '@/services/AppServices';
import { authenticateAsync, logoutAsync, restoreSessionAsync, updateAccessTokenAsync } from '../actions';
import { requireRefreshToken, selectAccessToken, selectRefreshToken } from '../selectors';
import type { SessionTokens } from '../types';

/** Trades the refresh token for an access token, unless a logout or another sign-in comes in between. */
const renewTokens = async (
  state$: StateObservable<RootState>,
  { sessionDependencies: { credentialsAuth } }: AppServices,
): Promise<SessionTokens> => {
  const refreshToken = requireRefreshToken(state$.value);
  const assertHeld = () => {
    if (selectRefreshToken(state$.value) !== refreshToken) {
      throw new Error('The session ended before its new access token came');
    }
  };
  const reply = await credentialsAuth.getAccessToken({ refresh_token: refreshToken }).finally(assertHeld);
  return { refreshToken, accessToken: reply.access_token };
};

/** Answers the requests that wait for the new token. Newest wins. */
export const updateAccessTokenEpic: AppEpic = (action$, state$, services) => {
  const update = async (updateId: number) => {
    try {
      const { accessToken } = await renewTokens(state$, services);
      accessTokenUpdateSuccessHook(accessToken, updateId);
      return { accessToken };
    } catch (error) {
      accessTokenUpdateFailureHook(error, updateId);
      throw error;
    }
  };
  return action$.pipe(
    actionFilter(updateAccessTokenAsync.request),
    switchMap(({ payload }) => toOutcomeAction(updateAccessTokenAsync, () => update(payload.updateId))),
  );
};

/**
 * One at a time: requests that come meanwhile share its answer, since every refused call to the platform asks for one
 * and would never let a slow restore end. What became of an old session must not harm the one that took its place.
 */
export const restoreSessionEpic: AppEpic = (action$, state$, services) => {
  const sessionReplaced$ = state$.pipe(map(selectRefreshToken), distinctUntilChanged(), skip(1));

  /** After a restart, orders come in by the token of the last run while the platform is unable to give a new one. */
  const restore = () =>
    renewTokens(state$, services).catch((error) => {
      const accessToken = selectAccessToken(state$.value);
      if (isInvalidRefreshTokenError(error) || !accessToken || endsWithin(accessToken, 0)) throw error;
      return { refreshToken: requireRefreshToken(state$.value), accessToken };
    });

  return action$.pipe(
    actionFilter(restoreSessionAsync.request),
    exhaustMap(() => toOutcomeAction(restoreSessionAsync, restore).pipe(takeUntil(sessionReplaced$))),
  );
};

const MAX_RETRIES = 3;
const RETRY_DELAY_IN_MS = 500;
const PATIENT_DELAY_IN_MS = 30_000;

const startWait = (milliseconds: number, action$: Observable<Action>) => {
  const end$ = timer(milliseconds);
  if (milliseconds === RETRY_DELAY_IN_MS) return end$;
  return race(end$, action$.pipe(actionFilter(internetRestored), take(1)));
};

/**
 * Asks again after a failed restore: three times in a row while the device is online, then when the connection returns
 * and otherwise every half minute. A tablet must not stand at the login screen, deaf to orders, because the platform
 * was away for a moment. Whoever types a login puts it off, and so does a sign-in that got no answer. A new sign-in, a
 * logout and a restore that succeeds after all end the wait. Another failure may shorten it, but never begins it anew:
 * every refused poll brings one.
 */
export const redirectAuthAbortEpic: AppEpic = (action$, state$) => {
  let retries = 0;
  let waiting = Number.POSITIVE_INFINITY;

  /** Milliseconds; none when there is no session to restore. */
  const chooseWait = (cause: Action) => {
    const canRestore = Boolean(selectRefreshToken(state$.value));
    const isFailure = restoreSessionAsync.failure.match(cause);
    if (canRestore && isFailure && selectIsInternetConnected(state$.value) && retries < MAX_RETRIES) {
      return RETRY_DELAY_IN_MS;
    }
    retries = 0;
    return canRestore ? PATIENT_DELAY_IN_MS : undefined;
  };

  const restoreAfter = (milliseconds: number) =>
    defer(() => {
      waiting = milliseconds;
      return startWait(milliseconds, action$);
    }).pipe(
      map(() => {
        if (milliseconds === RETRY_DELAY_IN_MS) retries += 1;
        return restoreSessionAsync.request();
      }),
      takeUntil(
        action$.pipe(
          actionFilter<Action>([authenticateAsync.request, restoreSessionAsync.success, logoutAsync.success]),
        ),
      ),
      finalize(() => {
        waiting = Number.POSITIVE_INFINITY;
      }),
    );

  return action$.pipe(
    actionFilter<Action>([restoreSessionAsync.failure, authenticateAsync.failure, loginTypedAction]),
    map((cause) => ({ cause, wait: chooseWait(cause) })),
    filter(({ cause, wait }) => !wait || !restoreSessionAsync.failure.match(cause) || wait < waiting),
    switchMap(({ wait }) => (wait ? restoreAfter(wait) : EMPTY)),
  );
};
