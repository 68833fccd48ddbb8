/*
 * Describes operations as plain data; a client later turns each entry into a method that sends the
 * request. The module's exports are spread into the table of all endpoints, so an export's name
 * becomes the service's name and each key in it a method's name. Exporting a helper would
 * therefore add a service. Operations without a third argument have the empty record as their
 * reply.
 */
import { canWait, jwt, open, urgent } from '../endpoint';
import { MenuItemAvailabilityStatus } from '../enums/DeliveryMenuService';
import { apiMenu } from '../records/menu';
import { airAlert, platformStatus, supportPage } from '../records/platform';
import { singlePollingResponse } from '../records/polling';
import { remoteTranslations } from '../records/start';
import { analyticsEvents, appLogEntries } from '../records/uploads';
import { bool, enumOf, int, list, oneOf, text } from '../schema';

// The smaller services beside the provider app's own one.

export const deliveryPolling = {
  polling: {
    ...urgent(jwt.post('/deliveryPolling/polling', { order_ids: list(int) }, singlePollingResponse)),
    isSharded: true,
  },
};

/**
 * Stays outside `canWait`, which marks every operation of the service it gets and would limit both
 * of these.
 */
export const deliveryMenu = {
  /** Staff wait for it in a rush, to mark what is sold out. It must not queue behind requests that hang. */
  getMenu: jwt.post('/deliveryMenu/getMenu', { provider_id: int }, apiMenu),
  updateMenuItemAvailability: jwt.post('/deliveryMenu/updateMenuItemAvailability', {
    /** A dish or an option. */
    menu_item_id: int,
    to_status: enumOf(MenuItemAvailabilityStatus),
    should_schedule_in_stock_transition: bool,
    provider_id: int,
  }),
};

/**
 * Takes the same entries as `appLogNoAuth`, but its request carries the access token if there is
 * one.
 */
export const appLog = canWait({ log: jwt.post('/appLog/log', { entries: appLogEntries }) });

export const appLogNoAuth = canWait({ logNoAuth: open.post('/appLogNoAuth/logNoAuth', { entries: appLogEntries }) });

export const event = canWait({
  restaurantAppBulkStore: jwt.post('/restaurantApp/bulkStore', { events: analyticsEvents }),
});

export const eventNoAuth = canWait({
  restaurantAppBulkStoreWithoutAuth: open.post('/restaurantApp/bulkStoreWithoutAuth', { events: analyticsEvents }),
});

export const dpPlatformStatusNoAuth = canWait({
  getPlatformStatus: open.post('/dpPlatformStatusNoAuth/getPlatformStatus', { city_id: int }, platformStatus),
});

/**
 * The acknowledgement names the air alert action by its id, whereas the lookup goes by provider.
 */
export const dpUkraineAirAlert = canWait({
  acknowledgeProviderDeactivation: jwt.post('/dpUkraineAirAlert/acknowledgeProviderDeactivation', {
    air_alert_action_id: int,
  }),
  getRecentAirAlertActionDetailsForProvider: jwt.post(
    '/dpUkraineAirAlert/getRecentAirAlertActionDetailsForProvider',
    { provider_id: int },
    airAlert,
  ),
});

/**
 * `hide_navigation` can only be true, but callers still have to send it.
 */
const supportFields = { provider_id: int, city_id: int, hide_navigation: oneOf(true) };

/**
 * The two order pages add `order_id` to the shared fields; the side menu has no order and sends
 * the shared fields alone.
 */
export const supportWebappGatewayProvider = canWait({
  providerLaunchWebviewActiveOrder: jwt.post(
    '/supportWebappGatewayProvider/providerLaunchWebviewActiveOrder',
    { ...supportFields, order_id: int },
    supportPage,
  ),
  providerLaunchWebviewPastOrder: jwt.post(
    '/supportWebappGatewayProvider/providerLaunchWebviewPastOrder',
    { ...supportFields, order_id: int },
    supportPage,
  ),
  providerLaunchWebviewSidemenu: jwt.post(
    '/supportWebappGatewayProvider/providerLaunchWebviewSidemenu',
    supportFields,
    supportPage,
  ),
});

/**
 * The translation client casts the response instead of passing it through `readReplyData`, so
 * there `remoteTranslations` provides the type but repairs nothing.
 */
export const translationNoAuth = canWait({
  getTranslations: open.post(
    '/translationNoAuth/getTranslations',
    { scope: oneOf('provider'), locale: text },
    remoteTranslations,
  ),
});
