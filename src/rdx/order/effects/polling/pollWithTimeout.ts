import { map, type Observable } from 'rxjs';
import type { AppApiClient } from '@/api/AppApiClient';
import type { OrdersPerProvider, PollingResponse, SinglePollingResponse } from '@/api/contract/records/polling';
import { makeObservableApiFn } from './makeObservableApiFn';

export interface PollAnswer {
  response: PollingResponse;
  /** Milliseconds of the device clock, as is the next one. */
  duration: number;
  startTimeEpochMillis: number;
}

/** Gives the answer to a single provider the form of a group's. A status that is not told leaves the last one standing. */
const reshape = (providerId: number, answer: SinglePollingResponse): PollingResponse => {
  const status = answer.provider_status_for_polling;
  return {
    orders: answer.orders.map((order) => ({ ...order, provider_id: providerId })),
    critical_settings_change_timestamp: answer.critical_settings_change_timestamp,
    current_server_timestamp: answer.current_server_timestamp,
    provider_activity_statuses_for_polling: status ? { [providerId]: status } : {},
    scheduled_status_to_active_timestamps: { [providerId]: answer.scheduled_status_to_active_timestamp },
    provider_active_triggered_action_ids: { [providerId]: answer.active_triggered_action_ids },
  };
};

/** A group account has an operation of its own. */
const ask = (
  ordersPerProvider: OrdersPerProvider,
  timeout: number,
  { deliveryProviderClient }: AppApiClient,
): Observable<PollingResponse> => {
  const { deliveryProviderApp, deliveryPolling } = deliveryProviderClient;
  const [only, ...others] = ordersPerProvider;
  if (!only || others.length > 0) {
    const poll = makeObservableApiFn(deliveryProviderApp.pollForProviders);
    return poll({ requests_per_provider: ordersPerProvider }, { timeout });
  }
  const poll = makeObservableApiFn(deliveryPolling.polling);
  return poll({ order_ids: only.order_ids }, { timeout }).pipe(map((answer) => reshape(only.provider_id, answer)));
};

/** Asks once. The request layer gives up after `timeout` milliseconds. */
export const pollWithTimeout = (
  ordersPerProvider: OrdersPerProvider,
  timeout: number,
  apiClient: AppApiClient,
): Observable<PollAnswer> => {
  const startTimeEpochMillis = Date.now();
  return ask(ordersPerProvider, timeout, apiClient).pipe(
    map((response) => ({ response, duration: Date.now() - startTimeEpochMillis, startTimeEpochMillis })),
  );
};
