import type { Action } from '@reduxjs/toolkit';
import { defer, EMPTY, filter, finalize, map, type Observable, race, switchMap, take, takeUntil, timer } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { internetRestored } from '@/rdx/network/actions';
import { selectIsInternetConnected } from '@/rdx/network/selectors';
import { loginTypedAction } from '@/rdx/transientSession/actions';
import { authenticateAsync, logoutAsync, restoreSessionAsync } from '../actions';
import { selectRefreshToken } from '../selectors';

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
 * was away for a moment. Whoever types a login puts it off, and so does a sign-in that got no answer; a new sign-in or a
 * logout ends the wait. Another failure may shorten it, but never begins it anew: every refused poll brings one.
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
      takeUntil(action$.pipe(actionFilter<Action>([authenticateAsync.request, logoutAsync.success]))),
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
