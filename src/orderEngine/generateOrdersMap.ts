import type { AppApiClient } from '@/api/AppApiClient';
import type { ApiOrderDetails } from '@/api/contract/records/order';
import type { MappedOrderInfo, OrderId, OrderNumber, PollingOrdersMap } from '@/rdx/order/types';
import { fetchCookingDurations } from './fetchCookingDurations';
import { mapOrder } from './mapOrder';
import type { OrderInfoMappingConfig } from './OrderInfoMapping';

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
