import { createReducer } from '@reduxjs/toolkit';
import { openRightDrawerAction } from '@/rdx/navigation/actions';
import { cleanupStoreAction } from '@/rdx/system/actions';
import {
  activateInAppNotificationDialogAction,
  dismissInAppNotificationDialogAction,
  fetchHasUnreadInAppNotificationsAsyncAction,
  fetchNextInAppNotificationsPageAsyncAction,
  markInAppNotificationAsReadAction,
  resetInAppNotificationPagesAction,
} from './actions';
import type { InAppNotification, InAppNotificationSection, InAppNotificationsSliceState } from './types';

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
      // An empty page is the last one, whatever was counted: the list would ask for the next one without end.
      state.totalNotificationCount = notificationsInPage.length > 0 ? totalCount : loadedCount;
      // One that arrives between two pages moves the others down, so that the second begins with the last of the first.
      const shown = new Set(state.pagesAsSections.flatMap(({ data }) => data));
      state.pagesAsSections.push(makeSection(notificationsInPage.filter(({ id }) => !shown.has(id))));
      for (const notification of notificationsInPage) state.notificationsById[notification.id] = notification;
    })
    .addCase(fetchNextInAppNotificationsPageAsyncAction.failure, (state) => {
      state.nextPageNetworkRequestState = 'failure';
    })
    // Whoever opens the drawer finds no blank page because of an hour-old failure: the list asks again.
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
