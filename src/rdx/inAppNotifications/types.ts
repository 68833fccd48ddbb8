import type { ApiNotification } from '@/api/contract/records/notifications';
import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';

export type InAppNotification = ApiNotification;

/** What one row of the list shows. */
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

export interface InAppNotificationsSliceState {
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
