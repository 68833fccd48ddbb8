/*
 * Loads pages of notifications, then opens, marks and closes each unread one in turn. The pages
 * collect in the store, which is reset before loading and again at the end, so the reading loop
 * has to come between the two.
 */
import {
  activateInAppNotificationDialogAction,
  dismissInAppNotificationDialogAction,
  fetchNextInAppNotificationsPageAsyncAction,
  markInAppNotificationAsReadAction,
  resetInAppNotificationPagesAction,
  selectHasMorePages,
  selectHasUnreadNotifications,
  selectInAppNotificationById,
  selectIsLoadingNotificationsPage,
  selectLastLoadedPageIndex,
} from '../../../../src/rdx/inAppNotifications/slice';
import type { Errand } from '../Errands';

/** Somebody taps the bell, and reads what is new. */
export const readNotifications: Errand = async ({ app, dice, tap, pass, until }) => {
  app.events.inAppNotificationBellTapped({ hasUnreadNotifications: selectHasUnreadNotifications(app.getState()) });
  // The platform tells of new ones by a push, which no browser gets. After it the list begins anew.
  app.dispatch(resetInAppNotificationPagesAction());
  // The first page is requested in any case. While there are more, each further one follows with a
  // chance of three in four.
  do {
    const nextPageIndex = selectLastLoadedPageIndex(app.getState()) + 1;
    tap(fetchNextInAppNotificationsPageAsyncAction.request({ nextPageIndex }));
    await until((state) => !selectIsLoadingNotificationsPage(state));
  } while (selectHasMorePages(app.getState()) && !dice.isOneIn(4));
  // The ids are collected once, before the first dialog opens, so later arrivals are left out.
  // Object keys are strings, hence the conversion.
  for (const notificationId of Object.keys(app.getState().inAppNotifications.notificationsById).map(Number)) {
    // Reading takes time, so an entry may be gone or read by its turn.
    const notification = selectInAppNotificationById(app.getState(), notificationId);
    if (!notification || notification.is_read) continue;
    app.events.inAppNotificationRowTapped({ notificationId });
    tap(activateInAppNotificationDialogAction({ notificationId }));
    app.dispatch(markInAppNotificationAsReadAction({ notificationId, providerId: notification.provider_id }));
    await pass(dice.between(3, 20));
    tap(dismissInAppNotificationDialogAction());
  }
  app.dispatch(resetInAppNotificationPagesAction());
};
