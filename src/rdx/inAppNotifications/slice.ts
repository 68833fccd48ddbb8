import { createAction, createReducer } from '@reduxjs/toolkit';
import type { ApiNotification } from '@/api/contract/records/notifications';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';
import type { RootState } from '@/rdx/allReducers';
import { openRightDrawerAction } from '@/rdx/navigation/slice';
import { cleanupStoreAction } from '@/rdx/system/slice';

export type InAppNotification = ApiNotification;

/** The content of a row in the list. */
export interface InAppNotificationListItem {
  id: number;
  title: string;
  description: string;
  timestampEpochSeconds: number;
}

/** One loaded page. */
export interface InAppNotificationSection {
  data: number[];
  notificationsById: Record<number, InAppNotificationListItem>;
}

interface InAppNotificationsSliceState {
  hasUnreadNotifications: boolean;
  pagesAsSections: InAppNotificationSection[];
  notificationsById: Record<number, InAppNotification>;
  /** Pages count from 1; 0 means that none is loaded. */
  lastPageIndex: number;
  nextPageNetworkRequestState: NetworkRequestState;
  loadedNotificationCount: number | null;
  totalNotificationCount: number | null;
  notificationIdSelectedForDialog: number | null;
}

interface NotificationsPage {
  pageIndex: number;
  notificationsInPage: InAppNotification[];
  totalCount: number;
  hasUnreadNotifications: boolean;
}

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

export const markInAppNotificationAsReadAction = createAction<{ notificationId: number; providerId: number }>(
  '@inAppNotifications/MARK_IN_APP_NOTIFICATION_AS_READ',
);
export const activateInAppNotificationDialogAction = createAction<{ notificationId: number }>(
  '@inAppNotifications/ACTIVATE_IN_APP_NOTIFICATION_DIALOG',
);
export const dismissInAppNotificationDialogAction = createAction(
  '@inAppNotifications/DISMISS_IN_APP_NOTIFICATION_DIALOG',
);
/** The list then requests the first page again. */
export const resetInAppNotificationPagesAction = createAction('@inAppNotifications/RESET_IN_APP_NOTIFICATIONS_PAGES');

const noPages: Omit<InAppNotificationsSliceState, 'hasUnreadNotifications' | 'notificationIdSelectedForDialog'> = {
  pagesAsSections: [],
  notificationsById: {},
  lastPageIndex: 0,
  nextPageNetworkRequestState: 'unset',
  loadedNotificationCount: null,
  totalNotificationCount: null,
};

const initialState: InAppNotificationsSliceState = {
  hasUnreadNotifications: false,
  notificationIdSelectedForDialog: null,
  ...noPages,
};

const makeSection = (notifications: InAppNotification[]): InAppNotificationSection => ({
  data: notifications.map(({ id }) => id),
  notificationsById: Object.fromEntries(
    notifications.map(({ id, title, description, created }) => [
      id,
      { id, title, description, timestampEpochSeconds: created },
    ]),
  ),
});

export const inAppNotificationsReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(fetchNextInAppNotificationsPageAsyncAction.request, (state) => {
      state.nextPageNetworkRequestState = 'waiting';
    })
    .addCase(fetchNextInAppNotificationsPageAsyncAction.success, (state, { payload }) => {
      const { notificationsInPage, pageIndex, totalCount, hasUnreadNotifications } = payload;
      state.nextPageNetworkRequestState = 'success';
      state.lastPageIndex = pageIndex;
      state.hasUnreadNotifications = hasUnreadNotifications;
      const loadedCount = (state.loadedNotificationCount ?? 0) + notificationsInPage.length;
      state.loadedNotificationCount = loadedCount;
      // An empty page is always the last one, whatever the platform has counted. Otherwise the list would request the
      // next page again and again.
      state.totalNotificationCount = notificationsInPage.length > 0 ? totalCount : loadedCount;
      // A new notification moves the others down, so that a page can begin with the last ones of the page before.
      const shown = new Set(state.pagesAsSections.flatMap(({ data }) => data));
      state.pagesAsSections.push(makeSection(notificationsInPage.filter(({ id }) => !shown.has(id))));
      for (const notification of notificationsInPage) state.notificationsById[notification.id] = notification;
    })
    .addCase(fetchNextInAppNotificationsPageAsyncAction.failure, (state) => {
      state.nextPageNetworkRequestState = 'failure';
    })
    // Makes the list retry a failed page when staff open the drawer.
    .addCase(openRightDrawerAction, (state) => {
      if (state.nextPageNetworkRequestState === 'failure') state.nextPageNetworkRequestState = 'unset';
    })
    .addCase(fetchHasUnreadInAppNotificationsAsyncAction.success, (state, { payload }) => {
      state.hasUnreadNotifications = payload.hasUnreadNotifications;
    })
    .addCase(markInAppNotificationAsReadAction, (state, { payload }) => {
      const notification = state.notificationsById[payload.notificationId];
      if (notification) notification.is_read = true;
    })
    .addCase(activateInAppNotificationDialogAction, (state, { payload }) => {
      state.notificationIdSelectedForDialog = payload.notificationId;
    })
    .addCase(dismissInAppNotificationDialogAction, (state) => {
      state.notificationIdSelectedForDialog = null;
    })
    .addCase(resetInAppNotificationPagesAction, (state) => {
      const selectedId = state.notificationIdSelectedForDialog;
      const selected = selectedId === null ? undefined : state.notificationsById[selectedId];
      // An open dialog keeps its content.
      Object.assign(state, noPages, { notificationsById: selected ? { [selected.id]: selected } : {} });
    })
    .addCase(cleanupStoreAction, () => initialState),
);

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

/** Notifications that aren't loaded count as read. */
export const selectIsNotificationRead = (state: RootState, id: number) =>
  selectInAppNotificationById(state, id)?.is_read ?? true;
