import type { OrdersPerProvider } from '@/api/contract/records/polling';
import { isHttpClientRequestError } from '@/api/http/errors';
import type { MappedOrders } from '@/orderEngine/generateOrdersMap';

/** So many orders are asked for side by side. When all of the first ones are refused, it is not for one of them. */
const SIDE_BY_SIDE = 5;

type Fetch = (ordersPerProvider: OrdersPerProvider) => Promise<MappedOrders>;

/** The newest first: they are the ones that nobody has seen. */
const listEach = (ordersPerProvider: OrdersPerProvider) =>
  ordersPerProvider
    .flatMap(({ provider_id, order_ids }) => order_ids.map((orderId) => ({ provider_id, orderId })))
    .sort((one, other) => other.orderId - one.orderId);

const fetchEach = async (orders: ReturnType<typeof listEach>, fetch: Fetch): Promise<MappedOrders[]> =>
  Promise.all(
    orders.map(async ({ provider_id, orderId }) => {
      try {
        return await fetch([{ provider_id, order_ids: [orderId] }]);
      } catch (error) {
        return { ordersMap: {}, failures: [{ orderId, error }], orderIdsWithoutDurations: [] };
      }
    }),
  );

/**
 * Asks for all orders at once. One that the platform cannot write down must not hide the others: after a refusal each is
 * asked for alone, and what is refused then counts among the failures.
 */
export const fetchOwedOrders = async (ordersPerProvider: OrdersPerProvider, fetch: Fetch): Promise<MappedOrders> => {
  try {
    return await fetch(ordersPerProvider);
  } catch (error) {
    const orders = listEach(ordersPerProvider);
    if (isHttpClientRequestError(error) || orders.length === 1) throw error;
    const parts: MappedOrders[] = [];
    for (let start = 0; start < orders.length; start += SIDE_BY_SIDE) {
      parts.push(...(await fetchEach(orders.slice(start, start + SIDE_BY_SIDE), fetch)));
      if (parts.every(({ failures }) => failures.length > 0)) throw error;
    }
    return {
      ordersMap: Object.assign({}, ...parts.map(({ ordersMap }) => ordersMap)),
      failures: parts.flatMap(({ failures }) => failures),
      orderIdsWithoutDurations: parts.flatMap(({ orderIdsWithoutDurations }) => orderIdsWithoutDurations),
    };
  }
};
