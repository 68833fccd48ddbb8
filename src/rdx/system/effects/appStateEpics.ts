import {
  concat,
  distinctUntilChanged,
  filter,
  from,
  ignoreElements,
  map,
  Observable,
  of,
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

/** Announces the state that the first warm-up finds, and then each change: a warm-up tried again is no return of the app. */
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
    switchMap(() => {
      // Closing may only have put the app behind others: opened again, it is still signed in.
      if (selectIsUserLoggedIn(state$.value)) keepAppAliveService.start();
      const awaySince = selectBecomeInactiveTimestamp(state$.value);
      // At the very first start it was never away.
      const awayFor = awaySince && TarvAdjustedDate.now() - awaySince;
      return concat(
        from(appLog.returnFromBackground(awayFor / 1000)).pipe(ignoreElements()),
        of(startPollingIfPossibleAction(), clearAllPushNotificationsAction()),
      );
    }),
  );

/** Staff who installed the app by hand have no store that keeps it alive, so they are reminded to open it. */
export const backgroundReminderEpic: AppEpic = (action$, state$, { taskService, config }) =>
  action$.pipe(
    actionFilter(pushNotificationTokenReadyAction),
    filter(() => !selectIsAppInstalledFromPlayMarket(state$.value)),
    tap(() => taskService.addTask(createTask('remindThatUserInBackground', config))),
    ignoreElements(),
  );
