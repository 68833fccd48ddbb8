/*
 * Maps each slice name to its reducer and derives the type of the whole state from that map. The
 * key is the name under which selectors find the slice: those for air alerts read `airAlert`, for
 * instance. The slice files import `RootState` from here while this module imports their reducers.
 * That circle is harmless only as long as they use `import type`, which leaves nothing to load at
 * run time.
 */
import { accountRecoveryReducer } from './accountRecovery/slice';
import { airAlertReducer } from './airAlert/slice';
import { analyticsReducer } from './analytics/slice';
import { appReducer } from './app/reducer';
import { appVersionReducer } from './appVersion/slice';
import { cashReducer } from './cash/slice';
import { flagsReducer } from './flags/slice';
import { inAppNotificationsReducer } from './inAppNotifications/slice';
import { localesReducer } from './locales/slice';
import { menuManagementReducer } from './menuManagement/reducer';
import { navigationReducer } from './navigation/slice';
import { networkReducer } from './network/slice';
import { notificationSettingsReducer } from './notificationSettings/slice';
import { orderReducer } from './order/reducer';
import { orderHistoryReducer } from './orderHistory/reducer';
import { orientationReducer } from './orientation/slice';
import { platformStatusReducer } from './platformStatus/slice';
import { printerReducer } from './printer/slice';
import { providerReducer } from './provider/reducer';
import { pushNotificationsReducer } from './pushNotifications/slice';
import { sessionReducer } from './session/reducer';
import { settingsReducer } from './settings/slice';
import { snackBarReducer } from './snackBar/slice';
import { startedOrdersReducer } from './startedOrders/slice';
import { supportReducer } from './support/slice';
import { systemReducer } from './system/slice';
import { tasksReducer } from './tasks/slice';
import { tracingReducer } from './tracing/slice';
import { transientSessionStateReducer } from './transientSession/slice';
import { transientSettingsReducer } from './transientSettings/slice';
import { triggerReducer } from './trigger/slice';
import { webappGatewayReducer } from './webappGateway/slice';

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

/**
 * Each slice gets the type that its reducer returns, so `airAlert` becomes the
 * `AirAlertSliceState` of its slice file. A new entry in the map extends this type without further
 * work, and a renamed key makes the selectors that still read the old name fail to compile. The
 * type of a reducer must not depend on `RootState` itself, or the type would refer to itself in a
 * circle.
 */
export type RootState = { [Slice in keyof typeof allReducers]: ReturnType<(typeof allReducers)[Slice]> };
