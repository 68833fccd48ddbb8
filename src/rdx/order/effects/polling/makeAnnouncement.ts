/*
 * Turns a timed polling response into the announcement that the rest of the order code reacts to.
 * Duplicates are dropped first, then hidden and dismissed orders; what remains is indexed by id
 * and compared with the store to find new, delivered and updated orders. The result carries the
 * previous and the current records side by side, along with provider status data from the
 * response. Nothing is written to the store here.
 */
import { ClientOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { PollingOrder } from '@/api/contract/records/polling';
import type { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { getNumberMapKeys } from '@/foundation/collections/maps';
import type { RootState } from '@/rdx/allReducers';
import { selectDismissedOrderIds, selectOrdersMap, selectPollingOrdersMap } from '@/rdx/order/selectors';
import {
  type AnnouncePollingResponse,
  type ChangedOrderIds,
  shouldTreatAsEtaUpdate,
  toOrderId,
} from '@/rdx/order/types';
import type { TimedPollingResponse } from './pollingStream';

/**
 * Any one difference suffices. A courier that appears for the first time differs from the stored
 * undefined state, while a missing courier in the new record is ignored.
 */
const isUpdated = (order: PollingOrder, stored: PollingOrder) =>
  order.provider_state !== stored.provider_state ||
  order.version !== stored.version ||
  (!!order.courier && order.courier.state !== stored.courier?.state) ||
  shouldTreatAsEtaUpdate(order, stored);

/** Compares a response with the store. An order counts as new until it has been fetched. */
const calculateChangedOrderIds = (
  { ids, map }: AnnouncePollingResponse['current'],
  state: RootState,
): ChangedOrderIds => {
  const ordersMap = selectOrdersMap(state);
  const polledBefore = selectPollingOrdersMap(state);
  const [newIds, deliveredIds, updatedIds]: [number[], number[], number[]] = [[], [], []];
  for (const id of ids) {
    const order = map[id];
    const stored = polledBefore[id];
    // An order marked for dismissal in the store is skipped before any list is considered, so it
    // cannot return as new or updated.
    if (!order || ordersMap[id]?.should_be_dismissed) continue;
    // The order of the tests matters: a known order that is delivered with a higher version goes
    // to deliveredIds only, never to updatedIds as well.
    if (!ordersMap[id] || !stored) newIds.push(id);
    else if (order.order_state === ClientOrderState.DELIVERED) deliveredIds.push(id);
    else if (isUpdated(order, stored)) updatedIds.push(id);
  }
  // The three lists share no id as long as the ids passed in are unique, so allIds needs no
  // further deduplication.
  return { newIds, deliveredIds, updatedIds, allIds: [...newIds, ...deliveredIds, ...updatedIds] };
};

const isHidden = ({ order_preparation_eta_behaviour }: PollingOrder) =>
  order_preparation_eta_behaviour?.do_hide_order === true;

/** Without dismissed orders, and without those that the platform wants to be hidden for now. */
const getFilteredPollingOrders = (
  orders: readonly PollingOrder[],
  dismissedOrderIds: readonly string[],
  appLog: AppLogService,
) => {
  // The log call is made for each response that contains hidden orders, not just when an order
  // first becomes hidden.
  const hidden = orders.filter(isHidden);
  if (hidden.length > 0) appLog.pollingOrdersMarkedToBeHidden(hidden.map(({ order_id }) => order_id));
  // Dismissed ids are strings, so the order id goes through toOrderId before the lookup; a set
  // compares strictly and would not match a number with a string.
  const dismissed = new Set(dismissedOrderIds);
  return orders.filter((order) => !isHidden(order) && !dismissed.has(toOrderId(order.order_id)));
};

/** If the response lists an order twice, the last entry counts. */
const removeDuplicates = (orders: readonly PollingOrder[]) => [
  ...new Map(orders.map((order) => [order.order_id, order])).values(),
];

/**
 * The ids are kept beside the map because an object lists integer keys in ascending order: orders
 * 9 and 4 give ids [9, 4], but the map's keys run 4, 9.
 */
const index = (orders: readonly PollingOrder[]): AnnouncePollingResponse['current'] => ({
  ids: orders.map(({ order_id }) => order_id),
  map: Object.fromEntries(orders.map((order) => [order.order_id, order])),
});

/** Must run before the response is stored, because it compares the two. */
export const makeAnnouncement = (
  { response, timing }: TimedPollingResponse,
  state: RootState,
  appLog: AppLogService,
): AnnouncePollingResponse => {
  // A repeated id keeps its first position but takes its last entry: 7 (version 1), 8, 7 (version
  // 2) becomes 7 (version 2), 8.
  const listed = removeDuplicates(response.orders);
  const current = index(getFilteredPollingOrders(listed, selectDismissedOrderIds(state), appLog));
  const changedOrderIds = calculateChangedOrderIds(current, state);
  const polledBefore = selectPollingOrdersMap(state);
  // listedOrderIds is taken before filtering and current after it: if 5, 6 and 7 are listed and 6
  // is hidden, listedOrderIds is [5, 6, 7] while current.ids is [5, 7].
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
