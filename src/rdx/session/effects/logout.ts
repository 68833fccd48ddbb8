import { concatMap, ignoreElements, merge, of, switchMap, tap } from 'rxjs';
import { actionFilter, waitForOneOf } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { eventFlushCompletedAction, requestEventFlushAction } from '@/rdx/analytics/actions';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { resetNavigationAction } from '@/rdx/navigation/actions';
import { AuthNavigation, RootNavigation } from '@/rdx/navigation/routes';
import { stopPollingAction } from '@/rdx/order/actions';
import { cleanupPlatformStatusAction } from '@/rdx/platformStatus/actions';
import { deauthenticateBrazeAction } from '@/rdx/pushNotifications/actions';
import { cleanupStoreAction } from '@/rdx/system/actions';
import { requestLogout } from '@/rdx/transientSession/actions';
import { keepAppAliveService } from '@/services/keepAlive/keepAppAliveService';
import { stopAllAudio } from '@/services/sounds/sounds';
import { TaskId } from '@/services/tasks/types';
import { logoutAsync } from '../actions';

const FLUSH_LIMIT_IN_MS = 2000;

const tasksOfTheSession = [TaskId.providerInactiveReminder, TaskId.refetchCriticalData, TaskId.updatePlatformStatus];

/** Analytics events carry the session, so they leave before it ends. Newest wins. */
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

const goToLogin = () =>
  resetNavigationAction({
    appRoute: RootNavigation.Routes.AuthStack,
    params: { screen: AuthNavigation.Routes.AuthLogin },
    shouldNotSkipIfInBackground: true,
  });

/** Leaves nothing of the account behind, and makes the app ready for the next one. */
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

/** Not before the logout succeeded: until then staff are signed in, and orders come. */
export const stopForegroundServiceOnLogoutEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(logoutAsync.success),
    tap(() => keepAppAliveService.stop()),
    ignoreElements(),
  );
