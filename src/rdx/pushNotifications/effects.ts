/*
 * Connects push notifications with the store: it fetches and uploads the device token, reacts to
 * pushes that arrive or are tapped, shows local notifications, and sets or removes the messaging
 * SDK's user. Two flows run through a pair of epics, where the action emitted by the first drives
 * the second: a new token leads to its upload, and a successful authentication must directly
 * precede the deauthentication for the logout to unsubscribe. Epics that act only outside the
 * store end with `ignoreElements`, so that none of their values is dispatched.
 */
import { type Action, isAnyOf } from '@reduxjs/toolkit';
import { catchError, defer, EMPTY, filter, ignoreElements, map, mergeMap, pairwise, switchMap, tap } from 'rxjs';
import { isNotNil } from '@/foundation/collections/guards';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import type { MessageFormatter } from '@/foundation/translations/MessageFormatter';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { openRightDrawerAction } from '@/rdx/navigation/slice';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import {
  selectDarkKitchenId,
  selectFirstProviderId,
  selectFirstProviderIdWhenLoggedIn,
  selectIsDarkKitchenMode,
} from '@/rdx/provider/selectors';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { maybeStartPollingSupportConversationsAction } from '@/rdx/support/slice';
import { selectAppState } from '@/rdx/system/slice';
import { launchSupportWebviewUrl } from '@/rdx/webappGateway/slice';
import { Braze } from '@/services/pushNotifications/Braze';
import { PushNotifications } from '@/services/pushNotifications/PushNotifications';
import { readSupportLink, type SupportLink } from '@/services/pushNotifications/supportLink';
import {
  authenticateBrazeSuccessAction,
  clearAllPushNotificationsAction,
  deauthenticateBrazeAction,
  newPushNotificationTokenAction,
  PushNotificationCategory,
  PushNotificationType,
  pushNotificationInteractedAction,
  pushNotificationReceivedAction,
  type ReceivedPushNotification,
  selectIsBrazeAuthenticated,
  sendLocalPushNotificationAction,
  tryToSendPushNotificationTokenAction,
} from './slice';

/** Several requests in a row emit the token once. */
const sendPushNotificationTokenEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(tryToSendPushNotificationTokenAction),
    switchMap(() => PushNotifications.getPushToken()),
    filter((token) => Boolean(token)),
    map((token) => newPushNotificationTokenAction({ token: String(token) })),
  );

/**
 * Sends the device token to the platform. A failure isn't retried before the next sign-in or token. Nothing is sent while
 * signed out: the platform would reject the request, and a rejection leads back to the login screen.
 */
const onNewPushNotificationTokenEpic: AppEpic = (action$, state$, { apiClient, appLog }) =>
  action$.pipe(
    actionFilter(newPushNotificationTokenAction),
    filter(() => selectIsUserLoggedIn(state$.value)),
    switchMap(({ payload }) =>
      defer(() =>
        apiClient.deliveryProviderClient.deliveryProviderApp.updateDeviceInfo2({ device_token: payload.token }),
      ).pipe(
        tap(() => appLog.pushNotificationConfigurationSuccess()),
        catchError((error) => {
          // Caught inside the inner stream, so that only this upload ends. An error that reached
          // the outer stream would end the epic, and later tokens would no longer be sent.
          logger.error('Failed to update device info.', error, 'xhrRes');
          appLog.pushNotificationConfigurationFailure();
          return EMPTY;
        }),
      ),
    ),
    ignoreElements(),
  );

type Content = ReceivedPushNotification['content'];

/**
 * Some pushes can be recognised only by their title. It must equal the app's own translated text
 * exactly, so a title in another language doesn't match. A missing or empty title never does.
 */
const isIncomingOrder = ({ title, data }: Content, intl: MessageFormatter) =>
  data?.type === 'incoming_order' ||
  Boolean(title && title === intl.formatMessage({ id: $tk.notifications.incommingOrder.title }));

const isAboutSupport = ({ data }: Content) => data?.type === PushNotificationType.KELVANE_PUSH;

/**
 * In a group account the provider comes from the link, otherwise from the account, whatever the
 * link says. For a link with provider 43, an account with only provider 42 gives 42, and a group
 * account gives 43. Undefined if no provider is known, and then nothing is counted.
 */
const describeCase = ({ providerId, caseId }: SupportLink, state: RootState) => {
  const id = selectIsDarkKitchenMode(state) ? providerId : selectFirstProviderId(state);
  return id === undefined ? undefined : { providerId: id, caseId };
};

/** In the foreground the app announces new orders itself, so their push notifications are removed. */
const pushNotificationReceivedEpic: AppEpic = (action$, state$, { translations, analytics }) =>
  action$.pipe(
    actionFilter(pushNotificationReceivedAction),
    tap(({ payload: { identifier, content, raw } }) => {
      // Read when the push arrives, since the app can change its state at any time.
      const isInForeground = selectAppState(state$.value) === 'active';
      logger.info('Push received.', { identifier, content, raw, isInForeground }, 'debug');
      // In other app states the notification of a new order stays, as it may be all that staff
      // notice.
      if (isInForeground && isIncomingOrder(content, translations.getGlobalIntl())) {
        // Without an identifier there is nothing to remove, but the push is still done with.
        if (identifier) PushNotifications.dismissNotification(identifier);
        return;
      }
      const link = content.data && isAboutSupport(content) && readSupportLink(content.data);
      const supportCase = link && describeCase(link, state$.value);
      // Pushes on other subjects, or without a readable link, pass through without being counted.
      if (supportCase) analytics.events.supportPushReceived(supportCase);
    }),
    ignoreElements(),
  );

/**
 * Turns a tap into the actions that it should cause, possibly none. The checks go from the
 * category to the subject, and the first that applies decides.
 */
const pushNotificationInteractedEpic: AppEpic = (action$, state$, { analytics }) =>
  action$.pipe(
    actionFilter(pushNotificationInteractedAction),
    mergeMap(({ payload: { identifier, content, raw } }): Action[] => {
      logger.info('Push tapped.', { identifier, content, raw }, 'debug');
      if (!content.data) return [];
      // Must come before the check for support: a push can have this category and the support type
      // at once, and then only the drawer opens.
      if (content.data.push_notification_category === PushNotificationCategory.NOTIFICATION_CENTER) {
        return [openRightDrawerAction()];
      }
      if (!isAboutSupport(content)) return [];
      // Needed with and without a link, because the tapped message may be newer than the
      // conversations in the store. The polling interval stays as it is.
      const refresh = maybeStartPollingSupportConversationsAction({
        shouldForceRefresh: true,
        shouldNotChangePollingInterval: true,
      });
      const link = readSupportLink(content.data);
      // Without a page to open, the conversations are at least refreshed.
      if (!link) return [refresh];
      const supportCase = describeCase(link, state$.value);
      // Only the counting depends on a known provider. The page opens in either case.
      if (supportCase) analytics.events.supportPushTapped(supportCase);
      return [refresh, launchSupportWebviewUrl({ webapp_launch_params: link.launchParams })];
    }),
  );

const sendLocalPushNotificationEpic: AppEpic = (action$, state$, { translations }) =>
  action$.pipe(
    actionFilter(sendLocalPushNotificationAction),
    tap(({ payload: { titleIntlId, bodyIntlId, isBackgroundOnly } }) => {
      // An app that is 'inactive' counts as foreground here, so a background-only notification is
      // dropped then too.
      if (isBackgroundOnly && selectAppState(state$.value) !== 'background') return;
      // Fetched for each notification and not once for the epic, so that no old formatter is kept.
      const intl = translations.getGlobalIntl();
      PushNotifications.sendLocalPushNotification({
        localizedTitle: intl.formatMessage({ id: titleIntlId }),
        localizedBody: intl.formatMessage({ id: bodyIntlId }),
      });
    }),
    ignoreElements(),
  );

const clearAllPushNotificationsEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(clearAllPushNotificationsAction),
    tap(PushNotifications.clearAllPushNotifications),
    ignoreElements(),
  );

/** Undefined after a logout. */
const getUserId = (state: RootState) => {
  // Checked first, because a group account also has a first provider, whose id would be the wrong
  // one. Group 7 gives 'delivery-groupaccount-7', and a single provider 42 gives
  // 'delivery-provider-42'.
  if (selectIsDarkKitchenMode(state)) return `delivery-groupaccount-${selectDarkKitchenId(state)}`;
  const providerId = selectFirstProviderIdWhenLoggedIn(state);
  return providerId ? `delivery-provider-${providerId}` : undefined;
};

/** The check can ask staff again for the permission. It also sets the subscription, which must happen before the user is set. */
const setBrazeUserIdentifierOnLoginEpic: AppEpic = (action$, state$, { appLog }) =>
  action$.pipe(
    actionFilter(getProviderInfosAsyncAction.success),
    switchMap(() => PushNotifications.checkPermission()),
    filter(() => Braze.isConfigured() && !selectIsBrazeAuthenticated(state$.value)),
    map(() => getUserId(state$.value)),
    filter(isNotNil),
    map((userId) => {
      // Runs after the permission check, and the user id is read only then, so a logout in the
      // meantime leaves no user behind. The success action emitted below makes later loads of the
      // provider infos stop at the filter, and it is what the logout epic looks for.
      Braze.authenticate(userId);
      appLog.brazeSubscribed(userId);
      return authenticateBrazeSuccessAction();
    }),
  );

/** Compares successive actions, because the logout has already removed the user from the store. */
const unsubscribeFromBrazeEpic: AppEpic = (action$, _, { appLog }) =>
  action$.pipe(
    filter(isAnyOf(authenticateBrazeSuccessAction, deauthenticateBrazeAction)),
    pairwise(),
    filter(([before, now]) => authenticateBrazeSuccessAction.match(before) && deauthenticateBrazeAction.match(now)),
    tap(() => Braze.logout(() => appLog.brazeUnsubscribed())),
    ignoreElements(),
  );

/**
 * An epic has to be listed here to run. Their order carries no meaning, as each picks its own
 * actions.
 */
export const pushNotificationEpics = combineEpics(
  clearAllPushNotificationsEpic,
  sendLocalPushNotificationEpic,
  sendPushNotificationTokenEpic,
  pushNotificationReceivedEpic,
  pushNotificationInteractedEpic,
  onNewPushNotificationTokenEpic,
  setBrazeUserIdentifierOnLoginEpic,
  unsubscribeFromBrazeEpic,
);
