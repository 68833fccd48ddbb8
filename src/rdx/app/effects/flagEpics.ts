import { concat, defer, EMPTY, ignoreElements, map, switchMap, tap, timer } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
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
      toOutcomeAction(
        fetchFeatureFlagsNoAuthAsyncAction,
        () => featureFlags.syncFlags({ flagsToSync: SyncOptions.NO_AUTH_ONLY }),
        'Failed to fetch feature flags (no auth).',
      ),
    ),
  );

const RETRY_DELAY_MS = 60_000;

/** Orders don't wait for missing flags, but the request is retried: after a start, many features are off without them. */
export const fetchFeatureFlagsAuthEpic: AppEpic = (action$, _, { featureFlags }) => {
  const retry$ = timer(RETRY_DELAY_MS).pipe(map(() => fetchFeatureFlagsAuthAsyncAction.request()));
  return action$.pipe(
    actionFilter(fetchFeatureFlagsAuthAsyncAction.request),
    switchMap(() =>
      concat(
        toOutcomeAction(
          fetchFeatureFlagsAuthAsyncAction,
          () => featureFlags.syncFlags({ flagsToSync: SyncOptions.AUTH_ONLY, shouldResetPreviouslyFetchedFlags: true }),
          'Failed to fetch feature flags (auth).',
        ),
        defer(() => (featureFlags.isOutdated ? retry$ : EMPTY)),
      ).pipe(untilStoreCleanup(action$)),
    ),
  );
};

/** The flags decide whether the app corrects its clock. The difference is known from the last polling response. */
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
