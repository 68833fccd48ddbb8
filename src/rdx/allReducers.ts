import { accountRecoveryReducer } from './accountRecovery/reducer';
import { airAlertReducer } from './airAlert/reducer';
import { analyticsReducer } from './analytics/reducer';
import { appReducer } from './app/reducer';
import { appVersionReducer } from './appVersion/reducer';
import { cashReducer } from './cash/reducer';
import { flagsReducer } from './flags/reducer';
import { inAppNotificationsReducer } from './inAppNotifications/reducer';
import { localesReducer } from './locales/reducer';
import { menuManagementReducer } from './menuManagement/reducer';
import { navigationReducer } from './navigation/reducer';
import { networkReducer } from './network/reducer';
import { notificationSettingsReducer } from './notificationSettings/reducer';
import { orderReducer } from './order/reducer';
import { orderHistoryReducer } from './orderHistory/reducer';
import { orientationReducer } from './orientation/reducer';
import { platformStatusReducer } from './platformStatus/reducer';
import { printerReducer } from './printer/reducer';
import { providerReducer } from './provider/reducer';
import { pushNotificationsReducer } from './pushNotifications/reducer';
import { sessionReducer } from './session/reducer';
import { settingsReducer } from './settings/slice';
import { snackBarReducer } from './snackBar/reducer';
import { startedOrdersReducer } from './startedOrders/reducer';
import { supportReducer } from './support/reducer';
import { systemReducer } from './system/reducer';
import { tasksReducer } from './tasks/reducer';
import { tracingReducer } from './tracing/reducer';
import { transientSessionStateReducer } from './transientSession/reducer';
import { transientSettingsReducer } from './transientSettings/reducer';
import { triggerReducer } from './trigger/reducer';
import { webappGatewayReducer } from './webappGateway/reducer';

/** The slices of the store. */
export const allReducers = {
  accountRecovery: accountRecoveryReducer,
  analytics: analyticsReducer,
  app: appReducer,
  appVersion: appVersionReducer,
  cash: cashReducer,
  flags: flagsReducer,
  locales: localesReducer,
  menuManagement: menuManagementReducer,
  network: networkReducer,
  pushNotifications: pushNotificationsReducer,
  order: orderReducer,
  orderHistory: orderHistoryReducer,
  orientation: orientationReducer,
  platformStatus: platformStatusReducer,
  printer: printerReducer,
  provider: providerReducer,
  session: sessionReducer,
  transientSettings: transientSettingsReducer,
  settings: settingsReducer,
  startedOrders: startedOrdersReducer,
  support: supportReducer,
  system: systemReducer,
  tasks: tasksReducer,
  tracing: tracingReducer,
  transientSession: transientSessionStateReducer,
  trigger: triggerReducer,
  webappGateway: webappGatewayReducer,
  snackBar: snackBarReducer,
  inAppNotifications: inAppNotificationsReducer,
  notificationSettings: notificationSettingsReducer,
  navigation: navigationReducer,
  airAlert: airAlertReducer,
};

export type RootState = { [Slice in keyof typeof allReducers]: ReturnType<(typeof allReducers)[Slice]> };
