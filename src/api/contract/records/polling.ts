import {
  ClientOrderState,
  CourierOrderState,
  ProviderActivityStatusForPolling,
  ProviderOrderState,
} from '../enums/DeliveryProviderAppService';
import {
  bool,
  enumOf,
  type Infer,
  int,
  list,
  map,
  optional,
  orNull,
  record,
  requiredList,
  seconds,
  undefinedIfMissing,
  withFallback,
} from '../schema';

const singlePollingOrderFields = {
  order_id: int,
  /** Undefined for a state that this version doesn't know. The fetched record then decides. */
  provider_state: undefinedIfMissing(enumOf(ProviderOrderState)),
  order_state: undefinedIfMissing(enumOf(ClientOrderState)),
  /** Grows with every change of the order, but not with passing time. */
  version: undefinedIfMissing(int),
  courier: orNull(
    record({
      state: undefinedIfMissing(enumOf(CourierOrderState)),
      estimated_time_to_provider_in_seconds: undefinedIfMissing(seconds),
    }),
  ),
  order_preparation_eta: optional(
    record({
      eta_computed_at_state: enumOf(ProviderOrderState),
      /** Negative when late. */
      remaining_preparation_duration_seconds: undefinedIfMissing(seconds),
      total_preparation_duration_seconds: undefinedIfMissing(seconds),
    }),
  ),
  order_preparation_eta_behaviour: record({ do_hide_order: bool }),
};

const singlePollingOrder = record(singlePollingOrderFields);
export type SinglePollingOrder = Infer<typeof singlePollingOrder>;

const pollingOrder = record({ ...singlePollingOrderFields, /** 0 when unknown. */ provider_id: withFallback(int, 0) });
export type PollingOrder = Infer<typeof pollingOrder>;

const stampFields = {
  /** The platform's clock, Unix seconds. */
  current_server_timestamp: undefinedIfMissing(seconds),
  /** When this is later than the first value that the app received, the app restarts itself. */
  critical_settings_change_timestamp: undefinedIfMissing(seconds),
};

export const singlePollingResponse = record({
  /**
   * A response without this list, or with only invalid orders in it, is rejected. Otherwise all orders would disappear
   * from the screen.
   */
  orders: requiredList(singlePollingOrder),
  provider_status_for_polling: undefinedIfMissing(enumOf(ProviderActivityStatusForPolling)),
  scheduled_status_to_active_timestamp: orNull(seconds),
  active_triggered_action_ids: list(int),
  ...stampFields,
});
export type SinglePollingResponse = Infer<typeof singlePollingResponse>;

/** The response for group accounts. Its maps have an entry for every requested provider. */
export const pollingResponse = record({
  orders: requiredList(pollingOrder),
  provider_activity_statuses_for_polling: map(enumOf(ProviderActivityStatusForPolling)),
  scheduled_status_to_active_timestamps: map(orNull(seconds)),
  provider_active_triggered_action_ids: map(list(int)),
  ...stampFields,
});
export type PollingResponse = Infer<typeof pollingResponse>;

const ordersOfProvider = record({ provider_id: int, order_ids: list(int) });
export const ordersPerProvider = list(ordersOfProvider);
export type OrdersPerProvider = Infer<typeof ordersPerProvider>;
