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

/** Exchanges the refresh token for a new access token. Rejects if the session has ended or changed in the meantime. */
const renewTokens = async (
  state$: StateObservable<RootState>,
  { sessionDependencies: { credentialsAuth } }: AppServices,
): Promise<SessionTokens> => {
  const refreshToken = requireRefreshToken(state$.value);
  const assertSameSession = () => {
    if (selectRefreshToken(state$.value) !== refreshToken) {
      throw new Error('The session ended before its new access token came');
    }
  };
  const reply = await credentialsAuth.getAccessToken({ refresh_token: refreshToken }).finally(assertSameSession);
  return { refreshToken, accessToken: reply.access_token };
};

/** Passes the new token, or the error, to the requests that wait for it. */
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
 * Every rejected request to the platform triggers a restore. While one is pending, further ones are ignored: if they cancelled
 * it, a slow restore would never end. The result is also ignored if another session has started in the meantime.
 */
export const restoreSessionEpic: AppEpic = (action$, state$, services) => {
  const sessionReplaced$ = state$.pipe(map(selectRefreshToken), distinctUntilChanged(), skip(1));

  /** After a restart, the app uses the access token of the last run for as long as the platform can't send a new one. */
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
const LONG_RETRY_DELAY_IN_MS = 30_000;

/** The longer wait also ends when the connection is restored. */
const startWait = (milliseconds: number, action$: Observable<Action>) => {
  const end$ = timer(milliseconds);
  if (milliseconds === RETRY_DELAY_IN_MS) return end$;
  return race(end$, action$.pipe(actionFilter(internetRestored), take(1)));
};

/**
 * Retries a failed restore: otherwise a short outage of the platform would leave the tablet at the login screen, where no orders
 * arrive. There are three quick retries while the device is online. Then it retries every half minute, and when the connection
 * is restored.
 *
 * Typing a login, and a sign-in that failed, start a new long wait. A new sign-in, a successful restore and a logout end it.
 * Further failures may shorten the wait but don't restart it, because every rejected poll causes one.
 */
export const redirectAuthAbortEpic: AppEpic = (action$, state$) => {
  let retries = 0;
  let waiting = Number.POSITIVE_INFINITY;

  /** In milliseconds; undefined if there is no session to restore. */
  const chooseWait = (cause: Action) => {
    const canRestore = Boolean(selectRefreshToken(state$.value));
    const isFailure = restoreSessionAsync.failure.match(cause);
    if (canRestore && isFailure && selectIsInternetConnected(state$.value) && retries < MAX_RETRIES) {
      return RETRY_DELAY_IN_MS;
    }
    retries = 0;
    return canRestore ? LONG_RETRY_DELAY_IN_MS : undefined;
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
