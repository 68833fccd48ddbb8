import { type Action, isAnyOf } from '@reduxjs/toolkit';
import { filter, ignoreElements, map, type Observable, switchMap, take, tap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { tryToSendPushNotificationTokenAction } from '@/rdx/pushNotifications/actions';
import { storeCredentials } from '@/services/credentials/credentialStore';
import { keepAppAliveService } from '@/services/keepAlive/keepAppAliveService';
import { authenticateAsync, restoreSessionAsync } from '../actions';

/** Ends with the first answer, so that no password is held longer than its sign-in takes. */
const firstOutcome = (action$: Observable<Action>) =>
  action$.pipe(filter(isAnyOf(authenticateAsync.success, authenticateAsync.failure)), take(1));

/** Saves the login that worked. Newest wins. */
export const requestAuthStartEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(authenticateAsync.request),
    switchMap(({ payload }) =>
      firstOutcome(action$).pipe(
        filter(authenticateAsync.success.match),
        tap(() => storeCredentials(payload)),
      ),
    ),
    ignoreElements(),
  );

/** Newest wins. */
export const requestAuthFailEpic: AppEpic = (action$, _, { appLog }) =>
  action$.pipe(
    actionFilter(authenticateAsync.request),
    switchMap(({ payload: { username } }) =>
      firstOutcome(action$).pipe(
        filter(authenticateAsync.failure.match),
        tap(({ payload: error }) => appLog.authFailure(error, username)),
      ),
    ),
    ignoreElements(),
  );

export const startForegroundServiceOnLoginEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter<Action>([authenticateAsync.success, restoreSessionAsync.success]),
    tap(() => keepAppAliveService.start()),
    map(() => tryToSendPushNotificationTokenAction()),
  );
