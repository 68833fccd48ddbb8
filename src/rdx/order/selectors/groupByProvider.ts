import type { OrdersPerProvider } from '@/api/contract/records/polling';

/** The order numbers of each provider; providers and orders in the order of their first appearance. */
export const groupByProvider = (orders: Iterable<{ provider_id: number; order_id: number }>): OrdersPerProvider => {
  const groups = new Map<number, number[]>();
  for (const { provider_id, order_id } of orders) {
    const order_ids = groups.get(provider_id);
    if (order_ids) order_ids.push(order_id);
    else groups.set(provider_id, [order_id]);
  }
  return Array.from(groups, ([provider_id, order_ids]) => ({ provider_id, order_ids }));
};
