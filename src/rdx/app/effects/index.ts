import { catchError, concatMap, EMPTY, filter, from, ignoreElements, map, mergeMap, switchMap, tap } from 'rxjs';
import { refreshDeviceInfo } from '@/foundation/device/deviceInfo';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import { logger } from '@/foundation/logger';
import { appInformation } from '@/platform/appInformation';
import { device } from '@/platform/device';
import type { AppEpic } from '@/rdx/AppEpic';
import {
  fetchAppVersionDataAsyncAction,
  fetchLoginInitializationInfo,
  fetchProviderMessagesAsyncAction,
  setProviderMessageDeliveredAsyncAction,
  warmUpProviderAppAsyncAction,
} from '@/rdx/app/actions';
import { saveAppVersionAction, selectInstalledAppVersion } from '@/rdx/appVersion/slice';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import { selectDevicePublicInfo } from '@/rdx/system/selectorsOfDevice';
import { confirmFeatureFlagsAuthEpic, fetchFeatureFlagsAuthEpic, fetchFeatureFlagsNoAuthEpic } from './flagEpics';
import { startPollingEpic, startPollingInTimeEpic } from './startPollingEpic';
import { showOrdersEpic, warmUpProviderAppEpic } from './warmUpProviderAppEpic';

const fetchLoginInitializationInfoEpic: AppEpic = (action$, _, { apiClient }) =>
  action$.pipe(
    actionFilter(fetchLoginInitializationInfo.request),
    switchMap(() =>
      toOutcomeAction(fetchLoginInitializationInfo, () =>
        apiClient.deliveryProviderClient.deliveryProviderAppNoAuth.getInitializationInfo(),
      ),
    ),
  );

const fetchProviderMessagesEpic: AppEpic = (action$, state$, { apiClient }) =>
  action$.pipe(
    actionFilter(fetchProviderMessagesAsyncAction.request),
    switchMap(() => {
      if (!selectIsUserLoggedIn(state$.value)) return EMPTY;
      return toOutcomeAction(
        fetchProviderMessagesAsyncAction,
        () => apiClient.deliveryProviderClient.deliveryProviderApp.getProviderMessages(),
        'Failed to fetch provider messages.',
      ).pipe(untilStoreCleanup(action$));
    }),
  );

const setProviderMessageDeliveredEpic: AppEpic = (action$, _, { apiClient }) =>
  action$.pipe(
    actionFilter(setProviderMessageDeliveredAsyncAction.request),
    switchMap(({ payload }) =>
      toOutcomeAction(setProviderMessageDeliveredAsyncAction, () =>
        apiClient.deliveryProviderClient.deliveryProviderApp.setProviderMessageAsDelivered({
          message_id: payload.messageId,
        }),
      ),
    ),
  );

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

const checkRootedDeviceEpic: AppEpic = (action$, state$, { appLog }) =>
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

const fetchAppVersionDataEpic: AppEpic = (action$, _, { apiClient }) =>
  action$.pipe(
    actionFilter(fetchAppVersionDataAsyncAction.request),
    switchMap(() =>
      toOutcomeAction(fetchAppVersionDataAsyncAction, () =>
        apiClient.deliveryProviderClient.deliveryProviderAppNoAuth.appOpened2({}),
      ),
    ),
  );

export const appEpic = combineEpics(
  checkVersionDifferenceEpic,
  checkRootedDeviceEpic,
  warmUpProviderAppEpic,
  showOrdersEpic,
  fetchAppVersionDataEpic,
  fetchFeatureFlagsNoAuthEpic,
  fetchFeatureFlagsAuthEpic,
  fetchLoginInitializationInfoEpic,
  startPollingEpic,
  startPollingInTimeEpic,
  fetchProviderMessagesEpic,
  setProviderMessageDeliveredEpic,
  confirmFeatureFlagsAuthEpic,
);
