import { catchError, concatMap, EMPTY, filter, from, ignoreElements, map, mergeMap, switchMap, tap } from 'rxjs';
import { refreshDeviceInfo } from '@/foundation/device/deviceInfo';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import { logger } from '@/foundation/logger';
import { appInformation } from '@/platform/appInformation';
import { device } from '@/platform/device';
import type { AppEpic } from '@/rdx/AppEpic';
import { saveAppVersionAction, selectInstalledAppVersion } from '@/rdx/appVersion/slice';
import { selectDevicePublicInfo } from '@/rdx/system/selectorsOfDevice';
import { fetchAppVersionDataAsyncAction, fetchLoginInitializationInfo, warmUpProviderAppAsyncAction } from '../actions';

/** Logs the first start after an update. */
export const checkVersionDifferenceEpic: AppEpic = (action$, state$, { appLog }) =>
  action$.pipe(
    actionFilter(warmUpProviderAppAsyncAction.request),
    tap(() => {
      const recorded = selectInstalledAppVersion(state$.value);
      const installed = appInformation.version;
      if (recorded && recorded !== installed) appLog.versionDifference(installed, recorded);
    }),
    map(() => saveAppVersionAction()),
  );

export const checkRootedDeviceEpic: AppEpic = (action$, state$, { appLog }) =>
  action$.pipe(
    actionFilter(warmUpProviderAppAsyncAction.request),
    mergeMap(() =>
      from(refreshDeviceInfo()).pipe(
        concatMap(() => device.isRooted()),
        filter(Boolean),
        tap(() => appLog.rootedDevice(selectDevicePublicInfo(state$.value))),
        ignoreElements(),
        catchError((error) => {
          logger.error('Failed to check if device is rooted', error);
          return EMPTY;
        }),
      ),
    ),
  );

export const fetchAppVersionDataEpic: AppEpic = (action$, _, { apiClient }) =>
  action$.pipe(
    actionFilter(fetchAppVersionDataAsyncAction.request),
    switchMap(() =>
      toOutcomeAction(fetchAppVersionDataAsyncAction, () =>
        apiClient.deliveryProviderClient.deliveryProviderAppNoAuth.appOpened2({}),
      ),
    ),
  );

export const fetchLoginInitializationInfoEpic: AppEpic = (action$, _, { apiClient }) =>
  action$.pipe(
    actionFilter(fetchLoginInitializationInfo.request),
    switchMap(() =>
      toOutcomeAction(fetchLoginInitializationInfo, () =>
        apiClient.deliveryProviderClient.deliveryProviderAppNoAuth.getInitializationInfo(),
      ),
    ),
  );
