import { ignoreElements, tap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { clearAllPushNotificationsAction, sendLocalPushNotificationAction } from '@/rdx/pushNotifications/slice';
import { selectAppState } from '@/rdx/system/slice';
import { PushNotifications } from '@/services/pushNotifications/PushNotifications';

export const sendLocalPushNotificationEpic: AppEpic = (action$, state$, { translations }) =>
  action$.pipe(
    actionFilter(sendLocalPushNotificationAction),
    tap(({ payload: { titleIntlId, bodyIntlId, isBackgroundOnly } }) => {
      if (isBackgroundOnly && selectAppState(state$.value) !== 'background') return;
      const intl = translations.getGlobalIntl();
      PushNotifications.sendLocalPushNotification({
        localizedTitle: intl.formatMessage({ id: titleIntlId }),
        localizedBody: intl.formatMessage({ id: bodyIntlId }),
      });
    }),
    ignoreElements(),
  );

export const clearAllPushNotificationsEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(clearAllPushNotificationsAction),
    tap(PushNotifications.clearAllPushNotifications),
    ignoreElements(),
  );
