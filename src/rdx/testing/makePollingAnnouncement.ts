/*
 * Builds a complete polling response for tests, in which the listed ids and the current map are
 * derived from the same orders.
 */
import type { PollingOrder } from '@/api/contract/records/polling';
import type { AnnouncePollingResponse } from '@/rdx/order/types';

/** A polling response that lists these orders and has only the given changes. */
export const makePollingAnnouncement = (
  changes: Partial<AnnouncePollingResponse> = {},
  orders: PollingOrder[] = [],
): AnnouncePollingResponse => {
  const ids = orders.map(({ order_id }) => order_id);
  // The changes are spread last and replace whole fields without recalculating others: a test that
  // passes `listedOrderIds` must also pass a matching `current`. Giving any order already sets
  // `hasETAChanges`, while the new and changed flags stay false.
  return {
    providerAvailabilityStates: {},
    criticalSettingsChangeTimestamp: null,
    hasETAChanges: ids.length > 0,
    hasChangedOrders: false,
    hasNewOrders: false,
    changedOrderIds: { newIds: [], updatedIds: [], deliveredIds: [], allIds: [] },
    listedOrderIds: ids,
    previous: { ids: [], map: {} },
    current: { ids, map: Object.fromEntries(orders.map((order) => [order.order_id, order])) },
    scheduledStatusToActiveTimestampMap: {},
    currentServerTimestamp: 1_700_000_000,
    triggers: {},
    timing: {
      localTimeBeforeRequestEpochSeconds: 1_700_000_000,
      serverTimeFromResponseEpochSeconds: 1_700_000_000,
      requestDurationSeconds: 0,
    },
    ...changes,
  };
};
