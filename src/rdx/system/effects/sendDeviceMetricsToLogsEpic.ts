import { catchError, defer, EMPTY, mergeMap, of, switchMap, timer } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { getCurrentUpdateVersion } from '@/foundation/storage';
import type { AppEpic } from '@/rdx/AppEpic';
import { saveOtaUpdateVersionAction } from '@/rdx/appVersion/slice';
import { collectDeviceMetricsAction } from '@/rdx/system/slice';

// Leaves the busy moments after a start to the orders.
const PAUSE = 10_000;

const loadCollector = () => import('@/diagnostics/deviceMetrics/collectDeviceMetrics');

export const sendDeviceMetricsToLogsEpic: AppEpic = (action$, state$, { appLog, permissionsService }) =>
  action$.pipe(
    actionFilter(collectDeviceMetricsAction),
    switchMap(() => timer(PAUSE)),
    switchMap(() =>
      defer(loadCollector).pipe(
        mergeMap(({ collectDeviceMetrics }) => collectDeviceMetrics(permissionsService, () => state$.value)),
        mergeMap((metrics) => {
          appLog.deviceMetrics(metrics);
          const version = getCurrentUpdateVersion();
          return version ? of(saveOtaUpdateVersionAction(version)) : EMPTY;
        }),
        // A device that does not tell gets no record; the next hour tries again.
        catchError(() => EMPTY),
      ),
    ),
  );
