import type { Action } from '@reduxjs/toolkit';
import { catchError, concatMap, defer, EMPTY, filter, map, of, switchMap, timer } from 'rxjs';
import type { Config } from '@/config';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import type { AppEpic } from '@/rdx/AppEpic';
import { fetchFeatureFlagsAuthAsyncAction } from '@/rdx/app/actions';
import { getMenuItemCounts } from '@/rdx/menuManagement/actions';
import { selectRefreshToken } from '@/rdx/session/selectors';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import { selectShouldSkipProviderCacheAfterRestart } from '@/rdx/system/slice';
import { createTask } from '@/services/tasks/createTask';
import type { TaskService } from '@/services/tasks/TaskService';
import { getProviderInfosAsyncAction, getProviderProfileAsyncAction, setProviderProfileAsyncAction } from '../actions';
import { selectIsProviderInfoAvailable } from '../selectors';

const logAndFail = (message: string, failure: (error: unknown) => Action) => (error: unknown) => {
  logger.error(message, error, 'xhrRes');
  return of(failure(error));
};

const registerTasks = (taskService: TaskService, config: Config) => {
  for (const id of ['refetchCriticalData', 'updatePlatformStatus'] as const) {
    if (!taskService.hasTask(id)) taskService.addTask(createTask(id, config));
  }
};

// A logout cancels these requests. Otherwise a late response would restore the data of the last account.

/** A response without providers counts as a failure, because it would stop the polls for orders. */
export const getProviderInfosEpic: AppEpic = (action$, state$, { apiClient }) =>
  action$.pipe(
    actionFilter(getProviderInfosAsyncAction.request),
    switchMap(() => {
      const should_skip_cache = selectShouldSkipProviderCacheAfterRestart(state$.value) ? 1 : 0;
      return defer(() =>
        apiClient.deliveryProviderClient.deliveryProviderApp.getProvidersInfo({ should_skip_cache }),
      ).pipe(
        concatMap((infos): Action[] => {
          if (infos.provider_ids.length === 0) throw new Error('providerInfo can not be empty');
          return [getProviderInfosAsyncAction.success(infos), getMenuItemCounts.request()];
        }),
        catchError(logAndFail('Failed to fetch provider info.', getProviderInfosAsyncAction.failure)),
        untilStoreCleanup(action$),
      );
    }),
  );

/** The profile is followed by the other requests that the polls depend on. */
export const getProviderProfileEpic: AppEpic = (action$, _, { apiClient, taskService, config }) =>
  action$.pipe(
    actionFilter(getProviderProfileAsyncAction.request),
    switchMap(({ payload: { isAutomaticFetch } }) =>
      defer(() => apiClient.deliveryProviderClient.deliveryProviderApp.getProfileInfo2()).pipe(
        concatMap((profile): Action[] => {
          registerTasks(taskService, config);
          return [
            getProviderProfileAsyncAction.success(profile, { isAutomaticFetch }),
            getProviderInfosAsyncAction.request(),
            fetchFeatureFlagsAuthAsyncAction.request(),
          ];
        }),
        catchError(logAndFail('Failed to fetch provider profile.', getProviderProfileAsyncAction.failure)),
        untilStoreCleanup(action$),
      ),
    ),
  );

const PAUSE_AFTER_FAILURE_MS = 10_000;

/** Retries by itself until the providers are known, because polling depends on them. A pending request is not repeated. */
export const retryProviderProfileEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter<Action>([
      getProviderProfileAsyncAction.request,
      getProviderProfileAsyncAction.failure,
      getProviderInfosAsyncAction.failure,
    ]),
    switchMap((action) =>
      getProviderProfileAsyncAction.request.match(action) || selectIsProviderInfoAvailable(state$.value)
        ? EMPTY
        : timer(PAUSE_AFTER_FAILURE_MS).pipe(untilStoreCleanup(action$)),
    ),
    filter(() => Boolean(selectRefreshToken(state$.value))),
    map(() => getProviderProfileAsyncAction.request({ isAutomaticFetch: false })),
  );

export const setProviderProfileEpic: AppEpic = (action$, _, { apiClient }) =>
  action$.pipe(
    actionFilter(setProviderProfileAsyncAction.request),
    switchMap(({ payload }) =>
      defer(() => apiClient.deliveryProviderClient.deliveryProviderApp.setProfileInfo2(payload)).pipe(
        concatMap((): Action[] => [
          setProviderProfileAsyncAction.success(),
          getProviderProfileAsyncAction.request({ isAutomaticFetch: false }),
        ]),
        catchError(logAndFail('Failed to set provider profile.', setProviderProfileAsyncAction.failure)),
        untilStoreCleanup(action$),
      ),
    ),
  );
