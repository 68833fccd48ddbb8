/*
 * Connects the notifications to the platform and to events elsewhere in the app. Requests for a
 * page or for the summary become calls, whose outcome comes back as a success or failure action. A
 * failed first page, a push about a notification and the return to the foreground can each lead to
 * the reset action. Here the reset only cancels a pending page: no epic requests the first page
 * itself. Marking a notification as read leads to a summary request, so the unread mark follows
 * the platform's answer.
 */
import type { Action } from '@reduxjs/toolkit';
import { catchError, defer, EMPTY, filter, map, mergeMap, switchMap, takeUntil, tap, timer } from 'rxjs';
import { config } from '@/config';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import type { AppEpic } from '@/rdx/AppEpic';
import { selectAppOrDeviceLocale } from '@/rdx/locales/slice';
import { closeRightDrawerAction, selectIsRightDrawerOpen } from '@/rdx/navigation/slice';
import { showOrderAlertAction } from '@/rdx/order/actions';
import { selectProviderIds } from '@/rdx/provider/selectors';
import { type PushData, PushNotificationCategory, pushNotificationReceivedAction } from '@/rdx/pushNotifications/slice';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import { appStateChangedAction, cleanupStoreAction } from '@/rdx/system/slice';
import {
  dismissInAppNotificationDialogAction,
  fetchHasUnreadInAppNotificationsAsyncAction,
  fetchNextInAppNotificationsPageAsyncAction,
  markInAppNotificationAsReadAction,
  resetInAppNotificationPagesAction,
  selectLastLoadedPageIndex,
} from './slice';

const page = fetchNextInAppNotificationsPageAsyncAction;
const summary = fetchHasUnreadInAppNotificationsAsyncAction;

// A new request cancels the previous one of the same kind, and a logout cancels all of them.

const fetchNotificationsPageEpic: AppEpic = (action$, state$, { apiClient }) =>
  action$.pipe(
    actionFilter(page.request),
    switchMap(({ payload: { nextPageIndex } }) =>
      toOutcomeAction(
        {
          // The page index is taken from the request, not from the reply. With 25 notifications
          // per page, page 3 asks for offset (3 - 1) * 25 = 50.
          success: ({ notifications, total_count, has_unread_notifications }) =>
            page.success({
              pageIndex: nextPageIndex,
              notificationsInPage: notifications,
              totalCount: total_count,
              hasUnreadNotifications: has_unread_notifications,
            }),
          // Drops the error; the action alone is enough to start the pause in retryFirstPageEpic.
          failure: () => page.failure(),
        },
        () =>
          apiClient.deliveryProviderClient.deliveryProviderApp.getNotifications({
            language: selectAppOrDeviceLocale(state$.value),
            provider_ids: selectProviderIds(state$.value),
            limit: config.inAppNotificationsPageSize,
            offset: (nextPageIndex - 1) * config.inAppNotificationsPageSize,
          }),
        // A page that arrives after a reset would be shown as the first one.
      ).pipe(takeUntil(action$.pipe(actionFilter<Action>([resetInAppNotificationPagesAction, cleanupStoreAction])))),
    ),
  );

/**
 * Counts from the latest failure, because switchMap drops the earlier timer: failures at 0 and 3
 * seconds lead to a single check at 8 seconds. The drawer and the loaded pages are read at that
 * moment, so closing the drawer during the pause prevents the retry.
 */
const PAUSE_BEFORE_RETRY_MS = 5000;

/** Retries the first page while staff look at the empty drawer. Later pages are requested again when staff scroll. */
const retryFirstPageEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(page.failure),
    switchMap(() => timer(PAUSE_BEFORE_RETRY_MS)),
    filter(() => selectIsRightDrawerOpen(state$.value) && selectLastLoadedPageIndex(state$.value) === 0),
    map(() => resetInAppNotificationPagesAction()),
  );

/**
 * Asks only whether anything is unread. As long as the provider ids are undefined, it sends an
 * empty list, whereas a page request sends undefined.
 */
const fetchHasUnreadNotificationsEpic: AppEpic = (action$, state$, { apiClient }) =>
  action$.pipe(
    actionFilter(summary.request),
    switchMap(() =>
      toOutcomeAction(
        {
          success: (reply) => summary.success({ hasUnreadNotifications: reply.has_unread_notifications }),
          failure: () => summary.failure(),
        },
        () =>
          apiClient.deliveryProviderClient.deliveryProviderApp.getNotificationsSummary({
            provider_ids: selectProviderIds(state$.value) ?? [],
          }),
      ).pipe(untilStoreCleanup(action$)),
    ),
  );

/** Then fetches whether other notifications are unread. After a failure, the platform's response would be wrong. */
const markNotificationAsReadEpic: AppEpic = (action$, _, { apiClient }) =>
  action$.pipe(
    actionFilter(markInAppNotificationAsReadAction),
    switchMap(({ payload: { notificationId, providerId } }) =>
      defer(() =>
        apiClient.deliveryProviderClient.deliveryProviderApp.markNotificationRead({
          notification_id: notificationId,
          provider_id: providerId,
        }),
      ).pipe(
        map(() => summary.request()),
        catchError(() => EMPTY),
        untilStoreCleanup(action$),
      ),
    ),
  );

/** Closes the notifications, because they would cover the order that staff open from the alert. */
const dismissNotificationViewsOnOrderAlertEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(showOrderAlertAction),
    mergeMap(() => [dismissInAppNotificationDialogAction(), closeRightDrawerAction()]),
  );

/**
 * Missing data gives undefined, which doesn't equal the category, so such a push is filtered out.
 * The type predicate lets the steps after the filter use the data without null checks.
 */
const isAboutNotification = (data: PushData | null | undefined): data is PushData =>
  data?.push_notification_category === PushNotificationCategory.NOTIFICATION_CENTER;

/**
 * Reads the flag anew for each push, so a change of the flag applies from the next push on. The
 * event is counted before the reset is emitted.
 */
const pushNotificationResponseEpic: AppEpic = (action$, _, { analytics, featureFlags }) =>
  action$.pipe(
    actionFilter(pushNotificationReceivedAction),
    filter(() => featureFlags.getFlags().enable_in_app_notifications_v1_5 === true),
    map(({ payload }) => payload.content.data),
    filter(isAboutNotification),
    tap((data) => {
      const { in_app_notification_type: notificationType } = data;
      // Leaves only the tap: a push without a type isn't counted, but it still reloads the
      // notifications.
      if (typeof notificationType !== 'string') return;
      // The ids of a push can be strings, so '42' becomes 42 here.
      analytics.events.inAppNotificationPushReceived({
        providerId: Number(data.provider_id),
        notificationId: Number(data.in_app_notification_id),
        notificationType,
      });
    }),
    map(() => resetInAppNotificationPagesAction()),
  );

/** Reloads the notifications, because a browser gets no push notifications, and a device may have missed some. */
const refreshOnReturnFromBkgEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(appStateChangedAction),
    filter(({ payload }) => payload === 'active'),
    map(() => resetInAppNotificationPagesAction()),
  );

/**
 * The epics run side by side and work together only through actions and the state. A reset from
 * one of them stops the page that another is fetching, and the summary request that follows a mark
 * as read is picked up by fetchHasUnreadNotificationsEpic.
 */
export const inAppNotificationsEpics = combineEpics(
  fetchNotificationsPageEpic,
  retryFirstPageEpic,
  fetchHasUnreadNotificationsEpic,
  markNotificationAsReadEpic,
  dismissNotificationViewsOnOrderAlertEpic,
  pushNotificationResponseEpic,
  refreshOnReturnFromBkgEpic,
);
