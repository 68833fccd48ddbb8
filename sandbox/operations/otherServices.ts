/*
 * Answers several small services: uploads, translations, the platform's status, air alerts and
 * links to support pages. Uploads are added to stores on `platform`, and the status is read from
 * there. The air-alert and support handlers work on the call's providers and refuse an unknown
 * alert or order with `NOT_EXISTS`. Acknowledging an alert sets a flag that makes the reading
 * handler return nothing from then on.
 */
import type { AppLogEntry } from '../../src/api/contract/records/uploads';
import { Refusal } from '../Refusal';
import { availabilityAt, isTakingOrders } from '../rules/availability';
import type { Call } from './Call';
import type { Handlers } from './Handlers';

const keepLog = ({ entries }: { entries: AppLogEntry[] }, { platform }: Call) => platform.logEntries.add(entries);

export const appLog: Handlers['appLog'] = { log: keepLog };
export const appLogNoAuth: Handlers['appLogNoAuth'] = { logNoAuth: keepLog };

export const event: Handlers['event'] = {
  restaurantAppBulkStore: ({ events }, { platform }) => platform.analyticsEvents.add(events),
};

/**
 * Anchored at both ends, so exactly two event types match.
 */
const ALLOWED_SIGNED_OUT =
  /^delivery_provider_restaurant_app_account_recovery_(dont_know_password|already_have_pin)_tapped$/;

export const eventNoAuth: Handlers['eventNoAuth'] = {
  // Other events are dropped without an error, so the client sees its upload succeed.
  restaurantAppBulkStoreWithoutAuth: ({ events }, { platform }) =>
    platform.analyticsEvents.add(events.filter((one) => 'type' in one && ALLOWED_SIGNED_OUT.test(String(one.type)))),
};

/** Without translations from the platform, clients use their built-in texts. */
export const translationNoAuth: Handlers['translationNoAuth'] = {
  getTranslations: ({ locale }) => ({ locale, translations: {} }),
};

export const dpPlatformStatusNoAuth: Handlers['dpPlatformStatusNoAuth'] = {
  getPlatformStatus: (_request, { platform, now }) => {
    const { incident, recovery } = platform;
    // The end is exclusive: with `until` 5000, the recovery text is sent at 4999 but no longer at
    // 5000.
    const isRecent = recovery !== null && now < recovery.until;
    // A running incident takes precedence over a recovery text.
    return incident ?? { status: 'operational', app: isRecent ? recovery.text : {} };
  },
};

export const dpUkraineAirAlert: Handlers['dpUkraineAirAlert'] = {
  getRecentAirAlertActionDetailsForProvider: ({ provider_id }, call) => {
    const provider = call.provider(provider_id);
    const { airAlert: alert } = provider;
    const isBack = isTakingOrders(availabilityAt(provider, call.now).status);
    // An empty response means there is nothing to show. This includes a provider that takes orders
    // again while its alert is still stored.
    if (!alert || alert.isAcknowledged || isBack) return {};
    const details = { deactivation_action_id: alert.id, order_cancellation_timestamp: alert.cancelsOrdersAt };
    return { air_alert_action_details: details };
  },
  acknowledgeProviderDeactivation: ({ air_alert_action_id }, call) => {
    // The request names no provider, so the alert is searched for among the call's providers.
    const alert = call.providers().find(({ airAlert }) => airAlert?.id === air_alert_action_id)?.airAlert;
    if (!alert) throw new Refusal('NOT_EXISTS');
    alert.isAcknowledged = true;
  },
};

const supportPage = (call: Call, providerId: number, entryPoint: string, orderId?: number) => {
  const { orders, history } = call.provider(providerId);
  // Past orders count as known too, whichever entry point asks. Without an order id there is
  // nothing to check, as for the side menu.
  const isKnown = orderId === undefined || orders.has(orderId) || history.some((past) => past.order_id === orderId);
  if (!isKnown) throw new Refusal('NOT_EXISTS');
  const order = orderId === undefined ? '' : `&order_id=${orderId}`;
  const url = `${call.origin}/supportWebapp/issueSelection?entry_point=${entryPoint}&provider_id=${providerId}${order}`;
  // With an `http:` origin the flag is false, so clients are not told to send their auth header
  // unencrypted.
  return { webapp_launch_params: { url, include_auth_header: url.startsWith('https:') } };
};

export const supportWebappGatewayProvider: Handlers['supportWebappGatewayProvider'] = {
  providerLaunchWebviewSidemenu: ({ provider_id }, call) => supportPage(call, provider_id, 'provider_sidemenu'),
  providerLaunchWebviewActiveOrder: ({ provider_id, order_id }, call) =>
    supportPage(call, provider_id, 'provider_active_order', order_id),
  providerLaunchWebviewPastOrder: ({ provider_id, order_id }, call) =>
    supportPage(call, provider_id, 'provider_past_order', order_id),
};
