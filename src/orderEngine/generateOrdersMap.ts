import type { AppApiClient } from '@/api/AppApiClient';
import type { ApiOrderDetails, CookingDurations } from '@/api/contract/records/order';
import { logger } from '@/foundation/logger';
import type { MappedOrderInfo, OrderId, OrderNumber, PollingOrdersMap } from '@/rdx/order/types';
import { mapOrder } from './mapOrder';
import type { OrderInfoMappingConfig } from './OrderInfoMapping';

/** All orders of one answer wait for these calls, and a new order has to ring within seconds. */
const LIMIT_IN_MS = 5000;

/**
 * The cooking times that staff may choose from, for each order that waits to be accepted. They are asked for one after
 * another. An order whose times could not be had in time goes without.
 */
const fetchCookingDurations = async (orders: readonly ApiOrderDetails[], apiClient: AppApiClient) => {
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

export interface MappedOrders {
  /** Without the app's own marks. */
  ordersMap: Record<OrderId, MappedOrderInfo>;
  /** What could not be mapped. */
  failures: { orderId: OrderNumber; error: unknown }[];
  /** The numbers of orders that were mapped without the cooking times to choose from. */
  orderIdsWithoutDurations: number[];
}

const makeConfigReader = (getConfig: (providerId: number) => OrderInfoMappingConfig) => {
  const configs = new Map<number, OrderInfoMappingConfig>();
  return (providerId: number) => {
    const config = configs.get(providerId) ?? getConfig(providerId);
    configs.set(providerId, config);
    return config;
  };
};

/**
 * Turns the platform's records into those that the app keeps. The settings are read at the end, when all else is there,
 * so that the marks among them are those of the moment.
 */
export const generateOrdersMap = async (
  records: readonly ApiOrderDetails[],
  getConfig: (providerId: number) => OrderInfoMappingConfig,
  apiClient: AppApiClient,
  pollingOrdersMap: PollingOrdersMap,
): Promise<MappedOrders> => {
  const orders = records.filter((order) => order.provider_state_for_app !== 'dispatch_first_init');
  const durations = await fetchCookingDurations(orders, apiClient);
  const readConfig = makeConfigReader(getConfig);
  const result: MappedOrders = { ordersMap: {}, failures: [], orderIdsWithoutDurations: [] };
  for (const order of orders) {
    const { order_id: orderId, provider_id } = order;
    try {
      const version = pollingOrdersMap[orderId]?.version ?? null;
      const mapped = mapOrder(order, readConfig(provider_id), durations.get(order), version);
      result.ordersMap[mapped.full_order_id] = mapped;
      if (durations.has(order) && !durations.get(order)) result.orderIdsWithoutDurations.push(orderId);
    } catch (error) {
      result.failures.push({ orderId, error });
    }
  }
  return result;
};
