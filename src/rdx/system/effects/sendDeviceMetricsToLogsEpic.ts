import { catchError, defer, EMPTY, mergeMap, of, switchMap, timer } from 'rxjs';
import { collectDeviceMetrics } from '@/diagnostics/deviceMetrics/collectDeviceMetrics';
import { actionFilter } from '@/foundation/effects/operators';
import { getCurrentUpdateVersion } from '@/foundation/storage';
import type { AppEpic } from '@/rdx/AppEpic';
import { saveOtaUpdateVersionAction } from '@/rdx/appVersion/actions';
import { collectDeviceMetricsAction } from '../actions';

// Leaves the busy moments after a start to the orders.
const PAUSE = 10_000;

export const sendDeviceMetricsToLogsEpic: AppEpic = (action$, state$, { appLog, permissionsService }) =>
  action$.pipe(
    actionFilter(collectDeviceMetricsAction),
    switchMap(() => timer(PAUSE)),
    switchMap(() =>
      defer(() => collectDeviceMetrics(permissionsService, () => state$.value)).pipe(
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
