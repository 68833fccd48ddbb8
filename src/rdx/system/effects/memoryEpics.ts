import {
  catchError,
  defer,
  delay,
  EMPTY,
  filter,
  ignoreElements,
  mergeMap,
  of,
  switchMap,
  tap,
  throttleTime,
  timer,
} from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { ErrorCodes } from '@/foundation/errors/ErrorCodes';
import { logger } from '@/foundation/logger';
import { getCurrentUpdateVersion } from '@/foundation/storage';
import { blobRegistry } from '@/platform/blobRegistry';
import type { MemoryUsage } from '@/platform/memory/contract';
import type { AppEpic } from '@/rdx/AppEpic';
import { saveOtaUpdateVersionAction } from '@/rdx/appVersion/slice';
import {
  checkBlobRegistrySizeAction,
  collectDeviceMetricsAction,
  lowMemoryAction,
  restartAppAction,
} from '@/rdx/system/slice';
import { handleJSError } from '@/services/exitApp/crashHandlers';

// After a start, the app is busy with the orders.
const COLLECTION_DELAY = 10_000;

const loadCollector = () => import('@/diagnostics/deviceMetrics/collectDeviceMetrics');

export const sendDeviceMetricsToLogsEpic: AppEpic = (action$, state$, { appLog, permissionsService }) =>
  action$.pipe(
    actionFilter(collectDeviceMetricsAction),
    switchMap(() => timer(COLLECTION_DELAY)),
    switchMap(() =>
      defer(loadCollector).pipe(
        mergeMap(({ collectDeviceMetrics }) => collectDeviceMetrics(permissionsService, () => state$.value)),
        mergeMap((metrics) => {
          appLog.deviceMetrics(metrics);
          const version = getCurrentUpdateVersion();
          return version ? of(saveOtaUpdateVersionAction(version)) : EMPTY;
        }),
        // Without data from the device there is no record. The next hour tries again.
        catchError(() => EMPTY),
      ),
    ),
  );

const REPORT_INTERVAL = 1_800_000;
const PAUSE_BEFORE_REPORT = 500;
const MAX_MEGABYTES = 1500;
const MAX_SHARE = 0.7;

const isMemoryLow = (usage?: MemoryUsage) => {
  if (!usage) return false;
  const { appUsed, systemTotal } = usage;
  return appUsed > MAX_MEGABYTES || (systemTotal > 0 && appUsed / systemTotal > MAX_SHARE);
};

const toError = (usage: MemoryUsage) =>
  new Error(JSON.stringify({ code: ErrorCodes.OUT_OF_MEMORY_WARNING, message: 'OUT OF MEMORY WARNING', ...usage }));

/** Restarts the app if it uses too much memory, before Android kills it. */
export const lowMemoryEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(lowMemoryAction),
    filter(({ payload }) => isMemoryLow(payload)),
    throttleTime(REPORT_INTERVAL),
    tap(({ payload }) => logger.info('LowMemory', payload, 'appLog')),
    switchMap((action) => of(action).pipe(delay(PAUSE_BEFORE_REPORT))),
    tap(({ payload }) => void handleJSError(toError(payload), true)),
    ignoreElements(),
  );

const measure = (work: () => void) => {
  const start = performance.now();
  work();
  return performance.now() - start;
};

export const checkBlobRegistrySizeEpic: AppEpic = (action$, _, { appLog, featureFlags }) =>
  action$.pipe(
    actionFilter(checkBlobRegistrySizeAction),
    switchMap(() => {
      const threshold = featureFlags.getFlags().blob_registry_flush_threshold;
      if (!Number.isInteger(threshold) || Number(threshold) <= 0) return EMPTY;
      try {
        const size = blobRegistry.getSize();
        if (size < Number(threshold) || !blobRegistry.canRelease) return EMPTY;
        appLog.blobRegistryFlushed(size, measure(blobRegistry.releaseAll));
        return of(restartAppAction());
      } catch (error) {
        logger.error('Failed to check blob registry size', error);
        return EMPTY;
      }
    }),
  );
