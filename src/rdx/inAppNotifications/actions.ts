/*
 * Defines the actions for the list of notifications, for its unread mark and for the dialog that
 * shows one of them.
 */
import { createAction } from '@reduxjs/toolkit';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { InAppNotification } from './types';

interface NotificationsPage {
  /**
   * Counts from 1, so the first page has index 1 and offset 0.
   */
  pageIndex: number;
  notificationsInPage: InAppNotification[];
  /**
   * Covers all pages, not just this one, so it shows whether more are left.
   */
  totalCount: number;
  hasUnreadNotifications: boolean;
}

/**
 * A failure carries no reason, only the fact that the page didn't arrive.
 */
export const fetchNextInAppNotificationsPageAsyncAction = createAsyncAction<
  { nextPageIndex: number },
  NotificationsPage,
  void
>('@inAppNotifications/FETCH_NEXT_IN_APP_NOTIFICATIONS_PAGE');

export const fetchHasUnreadInAppNotificationsAsyncAction = createAsyncAction<
  void,
  { hasUnreadNotifications: boolean },
  void
>('@inAppNotifications/FETCH_HAS_UNREAD_NOTIFICATIONS');

/**
 * Needs the provider as well, because the platform's call takes both ids.
 */
export const markInAppNotificationAsReadAction = createAction<{ notificationId: number; providerId: number }>(
  '@inAppNotifications/MARK_IN_APP_NOTIFICATION_AS_READ',
);
export const activateInAppNotificationDialogAction = createAction<{ notificationId: number }>(
  '@inAppNotifications/ACTIVATE_IN_APP_NOTIFICATION_DIALOG',
);
export const dismissInAppNotificationDialogAction = createAction(
  '@inAppNotifications/DISMISS_IN_APP_NOTIFICATION_DIALOG',
);
/** The list asks for the first page again as soon as it sees this. */
export const resetInAppNotificationPagesAction = createAction('@inAppNotifications/RESET_IN_APP_NOTIFICATIONS_PAGES');
