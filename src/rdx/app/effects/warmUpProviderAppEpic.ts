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

/** Until then the sounds would hold it up. A ring that comes sooner loads its own. */
const TIME_FOR_FIRST_SCREEN = 500;

const TASKS = ['collectDeviceMetrics', 'monitorBlobRegistry', 'providerMessages', 'sendAnalyticsEvents'] as const;

/** A warm-up that is only tried again lets the tasks go on: a night offline would bring a thousand device records. */
const registerTasks = (taskService: TaskService, config: Config, isTriedAgain: boolean) => {
  const missing = TASKS.filter((id) => !(isTriedAgain && taskService.hasTask(id)));
  for (const id of missing) taskService.addTask(createTask(id, config));
};

const makeRequests = () => [
  fetchAppVersionDataAsyncAction.request(),
  runRecurrentTasksAction(),
  fetchLocalesAsyncAction.request(),
  fixActivePrinterAction(),
  fetchFeatureFlagsNoAuthAsyncAction.request(),
];

/** Nothing shows before the app is warm, and flags only change what shows. */
const LONGEST_WAIT_FOR_FLAGS = 5000;

/** The outcome of the locales, once the flags had their time too: how it went with these does not matter. */
const awaitLocales = (action$: Observable<Action>) =>
  zip(
    createFromAsyncAction(action$, [fetchLocalesAsyncAction.success, fetchLocalesAsyncAction.failure]),
    race(
      createFromAsyncAction(action$, [
        fetchFeatureFlagsNoAuthAsyncAction.success,
        fetchFeatureFlagsNoAuthAsyncAction.failure,
      ]),
      timer(LONGEST_WAIT_FOR_FLAGS),
    ),
  ).pipe(
    take(1),
    map(([locales]) => isAsyncActionSuccess(fetchLocalesAsyncAction, locales)),
  );

/** A tablet may start before the restaurant's line is up: nobody has to press a button for it to come alive. */
const tryAgain = (action$: Observable<Action>) =>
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

/** Carries the app from its first display to the moment at which its screens may show. Newest wins. */
export const warmUpProviderAppEpic: AppEpic = (action$, state$, { taskService, config }) =>
  action$.pipe(
    actionFilter(warmUpProviderAppAsyncAction.request),
    switchMap(() => from(refreshDeviceInfo())),
    switchMap(() => {
      registerTasks(taskService, config, !selectIsAppWarm(state$.value));
      setTimeout(initAudioResourcesNoWait, TIME_FOR_FIRST_SCREEN);
      const { isAppInstalledFromPlayMarket } = selectDevicePublicInfo(state$.value);
      const outcome$ = awaitLocales(action$).pipe(
        mergeMap((isSuccess) => {
          if (isSuccess) return of(warmUpProviderAppAsyncAction.success({ isAppInstalledFromPlayMarket }));
          return selectIsAppWarm(state$.value) ? EMPTY : tryAgain(action$);
        }),
      );
      return concat(from(makeRequests()), outcome$);
    }),
  );

/** Orders come in for staff who stayed signed in, also while the languages cannot be had. They have to be seen. */
export const showOrdersEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    filter(() => !selectIsAppWarm(state$.value)),
    map(() => selectDevicePublicInfo(state$.value)),
    map(({ isAppInstalledFromPlayMarket }) => warmUpProviderAppAsyncAction.success({ isAppInstalledFromPlayMarket })),
  );
