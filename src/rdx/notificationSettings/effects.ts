import { catchError, defer, filter, map, of, switchMap } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import type { AppEpic } from '@/rdx/AppEpic';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import { fetchNotificationSettingsForProviderAsyncAction, setNotificationSettingAction } from './slice';

const { request, success, failure } = fetchNotificationSettingsForProviderAsyncAction;

/**
 * Ignores requests that follow a change for another provider. They would cancel the request of the page that has been
 * opened since.
 */
const fetchNotificationSettingsForProviderEpic: AppEpic = (action$, state$, { apiClient }) =>
  action$.pipe(
    actionFilter(request),
    filter(({ payload }) => payload.providerId === state$.value.notificationSettings.selectedProviderId),
    switchMap(({ payload: { providerId } }) =>
      toOutcomeAction(
        {
          success: ({ provider_settings }) => success({ providerId, settings: provider_settings }),
          failure: (error) => failure({ providerId, error }),
        },
        () =>
          apiClient.deliveryProviderClient.deliveryProviderApp.getNotificationsSettings({ provider_ids: [providerId] }),
      ).pipe(untilStoreCleanup(action$)),
    ),
  );

/** Fetches the settings after each change, so that a rejected one is reverted. */
const setNotificationSettingsEpic: AppEpic = (action$, _, { apiClient }) =>
  action$.pipe(
    actionFilter(setNotificationSettingAction),
    switchMap(({ payload: { providerId, notificationType, permissionLevel } }) =>
      defer(() =>
        apiClient.deliveryProviderClient.deliveryProviderApp.setNotificationsSetting({
          notification_type: notificationType,
          provider_id: providerId,
          permission_level: permissionLevel,
        }),
      ).pipe(
        catchError(() => of(undefined)),
        map(() => request({ providerId })),
        untilStoreCleanup(action$),
      ),
    ),
  );

export const inAppNotificationsSettingsEpics = combineEpics(
  fetchNotificationSettingsForProviderEpic,
  setNotificationSettingsEpic,
);
