import type { Action } from '@reduxjs/toolkit';
import { EMPTY, map, type Observable, race, switchMap, take, takeUntil, tap, timer } from 'rxjs';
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

const waitPatiently = (action$: Observable<Action>) =>
  race(timer(PATIENT_DELAY_IN_MS), action$.pipe(actionFilter(internetRestored), take(1)));

/**
 * Asks again after a failed restore: three times in a row while the device is online, then when the connection returns
 * and otherwise every half minute. A tablet must not stand at the login screen, deaf to orders, because the platform
 * was away for a moment. Whoever types a login puts it off, and so does a sign-in that got no answer. Newest wins, and a
 * new sign-in or a logout ends the wait.
 */
export const redirectAuthAbortEpic: AppEpic = (action$, state$) => {
  let retries = 0;
  const countRetry = () => {
    retries += 1;
  };

  return action$.pipe(
    actionFilter<Action>([restoreSessionAsync.failure, authenticateAsync.failure, loginTypedAction]),
    switchMap((cause) => {
      const canRestore = Boolean(selectRefreshToken(state$.value));
      const isRetried =
        canRestore &&
        restoreSessionAsync.failure.match(cause) &&
        selectIsInternetConnected(state$.value) &&
        retries < MAX_RETRIES;
      if (!isRetried) retries = 0;
      if (!canRestore) return EMPTY;
      const wait$ = isRetried ? timer(RETRY_DELAY_IN_MS).pipe(tap(countRetry)) : waitPatiently(action$);
      return wait$.pipe(
        map(() => restoreSessionAsync.request()),
        takeUntil(action$.pipe(actionFilter<Action>([authenticateAsync.request, logoutAsync.success]))),
      );
    }),
  );
};
