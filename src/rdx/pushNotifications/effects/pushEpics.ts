import type { Action } from '@reduxjs/toolkit';
import { ignoreElements, mergeMap, tap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import type { MessageFormatter } from '@/foundation/translations/MessageFormatter';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { openRightDrawerAction } from '@/rdx/navigation/slice';
import { selectFirstProviderId, selectIsDarkKitchenMode } from '@/rdx/provider/selectors';
import {
  PushNotificationCategory,
  PushNotificationType,
  pushNotificationInteractedAction,
  pushNotificationReceivedAction,
  type ReceivedPushNotification,
} from '@/rdx/pushNotifications/slice';
import { maybeStartPollingSupportConversationsAction } from '@/rdx/support/slice';
import { selectAppState } from '@/rdx/system/slice';
import { launchSupportWebviewUrl } from '@/rdx/webappGateway/slice';
import { PushNotifications } from '@/services/pushNotifications/PushNotifications';
import { readSupportLink, type SupportLink } from '@/services/pushNotifications/supportLink';

type Content = ReceivedPushNotification['content'];

const isIncomingOrder = ({ title, data }: Content, intl: MessageFormatter) =>
  data?.type === 'incoming_order' ||
  Boolean(title && title === intl.formatMessage({ id: $tk.notifications.incommingOrder.title }));

const isAboutSupport = ({ data }: Content) => data?.type === PushNotificationType.KELVANE_PUSH;

const describeCase = ({ providerId, caseId }: SupportLink, state: RootState) => {
  const id = selectIsDarkKitchenMode(state) ? providerId : selectFirstProviderId(state);
  return id === undefined ? undefined : { providerId: id, caseId };
};

/** In front of staff the app itself tells of a new order, so that its notice would only be in the way. */
export const pushNotificationReceivedEpic: AppEpic = (action$, state$, { translations, analytics }) =>
  action$.pipe(
    actionFilter(pushNotificationReceivedAction),
    tap(({ payload: { identifier, content, raw } }) => {
      const isInForeground = selectAppState(state$.value) === 'active';
      logger.info('Push received.', { identifier, content, raw, isInForeground }, 'debug');
      if (isInForeground && isIncomingOrder(content, translations.getGlobalIntl())) {
        if (identifier) PushNotifications.dismissNotification(identifier);
        return;
      }
      const link = content.data && isAboutSupport(content) && readSupportLink(content.data);
      const supportCase = link && describeCase(link, state$.value);
      if (supportCase) analytics.events.supportPushReceived(supportCase);
    }),
    ignoreElements(),
  );

export const pushNotificationInteractedEpic: AppEpic = (action$, state$, { analytics }) =>
  action$.pipe(
    actionFilter(pushNotificationInteractedAction),
    mergeMap(({ payload: { identifier, content, raw } }): Action[] => {
      logger.info('Push tapped.', { identifier, content, raw }, 'debug');
      if (!content.data) return [];
      if (content.data.push_notification_category === PushNotificationCategory.NOTIFICATION_CENTER) {
        return [openRightDrawerAction()];
      }
      if (!isAboutSupport(content)) return [];
      const refresh = maybeStartPollingSupportConversationsAction({
        shouldForceRefresh: true,
        shouldNotChangePollingInterval: true,
      });
      const link = readSupportLink(content.data);
      if (!link) return [refresh];
      const supportCase = describeCase(link, state$.value);
      if (supportCase) analytics.events.supportPushTapped(supportCase);
      return [refresh, launchSupportWebviewUrl({ webapp_launch_params: link.launchParams })];
    }),
  );
