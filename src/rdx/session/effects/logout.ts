import type { Action } from '@reduxjs/toolkit';
import {
  concatMap,
  delay,
  ignoreElements,
  map,
  merge,
  mergeMap,
  type Observable,
  of,
  switchMap,
  take,
  takeUntil,
  tap,
} from 'rxjs';
import { actionFilter, waitForOneOf } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { eventFlushCompletedAction, requestEventFlushAction } from '@/rdx/analytics/slice';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { AuthNavigation, RootNavigation } from '@/rdx/navigation/routes';
import { resetNavigationAction } from '@/rdx/navigation/slice';
import { stopPollingAction } from '@/rdx/order/actions';
import { cleanupPlatformStatusAction } from '@/rdx/platformStatus/slice';
import { deauthenticateBrazeAction } from '@/rdx/pushNotifications/slice';
import { cleanupStoreAction } from '@/rdx/system/slice';
import { logoutAndRestartAppAction, requestLogout } from '@/rdx/transientSession/slice';
import { ExitAppUtil } from '@/services/exitApp/ExitAppUtil';
import { keepAppAliveService } from '@/services/keepAlive/keepAppAliveService';
import { stopAllAudio } from '@/services/sounds/sounds';
import { TaskId } from '@/services/tasks/types';
import { authenticateAsync, logoutAsync } from '../actions';
import { requireRefreshToken, selectIsUserLoggedIn, selectRefreshToken } from '../selectors';

const FLUSH_LIMIT_IN_MS = 2000;
const RESTART_DELAY_IN_MS = 500;

const tasksOfTheSession = [TaskId.providerInactiveReminder, TaskId.refetchCriticalData, TaskId.updatePlatformStatus];

/** Sends the queued analytics events first, because their request needs the session. */
export const gracefulLogoutEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(requestLogout),
    switchMap(({ payload }) =>
      merge(
        action$.pipe(
          waitForOneOf(eventFlushCompletedAction, FLUSH_LIMIT_IN_MS, { emitOnComplete: logoutAsync.request(payload) }),
        ),
        of(requestEventFlushAction()),
      ),
    ),
  );

/** Ends the session on this device, and with `shouldResetToken` also on the platform. */
export const endSessionEpic: AppEpic = (action$, state$, { sessionDependencies: { credentialsAuth } }) =>
  action$.pipe(
    actionFilter(logoutAsync.request),
    switchMap(({ payload: { shouldResetToken } }) =>
      toOutcomeAction(logoutAsync, async () => {
        if (shouldResetToken) await credentialsAuth.logout({ refresh_token: requireRefreshToken(state$.value) });
      }),
    ),
  );

const goToLogin = () =>
  resetNavigationAction({
    appRoute: RootNavigation.Routes.AuthStack,
    params: { screen: AuthNavigation.Routes.AuthLogin },
    shouldNotSkipIfInBackground: true,
  });

/** Removes everything that belongs to the account, and prepares the app for the next one. */
export const logoutEpic: AppEpic = (action$, _, { taskService, featureFlags }) =>
  action$.pipe(
    actionFilter(logoutAsync.success),
    tap(() => {
      stopAllAudio();
      featureFlags.reset();
      for (const id of tasksOfTheSession) taskService.removeTask(id);
    }),
    concatMap(() => [
      goToLogin(),
      stopPollingAction(),
      cleanupStoreAction(),
      deauthenticateBrazeAction(),
      cleanupPlatformStatusAction(),
      warmUpProviderAppAsyncAction.request(TarvAdjustedDate.now()),
    ]),
  );

/** Waits until the logout has succeeded: until then staff are signed in, and orders keep arriving. */
export const stopForegroundServiceOnLogoutEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(logoutAsync.success),
    tap(() => keepAppAliveService.stop()),
    ignoreElements(),
  );

const getLogoutAction = (state: RootState) => {
  if (selectIsUserLoggedIn(state)) return requestLogout({ shouldResetToken: true });
  // A session that wasn't restored yet has to end as well. Otherwise it would be restored after the restart.
  return selectRefreshToken(state) ? logoutAsync.request({ shouldResetToken: false }) : logoutAsync.success();
};

/** If the platform can't be reached, the session ends on this device only, so that the app restarts in any case. */
const endLocallyAfterFailure = (action$: Observable<Action>) =>
  action$.pipe(
    actionFilter(logoutAsync.failure),
    take(1),
    takeUntil(action$.pipe(actionFilter(logoutAsync.success))),
    map(() => logoutAsync.request({ shouldResetToken: false })),
  );

const restartAfterLogout = (action$: Observable<Action>) =>
  action$.pipe(
    actionFilter<Action>([logoutAsync.success, authenticateAsync.failure]),
    take(1),
    delay(RESTART_DELAY_IN_MS),
    tap(() => ExitAppUtil.restartApp()),
    ignoreElements(),
  );

/** Signs out, then restarts the app. */
export const logoutAndRestartAppEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(logoutAndRestartAppAction),
    mergeMap(() =>
      merge(restartAfterLogout(action$), endLocallyAfterFailure(action$), of(getLogoutAction(state$.value))),
    ),
  );
