import type { Action } from '@reduxjs/toolkit';
import { concatMap, filter, map, tap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import {
  announcePollingResponse,
  dismissOrderAction,
  fetchOrdersAsyncAction,
  removeOrdersFromOrderMapAction,
  removeOrdersFromPolling,
  requestOrderDismissalAction,
  updateFailedOrdersMapAction,
  updatePollingMapFromAnnouncePollingResponse,
} from '../actions';
import {
  selectFailedOrdersMap,
  selectIsOrderInPendingState,
  selectOrderIdsByOrderIdsApi,
  selectOrderState,
  selectOrdersMap,
} from '../selectors';
import { type AnnouncePollingResponse, isOrderFailedReason, type OrderFailureState } from '../types';

// Keeps the stored orders in step with what the polls list and the fetches bring.

const takeOffList = (orderIds: string[]): Action[] =>
  orderIds.length > 0 ? [removeOrdersFromOrderMapAction(orderIds)] : [];

/**
 * Finished orders are done with. An order that the platform merely did not return leaves the list, but is not taken for
 * done: it is asked for again, and comes back as a new one. One with a command under way stays as long as the polls list it.
 */
export const dismissOrdersThatShouldBeDismissedEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(fetchOrdersAsyncAction.success),
    concatMap(({ payload: { ordersMap, missingOrderIds = [] } }) => [
      ...Object.values(ordersMap)
        .filter(({ should_be_dismissed }) => should_be_dismissed)
        .map(({ full_order_id }) => dismissOrderAction({ orderId: full_order_id })),
      ...takeOffList(
        selectOrderIdsByOrderIdsApi(state$.value, missingOrderIds).filter(
          (orderId) => !selectIsOrderInPendingState(state$.value, orderId),
        ),
      ),
    ]),
  );

/** Goes by what the answer lists, so that an order which came in after its last answer leaves as well. */
export const removeNoLongerPollingOrdersEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(updatePollingMapFromAnnouncePollingResponse),
    concatMap(({ payload: { announcePollingResponse: answer } }) => {
      const { map: listed } = answer.current;
      const goneOrders = Object.values(selectOrdersMap(state$.value)).filter(({ order_id }) => !listed[order_id]);
      const goneIds = answer.previous.ids.filter((id) => !listed[id]);
      return [
        ...takeOffList(goneOrders.map(({ full_order_id }) => full_order_id)),
        ...(goneIds.length > 0 ? [removeOrdersFromPolling(goneIds)] : []),
      ];
    }),
  );

const findFailedOrders = ({ current }: AnnouncePollingResponse, state: RootState) => {
  const failedOrders: Record<string, OrderFailureState> = {};
  for (const { order_id, full_order_id } of Object.values(selectOrdersMap(state))) {
    const polledState = current.map[order_id]?.provider_state;
    if (isOrderFailedReason(polledState)) failedOrders[full_order_id] = polledState;
  }
  return failedOrders;
};

export const updateFailedOrdersEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    filter(({ payload }) => payload.hasChangedOrders),
    map(({ payload }) => findFailedOrders(payload, state$.value)),
    filter((failedOrders) => {
      const known = selectFailedOrdersMap(state$.value);
      return Object.entries(failedOrders).some(([orderId, state]) => known[orderId] !== state);
    }),
    map((failedOrders) => updateFailedOrdersMapAction(failedOrders)),
  );

/** Staff put an order away. */
export const handleOrderDismissalEpic: AppEpic = (action$, state$, { analytics }) =>
  action$.pipe(
    actionFilter(requestOrderDismissalAction),
    tap(({ payload }) => {
      if (selectOrderState(state$.value, payload.orderId) !== 'did_not_respond') return;
      analytics.events.didNotRespondOrderDismissed({ orderId: payload.orderId });
    }),
    map(({ payload }) => dismissOrderAction(payload)),
  );
