import type { PollingOrder } from '@/api/contract/records/polling';
import type { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { getNumberMapKeys } from '@/foundation/collections/maps';
import type { RootState } from '@/rdx/allReducers';
import { selectDismissedOrderIds, selectPollingOrdersMap } from '@/rdx/order/selectors';
import type { AnnouncePollingResponse } from '@/rdx/order/types';
import { calculateChangedOrderIds } from './calculateChangedOrderIds';
import { getFilteredPollingOrders } from './getFilteredPollingOrders';
import type { TimedPollingResponse } from './pollingStream';

/** One entry for each order, the last one counting. */
const readOrders = (orders: readonly PollingOrder[]) => [
  ...new Map(orders.map((order) => [order.order_id, order])).values(),
];

const index = (orders: readonly PollingOrder[]): AnnouncePollingResponse['current'] => ({
  ids: orders.map(({ order_id }) => order_id),
  map: Object.fromEntries(orders.map((order) => [order.order_id, order])),
});

/** Tells what a polling answer says, and what it changes in the present state. */
export const makeAnnouncement = (
  { response, timing }: TimedPollingResponse,
  state: RootState,
  appLog: AppLogService,
): AnnouncePollingResponse => {
  const listed = readOrders(response.orders);
  const current = index(getFilteredPollingOrders(listed, selectDismissedOrderIds(state), appLog));
  const changedOrderIds = calculateChangedOrderIds(current, state);
  const polledBefore = selectPollingOrdersMap(state);
  return {
    providerAvailabilityStates: response.provider_activity_statuses_for_polling,
    criticalSettingsChangeTimestamp: response.critical_settings_change_timestamp ?? null,
    hasETAChanges: listed.length > 0,
    hasChangedOrders: changedOrderIds.allIds.length > 0,
    hasNewOrders: changedOrderIds.newIds.length > 0,
    changedOrderIds,
    listedOrderIds: listed.map(({ order_id }) => order_id),
    previous: { ids: getNumberMapKeys(polledBefore), map: polledBefore },
    current,
    scheduledStatusToActiveTimestampMap: response.scheduled_status_to_active_timestamps,
    currentServerTimestamp: response.current_server_timestamp,
    triggers: response.provider_active_triggered_action_ids,
    timing,
  };
};
