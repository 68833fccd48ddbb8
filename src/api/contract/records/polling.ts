import {
  ClientOrderState,
  CourierOrderState,
  ProviderActivityStatusForPolling,
  ProviderOrderState,
} from '../enums/DeliveryProviderAppService';
import { bool, enumOf, type Infer, int, list, map, optional, orNull, record } from '../schema';

const singlePollingOrderFields = {
  order_id: int,
  provider_state: enumOf(ProviderOrderState),
  order_state: enumOf(ClientOrderState),
  /** Grows with every change of the order, but not with passing time. */
  version: int,
  courier: orNull(record({ state: enumOf(CourierOrderState), estimated_time_to_provider_in_seconds: int })),
  order_preparation_eta: optional(
    record({
      eta_computed_at_state: enumOf(ProviderOrderState),
      /** Negative when late. */
      remaining_preparation_duration_seconds: int,
      total_preparation_duration_seconds: int,
    }),
  ),
  order_preparation_eta_behaviour: record({ do_hide_order: bool }),
};

const singlePollingOrder = record(singlePollingOrderFields);
export type SinglePollingOrder = Infer<typeof singlePollingOrder>;

const pollingOrder = record({ ...singlePollingOrderFields, provider_id: int });
export type PollingOrder = Infer<typeof pollingOrder>;

const stampFields = {
  /** The platform's clock, Unix seconds. */
  current_server_timestamp: int,
  /** A later stamp than the first one seen makes clients restart themselves. */
  critical_settings_change_timestamp: int,
};

export const singlePollingResponse = record({
  orders: list(singlePollingOrder),
  provider_status_for_polling: enumOf(ProviderActivityStatusForPolling),
  scheduled_status_to_active_timestamp: orNull(int),
  active_triggered_action_ids: list(int),
  ...stampFields,
});
export type SinglePollingResponse = Infer<typeof singlePollingResponse>;

/** The answer to a group account; its maps have an entry for every provider asked. */
export const pollingResponse = record({
  orders: list(pollingOrder),
  provider_activity_statuses_for_polling: map(enumOf(ProviderActivityStatusForPolling)),
  scheduled_status_to_active_timestamps: map(orNull(int)),
  provider_active_triggered_action_ids: map(list(int)),
  ...stampFields,
});
export type PollingResponse = Infer<typeof pollingResponse>;

const ordersOfProvider = record({ provider_id: int, order_ids: list(int) });
export const ordersPerProvider = list(ordersOfProvider);
export type OrdersPerProvider = Infer<typeof ordersPerProvider>;
