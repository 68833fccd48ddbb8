/*
 * Builds the responses to polling, for a single provider or for a group. Both handlers call
 * `bringDemoOrder` before they read the providers, so that whatever it changes there is part of
 * the same response. Orders, availability and open actions are computed for the same `call.now`,
 * which clients also receive as the server's time.
 */
import { bringDemoOrder } from '../content/demoOrders';
import { availabilityAt } from '../rules/availability';
import { toPollingOrder } from '../rules/orderRecords';
import { openActionIds } from '../rules/triggeredActions';
import type { Provider } from '../state/Provider';
import type { Call } from './Call';
import type { AppHandlers, Handlers } from './Handlers';

/** Constant, because clients restart when it changes. */
const CRITICAL_SETTINGS_CHANGED = 1_690_000_000;

const ordersOf = (provider: Provider, call: Call) =>
  [...provider.orders.values()].map((order) => toPollingOrder(order, call.now));

/**
 * Keyed by provider id, so a provider that occurs twice still gets one entry.
 */
const byProvider = <T>(providers: Provider[], read: (provider: Provider) => T): Record<number, T> =>
  Object.fromEntries(providers.map((provider) => [provider.id, read(provider)]));

const stamps = (call: Call) => ({
  current_server_timestamp: call.now,
  critical_settings_change_timestamp: CRITICAL_SETTINGS_CHANGED,
});

const byId = (one: { order_id: number }, other: { order_id: number }) => one.order_id - other.order_id;

export const deliveryPolling: Handlers['deliveryPolling'] = {
  polling: (_request, call) => {
    bringDemoOrder(call.platform, call.account);
    // The account's id doubles as the provider id here; the group poll takes the ids from its
    // request instead.
    const provider = call.provider(call.account.id);
    const { status, until } = availabilityAt(provider, call.now);
    return {
      orders: ordersOf(provider, call),
      provider_status_for_polling: status,
      scheduled_status_to_active_timestamp: until,
      active_triggered_action_ids: openActionIds(provider, call.now),
      ...stamps(call),
    };
  },
};

export const groupPolling = {
  // Orders of several providers share one list, hence the added `provider_id`. Sorting by id
  // interleaves them: 12 and 15 of one provider and 13 of another become 12, 13, 15.
  pollForProviders: ({ requests_per_provider }, call) => {
    bringDemoOrder(call.platform, call.account);
    const providers = call.providers(requests_per_provider.map(({ provider_id }) => provider_id));
    return {
      orders: providers
        .flatMap((provider) => ordersOf(provider, call).map((order) => ({ ...order, provider_id: provider.id })))
        .sort(byId),
      provider_activity_statuses_for_polling: byProvider(providers, (one) => availabilityAt(one, call.now).status),
      scheduled_status_to_active_timestamps: byProvider(providers, (one) => availabilityAt(one, call.now).until),
      provider_active_triggered_action_ids: byProvider(providers, (one) => openActionIds(one, call.now)),
      ...stamps(call),
    };
  },
} satisfies AppHandlers;
