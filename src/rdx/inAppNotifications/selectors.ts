import type { RootState } from '@/rdx/allReducers';

export const selectHasUnreadNotifications = ({ inAppNotifications }: RootState) =>
  inAppNotifications.hasUnreadNotifications;

export const selectHasEmptyState = ({ inAppNotifications }: RootState) =>
  inAppNotifications.nextPageNetworkRequestState === 'unset';

export const selectIsLoadingNotificationsPage = ({ inAppNotifications }: RootState) =>
  inAppNotifications.nextPageNetworkRequestState === 'waiting';

export const selectHasNoNotifications = ({ inAppNotifications }: RootState) =>
  inAppNotifications.totalNotificationCount === 0;

export const selectHasMorePages = ({ inAppNotifications }: RootState) => {
  const { loadedNotificationCount, totalNotificationCount } = inAppNotifications;
  if (loadedNotificationCount === null || totalNotificationCount === null) return false;
  return loadedNotificationCount < totalNotificationCount;
};

export const selectLastLoadedPageIndex = ({ inAppNotifications }: RootState) => inAppNotifications.lastPageIndex;

export const selectNotificationsSectionListData = ({ inAppNotifications }: RootState) =>
  inAppNotifications.pagesAsSections;

export const selectInAppNotificationById = ({ inAppNotifications }: RootState, id: number) =>
  inAppNotifications.notificationsById[id] ?? null;

export const selectActiveInAppNotification = (state: RootState) => {
  const id = state.inAppNotifications.notificationIdSelectedForDialog;
  return id === null ? null : selectInAppNotificationById(state, id);
};

export const selectShouldShowNotificationDialog = (state: RootState) => selectActiveInAppNotification(state) !== null;

/** What is not known needs no mark. */
export const selectIsNotificationRead = (state: RootState, id: number) =>
  selectInAppNotificationById(state, id)?.is_read ?? true;
