import { catchError, defer, EMPTY, ignoreElements, mergeMap, of, switchMap, tap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { updates } from '@/platform/updates';
import type { AppEpic } from '@/rdx/AppEpic';
import { fetchFeatureFlagsAuthAsyncAction } from '@/rdx/app/actions';
import { checkAndInstallOtaUpdates, restartAppAction, selectCanInstallUpdateNow } from '@/rdx/system/slice';
import { createTask } from '@/services/tasks/createTask';

/** Both times are absolute, so the clock's display offset doesn't matter. */
const isOld = (createdAt: string | undefined, age: number) => {
  const created = Date.parse(createdAt ?? '');
  return Number.isNaN(created) || TarvAdjustedDate.now() - created > age;
};

/**
 * Downloads an update of the app's code. The app restarts to install it when there are no active orders, when staff have
 * requested it, or when it is too old.
 */
export const checkAndInstallOtaUpdatesEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(checkAndInstallOtaUpdates),
    switchMap(({ payload: { ageForceUpdateInMs, isManualCheck } }) => {
      const fetched$ = defer(async () => {
        const { isAvailable } = await updates.checkForUpdate();
        return isAvailable ? updates.fetchUpdate() : undefined;
      });
      return fetched$.pipe(
        mergeMap((update) => {
          if (!update?.isNew) return EMPTY;
          // Orders may have arrived during the download.
          const canInstallNow = selectCanInstallUpdateNow(state$.value);
          const isDue = canInstallNow || isManualCheck || isOld(update.createdAt, ageForceUpdateInMs);
          return isDue ? of(restartAppAction({ shouldSkipForegroundWait: isManualCheck })) : EMPTY;
        }),
        // The next check tries again.
        catchError(() => EMPTY),
      );
    }),
  );

const isNumber = (value: unknown): value is number => typeof value === 'number';

export const startOtaUpdatesTaskEpic: AppEpic = (action$, _, { taskService, featureFlags, config }) =>
  action$.pipe(
    actionFilter(fetchFeatureFlagsAuthAsyncAction.success),
    tap(() => {
      const { ota_updates_check_interval_ms: interval, ota_updates_age_force_update_ms: age } = featureFlags.getFlags();
      if (!isNumber(interval) && !isNumber(age)) return;
      const timers = {
        ...config.timers,
        ...(isNumber(interval) && { otaUpdatesIntervalInMs: interval }),
        ...(isNumber(age) && { otaUpdatesAgeForceUpdateInMs: age }),
      };
      const task = createTask('checkOtaUpdates', { timers });
      const lastRunTimestamp = taskService.getTask(task.id)?.lastRunTimestamp ?? task.lastRunTimestamp;
      taskService.removeTask(task.id);
      taskService.addTask({ ...task, lastRunTimestamp });
    }),
    ignoreElements(),
  );
