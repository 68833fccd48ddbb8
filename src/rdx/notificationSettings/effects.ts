import { filter, from, map, switchMap, takeUntil } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import type { AppEpic } from '@/rdx/AppEpic';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import { fetchNotificationSettingsForProviderAsyncAction, setNotificationSettingAction } from './slice';

const { request, success, failure } = fetchNotificationSettingsForProviderAsyncAction;

/**
 * Ignores requests that follow a change for another provider. They would cancel the request of the page that has been
 * opened since. A change cancels the pending request, whose response may lack it: another request follows the change.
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
      ).pipe(takeUntil(action$.pipe(actionFilter(setNotificationSettingAction))), untilStoreCleanup(action$)),
    ),
  );

/**
 * Sends changes one after another, so that the platform doesn't get the older of two changes last. Fetches the settings after
 * the last one, so that a rejected change is reverted.
 */
const setNotificationSettingsEpic: AppEpic = (action$, _, { apiClient }) => {
  let lastChange: Promise<unknown> = Promise.resolve();
  return action$.pipe(
    actionFilter(setNotificationSettingAction),
    switchMap(({ payload: { providerId, notificationType, permissionLevel } }) => {
      lastChange = lastChange
        .then(() =>
          apiClient.deliveryProviderClient.deliveryProviderApp.setNotificationsSetting({
            notification_type: notificationType,
            provider_id: providerId,
            permission_level: permissionLevel,
          }),
        )
        .catch(() => undefined);
      return from(lastChange).pipe(
        map(() => request({ providerId })),
        untilStoreCleanup(action$),
      );
    }),
  );
};

export const inAppNotificationsSettingsEpics = combineEpics(
  fetchNotificationSettingsForProviderEpic,
  setNotificationSettingsEpic,
);
