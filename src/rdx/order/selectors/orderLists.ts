import { createSelector } from '@reduxjs/toolkit';
import type { ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { RootState } from '@/rdx/allReducers';
import { keepEqualLists } from './keepEqual';
import { selectOrdersMap } from './slice';
import { getVisibleOrders } from './sorting';

type State = ExtendedProviderOrderState;

export const selectVisibleOrders = createSelector([selectOrdersMap], getVisibleOrders, keepEqualLists);

export const selectVisibleOrdersCount = (state: RootState) => selectVisibleOrders(state).length;

/** All orders of a provider, or those in one of the given states. */
export const selectOrderCountByProviderId = (state: RootState, providerId: number, ...states: State[]) =>
  Object.values(selectOrdersMap(state)).filter(
    (order) => order.provider_id === providerId && (states.length === 0 || states.includes(order.state)),
  ).length;

export const selectOrdersWithMatchingStates = createSelector(
  [selectOrdersMap, (_: RootState, states: readonly State[]) => states],
  (ordersMap, states) => Object.values(ordersMap).filter(({ state }) => states.includes(state)),
);

/** The full ids behind the platform's numbers; the item groups of a dine-in order share one number. */
export const selectOrderIdsByOrderIdsApi = createSelector(
  [selectOrdersMap, (_: RootState, ids: readonly number[]) => ids],
  (ordersMap, ids) => {
    const wanted = new Set(ids);
    return Object.values(ordersMap)
      .filter(({ order_id }) => wanted.has(order_id))
      .map(({ full_order_id }) => full_order_id);
  },
);
