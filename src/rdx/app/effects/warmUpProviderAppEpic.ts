import type { Action } from '@reduxjs/toolkit';
import {
  concat,
  EMPTY,
  filter,
  from,
  map,
  mergeMap,
  type Observable,
  of,
  race,
  switchMap,
  take,
  timer,
  zip,
} from 'rxjs';
import type { Config } from '@/config';
import { refreshDeviceInfo } from '@/foundation/device/deviceInfo';
import { actionFilter, createFromAsyncAction, isAsyncActionSuccess } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { fetchLocalesAsyncAction } from '@/rdx/locales/slice';
import { internetStateChangedAction } from '@/rdx/network/slice';
import { announcePollingResponse } from '@/rdx/order/actions';
import { fixActivePrinterAction } from '@/rdx/printer/slice';
import { selectDevicePublicInfo } from '@/rdx/system/selectorsOfDevice';
import { runRecurrentTasksAction } from '@/rdx/tasks/slice';
import { noteStart } from '@/services/exitApp/checkForUpdatesUntilStarted';
import { initAudioResourcesNoWait } from '@/services/sounds/sounds';
import { createTask } from '@/services/tasks/createTask';
import type { TaskService } from '@/services/tasks/TaskService';
import {
  fetchAppVersionDataAsyncAction,
  fetchFeatureFlagsNoAuthAsyncAction,
  warmUpProviderAppAsyncAction,
} from '../actions';
import { selectIsAppWarm } from '../selectors';

const RETRY_INTERVAL = 30_000;

/** Sounds are loaded after this delay, because they would slow down the first screen. An earlier ring loads its own sound. */
const SOUND_LOADING_DELAY = 500;

const TASKS = ['collectDeviceMetrics', 'monitorBlobRegistry', 'providerMessages', 'sendAnalyticsEvents'] as const;

/** A retried warm-up keeps the running tasks. Otherwise a night offline would cause a thousand records of device metrics. */
const registerTasks = (taskService: TaskService, config: Config, isRetry: boolean) => {
  const missing = TASKS.filter((id) => !(isRetry && taskService.hasTask(id)));
  for (const id of missing) taskService.addTask(createTask(id, config));
};

const makeRequests = () => [
  fetchAppVersionDataAsyncAction.request(),
  runRecurrentTasksAction(),
  fetchLocalesAsyncAction.request(),
  fixActivePrinterAction(),
  fetchFeatureFlagsNoAuthAsyncAction.request(),
];

/** No screen is shown until the app is warm, so it doesn't wait longer than this for the flags. */
const FLAGS_TIMEOUT = 5000;

/** Emits whether the locales were loaded, once the flags have succeeded, failed or timed out. */
const awaitLocales = (action$: Observable<Action>) =>
  zip(
    createFromAsyncAction(action$, [fetchLocalesAsyncAction.success, fetchLocalesAsyncAction.failure]),
    race(
      createFromAsyncAction(action$, [
        fetchFeatureFlagsNoAuthAsyncAction.success,
        fetchFeatureFlagsNoAuthAsyncAction.failure,
      ]),
      timer(FLAGS_TIMEOUT),
    ),
  ).pipe(
    take(1),
    map(([locales]) => isAsyncActionSuccess(fetchLocalesAsyncAction, locales)),
  );

/** Retries by itself, because a tablet may start before the restaurant's internet connection works. */
const retry = (action$: Observable<Action>) =>
  race(
    timer(RETRY_INTERVAL),
    action$.pipe(
      actionFilter(internetStateChangedAction),
      filter(({ payload }) => payload === true),
    ),
  ).pipe(
    take(1),
    map(() => warmUpProviderAppAsyncAction.request(TarvAdjustedDate.now())),
  );

/** Prepares the app after its first render. Its screens are shown once this has succeeded. */
export const warmUpProviderAppEpic: AppEpic = (action$, state$, { taskService, config }) =>
  action$.pipe(
    actionFilter(warmUpProviderAppAsyncAction.request),
    switchMap(() => from(refreshDeviceInfo())),
    switchMap(() => {
      noteStart();
      registerTasks(taskService, config, !selectIsAppWarm(state$.value));
      setTimeout(initAudioResourcesNoWait, SOUND_LOADING_DELAY);
      const { isAppInstalledFromPlayMarket } = selectDevicePublicInfo(state$.value);
      const outcome$ = awaitLocales(action$).pipe(
        mergeMap((isSuccess) => {
          if (isSuccess) return of(warmUpProviderAppAsyncAction.success({ isAppInstalledFromPlayMarket }));
          return selectIsAppWarm(state$.value) ? EMPTY : retry(action$);
        }),
      );
      return concat(from(makeRequests()), outcome$);
    }),
  );

/** Shows the screens as soon as there are orders, even if the locales can't be loaded. */
export const showOrdersEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    filter(() => !selectIsAppWarm(state$.value)),
    map(() => selectDevicePublicInfo(state$.value)),
    map(({ isAppInstalledFromPlayMarket }) => warmUpProviderAppAsyncAction.success({ isAppInstalledFromPlayMarket })),
  );
