import {
  distinctUntilChanged,
  filter,
  ignoreElements,
  map,
  mergeMap,
  Observable,
  startWith,
  switchMap,
  tap,
} from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { appLife } from '@/platform/appLife';
import type { ForegroundState } from '@/platform/appLife/contract';
import type { AppEpic } from '@/rdx/AppEpic';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { selectIsAppInstalledFromPlayMarket } from '@/rdx/app/selectors';
import { startPollingIfPossibleAction } from '@/rdx/order/actions';
import { clearAllPushNotificationsAction, pushNotificationTokenReadyAction } from '@/rdx/pushNotifications/slice';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { appStateChangedAction, selectBecomeInactiveTimestamp } from '@/rdx/system/slice';
import { keepAppAliveService } from '@/services/keepAlive/keepAppAliveService';
import { createTask } from '@/services/tasks/createTask';

const foregroundState$ = new Observable<ForegroundState>((reports) =>
  appLife.subscribeToState((state) => reports.next(state)),
);

/** Announces the app state at the first warm-up, and then each change. A retried warm-up doesn't count as a change. */
export const appStateEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(warmUpProviderAppAsyncAction.request),
    switchMap(() => foregroundState$.pipe(startWith(appLife.getState()))),
    distinctUntilChanged(),
    map((state) => appStateChangedAction(state)),
  );

export const appStateBecameActiveEpic: AppEpic = (action$, state$, { appLog }) =>
  action$.pipe(
    actionFilter(appStateChangedAction),
    filter(({ payload }) => payload === 'active'),
    mergeMap(() => {
      // Closing the app stops this service, but may only have moved the app to the background, still signed in.
      if (selectIsUserLoggedIn(state$.value)) keepAppAliveService.start();
      const awaySince = selectBecomeInactiveTimestamp(state$.value);
      // It is 0 at the very first start.
      const awayFor = awaySince && TarvAdjustedDate.now() - awaySince;
      appLog.returnFromBackground(awayFor / 1000);
      return [startPollingIfPossibleAction(), clearAllPushNotificationsAction()];
    }),
  );

/** Reminds staff to open the app, if it was installed by hand and not from the store. */
export const backgroundReminderEpic: AppEpic = (action$, state$, { taskService, config }) =>
  action$.pipe(
    actionFilter(pushNotificationTokenReadyAction),
    filter(() => !selectIsAppInstalledFromPlayMarket(state$.value)),
    tap(() => taskService.addTask(createTask('remindThatUserInBackground', config))),
    ignoreElements(),
  );
