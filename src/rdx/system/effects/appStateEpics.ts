import {
  distinctUntilChanged,
  filter,
  ignoreElements,
  map,
  mergeMap,
  Observable,
  startWith,
  switchMap,
  take,
  tap,
} from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { appLife } from '@/platform/appLife';
import type { ForegroundState } from '@/platform/appLife/contract';
import { nativeOrderAlert } from '@/platform/orderAlert';
import type { AppEpic } from '@/rdx/AppEpic';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { selectIsAppInstalledFromPlayMarket } from '@/rdx/app/selectors';
import { startPollingIfPossibleAction, stopSoundAction } from '@/rdx/order/actions';
import { selectNewOrderSoundAudioName } from '@/rdx/order/selectors';
import { clearAllPushNotificationsAction, pushNotificationTokenReadyAction } from '@/rdx/pushNotifications/slice';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { appStateChangedAction, selectBecomeInactiveTimestamp } from '@/rdx/system/slice';
import { keepAppAliveService } from '@/services/keepAlive/keepAppAliveService';
import { createTask } from '@/services/tasks/createTask';

const nativeAlert$ = new Observable<{ active: boolean }>((reports) => {
  const subscription = nativeOrderAlert.addOrderAlertStatusChangedListener((status) => reports.next(status));
  return () => subscription.remove();
});

/** Android's own order alert rings by itself; two rings at once would be noise. */
export const stopAppSoundOnNativeOrderAlertActiveEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(warmUpProviderAppAsyncAction.request),
    take(1),
    switchMap(() => nativeAlert$),
    filter(({ active }) => active),
    map(() => stopSoundAction(selectNewOrderSoundAudioName(state$.value))),
  );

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
    mergeMap(() => {
      // Closing may only have put the app behind others: opened again, it is still signed in.
      if (selectIsUserLoggedIn(state$.value)) keepAppAliveService.start();
      const awaySince = selectBecomeInactiveTimestamp(state$.value);
      // At the very first start it was never away.
      const awayFor = awaySince && TarvAdjustedDate.now() - awaySince;
      appLog.returnFromBackground(awayFor / 1000);
      return [startPollingIfPossibleAction(), clearAllPushNotificationsAction()];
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
