import { catchError, defer, filter, map, of, switchMap } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { settleRequest } from '@/foundation/effects/settleRequest';
import type { AppEpic } from '@/rdx/AppEpic';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import { fetchNotificationSettingsForProviderAsyncAction, setNotificationSettingAction } from './slice';

const { request, success, failure } = fetchNotificationSettingsForProviderAsyncAction;

/** Newest wins, but what follows a change on one provider's page must not end the request of the page opened since. */
const fetchNotificationSettingsForProviderEpic: AppEpic = (action$, state$, { apiClient }) =>
  action$.pipe(
    actionFilter(request),
    filter(({ payload }) => payload.providerId === state$.value.notificationSettings.selectedProviderId),
    switchMap(({ payload: { providerId } }) =>
      settleRequest(
        {
          success: ({ provider_settings }) => success({ providerId, settings: provider_settings }),
          failure: (error) => failure({ providerId, error }),
        },
        () =>
          apiClient.deliveryProviderClient.deliveryProviderApp.getNotificationsSettings({ provider_ids: [providerId] }),
      ).pipe(untilStoreCleanup(action$)),
    ),
  );

/** The platform's word follows every change, so that one it refused is taken back. Newest wins. */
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
