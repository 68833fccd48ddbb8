import { concat, defer, EMPTY, ignoreElements, map, switchMap, tap, timer } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { settleRequest } from '@/foundation/effects/settleRequest';
import { SyncOptions } from '@/foundation/flags';
import type { AppEpic } from '@/rdx/AppEpic';
import { selectFeatureFlags } from '@/rdx/flags/slice';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import { selectLocalTimeMinusServerTimeSeconds, selectServerTime } from '@/rdx/system/slice';
import { fetchFeatureFlagsAuthAsyncAction, fetchFeatureFlagsNoAuthAsyncAction } from '../actions';

export const fetchFeatureFlagsNoAuthEpic: AppEpic = (action$, _, { featureFlags }) =>
  action$.pipe(
    actionFilter(fetchFeatureFlagsNoAuthAsyncAction.request),
    switchMap(() =>
      settleRequest(
        fetchFeatureFlagsNoAuthAsyncAction,
        () => featureFlags.syncFlags({ flagsToSync: SyncOptions.NO_AUTH_ONLY }),
        'Failed to fetch feature flags (no auth).',
      ),
    ),
  );

const PAUSE_AFTER_FAILURE_MS = 60_000;

/** Orders don't wait for flags that can't be had. These are asked for again: after a start, much is off without them. */
export const fetchFeatureFlagsAuthEpic: AppEpic = (action$, _, { featureFlags }) => {
  const tryAgain$ = timer(PAUSE_AFTER_FAILURE_MS).pipe(map(() => fetchFeatureFlagsAuthAsyncAction.request()));
  return action$.pipe(
    actionFilter(fetchFeatureFlagsAuthAsyncAction.request),
    switchMap(() =>
      concat(
        settleRequest(
          fetchFeatureFlagsAuthAsyncAction,
          () => featureFlags.syncFlags({ flagsToSync: SyncOptions.AUTH_ONLY, shouldResetPreviouslyFetchedFlags: true }),
          'Failed to fetch feature flags (auth).',
        ),
        defer(() => (featureFlags.isOutdated ? tryAgain$ : EMPTY)),
      ).pipe(untilStoreCleanup(action$)),
    ),
  );
};

/** The flags say whether the clock may follow the platform; the last polling answer tells what it would say. */
export const confirmFeatureFlagsAuthEpic: AppEpic = (action$, state$, { taskService, config }) =>
  action$.pipe(
    actionFilter(fetchFeatureFlagsAuthAsyncAction.success),
    tap(() => {
      const difference = selectLocalTimeMinusServerTimeSeconds(state$.value);
      const serverTime = selectServerTime(state$.value);
      if (!selectFeatureFlags(state$.value).enable_time_correction) TarvAdjustedDate.reset();
      else if (difference && serverTime) TarvAdjustedDate.checkAndUpdate(difference + serverTime, serverTime);
      taskService.updateTask('providerMessages', { period: config.timers.getProviderMessagesIntervalInMs });
    }),
    ignoreElements(),
  );
