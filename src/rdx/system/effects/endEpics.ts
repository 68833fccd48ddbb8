import {
  concat,
  defer,
  delay,
  EMPTY,
  filter,
  ignoreElements,
  interval,
  map,
  mergeMap,
  of,
  startWith,
  switchMap,
  take,
  takeUntil,
  timer,
  withLatestFrom,
} from 'rxjs';
import { actionFilter, waitForOneOf } from '@/foundation/effects/operators';
import { mmkvStorage } from '@/foundation/storage';
import { appLife } from '@/platform/appLife';
import type { AppEpic } from '@/rdx/AppEpic';
import { eventFlushCompletedAction, requestEventFlushAction } from '@/rdx/analytics/slice';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { announcePollingResponse } from '@/rdx/order/actions';
import { prepareNextRun } from '@/rdx/savedState/savedState';
import { authenticateAsync } from '@/rdx/session/actions';
import { selectAuthRequestState } from '@/rdx/session/selectors';
import {
  appStateChangedAction,
  closeAppAction,
  isOpened,
  noteCriticalSettingsRestartAction,
  restartAppAction,
  selectCanInstallUpdateNow,
  selectCriticalSettingsChangeTimestamp,
  selectCriticalSettingsRestartTimestamp,
  setCriticalSettingsChangeTimestampAction,
} from '@/rdx/system/slice';
import { canRestart } from '@/services/exitApp/crashHandlers';
import { ExitAppUtil } from '@/services/exitApp/ExitAppUtil';
import { keepAppAliveService } from '@/services/keepAlive/keepAppAliveService';

const ANALYTICS_TIME_LIMIT = 2000;
/**
 * After a native error, React Native removes the screens as after a swipe, and then ends the scripts. The service that starts
 * them again must not be stopped before that.
 */
const PAUSE_AFTER_SWIPE = 2000;
const PAUSE_BEFORE_RESTART = 500;

/**
 * Closes the app, after the analytics events had a short time to be sent. If staff open the app again in the meantime, it
 * stays open.
 */
export const closeAppEpic: AppEpic = (action$, _, { appLog }) =>
  action$.pipe(
    actionFilter(closeAppAction),
    switchMap(({ payload: { pressedForOrientation, isKilled } }) => {
      if (pressedForOrientation) appLog.closeButtonPressed(pressedForOrientation);
      if (isKilled) appLog.appClosed(isKilled);
      // The notification of the service disappears as soon as staff close the app.
      else keepAppAliveService.stop();
      const flushEnd$ = action$.pipe(waitForOneOf(eventFlushCompletedAction, ANALYTICS_TIME_LIMIT));
      const exit$ = concat(
        isKilled ? timer(PAUSE_AFTER_SWIPE) : flushEnd$,
        defer(keepAppAliveService.stop),
        defer(ExitAppUtil.finishLogFiles),
        defer(async () => ExitAppUtil.exitApp()),
      );
      return concat(of(requestEventFlushAction()), exit$.pipe(ignoreElements())).pipe(
        takeUntil(action$.pipe(filter(isOpened))),
      );
    }),
  );

/** Waits until the app is in the foreground. In the background, a restart would only end it. */
export const restartAppEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(restartAppAction),
    switchMap(({ payload }) => {
      if (payload?.shouldSkipForegroundWait || appLife.getState() === 'active') return of(undefined);
      return action$.pipe(
        actionFilter(appStateChangedAction),
        filter((change) => change.payload === 'active'),
        take(1),
      );
    }),
    delay(PAUSE_BEFORE_RESTART),
    mergeMap(() => ExitAppUtil.restartApp()),
    ignoreElements(),
  );

const REOPENING_INTERVAL = 10_000;

/**
 * If Android couldn't decrypt the saved state at the start, the app shows the sign-in screen, and no order rings. So it restarts
 * as soon as Android can. If staff have signed in by then, the new session stays, because it has ended the saved one, and the
 * restart waits until there are no orders.
 */
export const reopenStorageEpic: AppEpic = (action$, state$) => {
  if (mmkvStorage.isOpen) return EMPTY;
  const hasSignedIn$ = action$.pipe(
    actionFilter(authenticateAsync.success),
    map(() => true),
    startWith(false),
  );
  return interval(REOPENING_INTERVAL).pipe(
    withLatestFrom(hasSignedIn$),
    filter(() => selectAuthRequestState(state$.value) !== 'waiting'),
    filter(([, hasSignedIn]) => prepareNextRun(hasSignedIn ? state$.value.session : undefined)),
    filter(() => selectCanInstallUpdateNow(state$.value)),
    take(1),
    map(() => restartAppAction({ shouldSkipForegroundWait: true })),
  );
};

/**
 * Restarts at most once in half an hour, as after a crash. Otherwise a timestamp that grows with every response would
 * restart the app again and again.
 */
export const restartAppDueToCriticalSettingsChangeEpic: AppEpic = (action$, state$, { appLog }) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    switchMap(({ payload: { criticalSettingsChangeTimestamp: latest } }) => {
      const known = selectCriticalSettingsChangeTimestamp(state$.value);
      if (!latest) return EMPTY;
      if (!known) return of(setCriticalSettingsChangeTimestampAction(latest));
      if (known >= latest || !canRestart(selectCriticalSettingsRestartTimestamp(state$.value))) return EMPTY;
      appLog.restartDueToCriticalSettingsChange(known, latest);
      return of(noteCriticalSettingsRestartAction(), restartAppAction());
    }),
  );

export const resetAppDueToCriticalSettingsChangeEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(warmUpProviderAppAsyncAction.request),
    map(() => setCriticalSettingsChangeTimestampAction(null)),
  );
