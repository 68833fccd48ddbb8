import type { AppApiClient } from '@/api/AppApiClient';
import type { ApiOrderDetails, CookingDurations } from '@/api/contract/records/order';
import { logger } from '@/foundation/logger';

/** All orders of one answer wait for these calls, and a new order has to ring within seconds. */
const LIMIT_IN_MS = 5000;

/**
 * The cooking times that staff may choose from, for each order that waits to be accepted. They are asked for one after
 * another. An order whose times could not be had in time goes without.
 */
export const fetchCookingDurations = async (orders: readonly ApiOrderDetails[], apiClient: AppApiClient) => {
  const end = performance.now() + LIMIT_IN_MS;
  const durations = new Map<ApiOrderDetails, CookingDurations | undefined>();
  for (const order of orders) {
    if (order.provider_state_for_app !== 'waiting_confirmation') continue;
    const timeout = end - performance.now();
    durations.set(order, timeout > 0 ? await fetchDurationsOf(order, apiClient, timeout) : undefined);
  }
  return durations;
};

const fetchDurationsOf = async (
  { order_id, provider_id }: ApiOrderDetails,
  { deliveryProviderClient }: AppApiClient,
  timeout: number,
) => {
  try {
    return await deliveryProviderClient.deliveryProviderApp.getAllowedCookingDurations2(
      { order_id, provider_id, can_provider_decrease_cooking_duration: true },
      { timeout },
    );
  } catch (error) {
    logger.error('Failed to fetch the cooking durations of an order.', error, 'xhrRes');
    return undefined;
  }
};
