import type { Action } from '@reduxjs/toolkit';
import {
  fetchNextInAppNotificationsPageAsyncAction,
  selectNotificationsSectionListData,
} from '@/rdx/inAppNotifications/slice';
import type { App } from '../app/App';
import type { Findings } from './Findings';
import type { Watch } from './Watch';

/** Checks that the list of notifications shows each of them once. */
export class NotificationWatch implements Watch {
  constructor(private readonly findings: Findings) {}

  onAction(action: Action, app: App) {
    if (!fetchNextInAppNotificationsPageAsyncAction.success.match(action)) return;
    const shown = selectNotificationsSectionListData(app.getState()).flatMap(({ data }) => data);
    this.findings.cases.notification += action.payload.notificationsInPage.length;
    const doubles = shown.length - new Set(shown).size;
    if (doubles > 0) this.findings.add('notification', `${doubles} are listed twice`);
  }
}
