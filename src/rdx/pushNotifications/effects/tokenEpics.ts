import { catchError, defer, EMPTY, filter, ignoreElements, map, switchMap, tap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import type { AppEpic } from '@/rdx/AppEpic';
import { newPushNotificationTokenAction, tryToSendPushNotificationTokenAction } from '@/rdx/pushNotifications/slice';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { PushNotifications } from '@/services/pushNotifications/PushNotifications';

/** Newest wins: several wishes at once lead to one reading. */
export const sendPushNotificationTokenEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(tryToSendPushNotificationTokenAction),
    switchMap(() => PushNotifications.getPushToken()),
    filter((token) => Boolean(token)),
    map((token) => newPushNotificationTokenAction({ token: String(token) })),
  );

/**
 * Tells the platform where to send its pushes. Newest wins; a failure waits for the next sign-in or token. So does a token
 * that comes while nobody is signed in: the platform would refuse it, and a refusal leads back to the login screen.
 */
export const onNewPushNotificationTokenEpic: AppEpic = (action$, state$, { apiClient, appLog }) =>
  action$.pipe(
    actionFilter(newPushNotificationTokenAction),
    filter(() => selectIsUserLoggedIn(state$.value)),
    switchMap(({ payload }) =>
      defer(() =>
        apiClient.deliveryProviderClient.deliveryProviderApp.updateDeviceInfo2({ device_token: payload.token }),
      ).pipe(
        tap(() => appLog.pushNotificationConfigurationSuccess()),
        catchError((error) => {
          logger.error('Failed to update device info.', error, 'xhrRes');
          appLog.pushNotificationConfigurationFailure();
          return EMPTY;
        }),
      ),
    ),
    ignoreElements(),
  );
