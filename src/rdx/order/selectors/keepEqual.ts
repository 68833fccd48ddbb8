import type { OrdersPerProvider } from '@/api/contract/records/polling';

// Every poll renews the map of polled orders. A list made from it stays the same object for as long as its content
// does, so that nothing is drawn or computed anew.

const hasSameItems = (one: readonly unknown[], other: readonly unknown[]) =>
  one.length === other.length && one.every((item, index) => Object.is(item, other[index]));

const hasSameGroups = (one: OrdersPerProvider, other: OrdersPerProvider | undefined) =>
  one.length === other?.length &&
  one.every(({ provider_id, order_ids }, index) => {
    const group = other[index];
    return provider_id === group?.provider_id && hasSameItems(order_ids, group.order_ids);
  });

export const keepEqualLists = { memoizeOptions: { resultEqualityCheck: hasSameItems } };
export const keepEqualGroups = { memoizeOptions: { resultEqualityCheck: hasSameGroups } };
