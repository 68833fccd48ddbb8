import type { OrdersPerProvider } from '@/api/contract/records/polling';
import { groupByProvider } from '@/rdx/order/selectors/groupByProvider';
import type { AnnouncePollingResponse } from '@/rdx/order/types';

/** Whom to ask for the orders with these numbers; without any, for all that the answer changed. */
export const generateGetOrdersRequestFromPollingResponse = (
  { current, changedOrderIds }: AnnouncePollingResponse,
  orderIds: readonly number[] = changedOrderIds.allIds,
): OrdersPerProvider => groupByProvider(orderIds.flatMap((id) => current.map[id] ?? []));
