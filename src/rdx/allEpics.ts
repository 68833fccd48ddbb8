import { filter, switchMap, take } from 'rxjs';
import type { AppEpic } from './AppEpic';
import { accountRecoveryEpics } from './accountRecovery/effects';
import { selectHasRecoveryBegun } from './accountRecovery/slice';
import { airAlertEpics } from './airAlert/effects';
import type { RootState } from './allReducers';
import { analyticsEpics, orderAnalyticsEpics } from './analytics/effects';
import { appEpic } from './app/effects';
import { appLogEpic } from './appLog/effects';
import { cashEpics } from './cash/effects';
import { appErrorManagerEpic } from './errorManager/effects';
import { inAppNotificationsEpics } from './inAppNotifications/effects';
import { localesEpic } from './locales/effects';
import { menuManagementEpics } from './menuManagement/effects';
import { navigationEpics } from './navigation/effects';
import { networkEpic } from './network/effects';
import { inAppNotificationsSettingsEpics } from './notificationSettings/effects';
import { orderEpics } from './order/effects';
import { ringEpics } from './order/effects/ringEpics';
import { orderHistoryEpic } from './orderHistory/effects';
import { orientationEpics } from './orientation/effects';
import { platformStatusEpics } from './platformStatus/effects';
import { printerEpics } from './printer/effects';
import { providerEpics } from './provider/effects';
import { pushNotificationEpics } from './pushNotifications/effects';
import { sessionEpic } from './session/effects';
import { selectIsUserLoggedIn } from './session/selectors';
import { snackBarEpic } from './snackBar/effects';
import { supportEpics } from './support/effects';
import { systemEpics } from './system/effects';
import { tasksEpic } from './tasks/effects';
import { tracingEpics } from './tracing/effects';
import { transientSettingsEpic } from './transientSettings/effects';
import { triggerEpics } from './trigger/effects';
import { webappGatewayEpics } from './webappGateway/effects';

/**
 * Sets up an epic only when the state needs it, so that the sign-in screen shows sooner. The epic still receives the
 * action that has changed the state, or the saved state at the start.
 */
const once =
  (isNeeded: (state: RootState) => boolean) =>
  (getEpic: () => AppEpic): AppEpic =>
  (action$, state$, services) =>
    state$.pipe(
      filter(isNeeded),
      take(1),
      switchMap(() => getEpic()(action$, state$, services)),
    );

const onceSignedIn = once(selectIsUserLoggedIn);
const onceRecovering = once(selectHasRecoveryBegun);

/**
 * All epics of the app. They receive each action in this order, after all reducers. Those that are set up later
 * come last.
 */
export const allEpics: AppEpic[] = [
  appEpic,
  onceSignedIn(() => providerEpics),
  onceSignedIn(() => menuManagementEpics),
  appLogEpic,
  appErrorManagerEpic,
  networkEpic,
  systemEpics,
  localesEpic,
  onceSignedIn(() => orderHistoryEpic),
  sessionEpic,
  transientSettingsEpic,
  platformStatusEpics,
  printerEpics,
  onceSignedIn(() => orderEpics),
  // Separate from `orderEpics`, because `ringEpics` imports the library that finds the sounds. The browser loads every
  // importer of that library together with the sign-in screen.
  onceSignedIn(() => ringEpics),
  pushNotificationEpics,
  navigationEpics,
  tasksEpic,
  onceSignedIn(() => cashEpics),
  onceSignedIn(() => webappGatewayEpics),
  orientationEpics,
  onceRecovering(() => accountRecoveryEpics),
  onceSignedIn(() => triggerEpics),
  tracingEpics,
  analyticsEpics,
  onceSignedIn(() => orderAnalyticsEpics),
  onceSignedIn(() => supportEpics),
  snackBarEpic,
  onceSignedIn(() => inAppNotificationsEpics),
  onceSignedIn(() => inAppNotificationsSettingsEpics),
  onceSignedIn(() => airAlertEpics),
];
