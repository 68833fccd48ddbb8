import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';
import { selectProviderInfoByProviderId } from '@/rdx/provider/selectors/infos';
import type { OrderId } from '../types';

/** Screens ask before an order is chosen, too. */
export type OptionalOrderId = OrderId | null | undefined;

export const selectOrderById = ({ order }: RootState, orderId: OptionalOrderId) =>
  orderId ? order.ordersMap[orderId] : undefined;

export const selectIsOrderExist = (state: RootState, orderId: OptionalOrderId) =>
  selectOrderById(state, orderId) !== undefined;

export const selectOrderState = (state: RootState, orderId: OptionalOrderId) => selectOrderById(state, orderId)?.state;

export const selectOrderIdApiByOrderId = (state: RootState, orderId: OptionalOrderId) =>
  selectOrderById(state, orderId)?.order_id;

export const selectOrderVersionByOrderId = (state: RootState, orderId: OptionalOrderId) =>
  selectOrderById(state, orderId)?.version;

export const selectProviderIdForOrder = (state: RootState, orderId: OptionalOrderId) =>
  selectOrderById(state, orderId)?.provider_id;

/** The order with its provider's present name and icon. The copy lives as long as both records do. */
export const selectOrderByIdWithExtendedProviderInfo = createSelector(
  [
    selectOrderById,
    (state: RootState, orderId: OptionalOrderId) =>
      selectProviderInfoByProviderId(state, selectProviderIdForOrder(state, orderId)),
  ],
  (order, providerInfo) =>
    order && { ...order, provider_name: providerInfo?.provider_name, provider_icon: providerInfo?.icon ?? undefined },
);

/** Failed on its way; a rejected order, or one that nobody answered, did not. */
export const selectIsFailedOrder = (state: RootState, orderId: OptionalOrderId) =>
  selectOrderState(state, orderId) === 'failed';

/** Takes the platform's order number. */
export const selectPollingOrderById = ({ order }: RootState, id: number | null | undefined) =>
  id ? order.pollingOrdersMap[id] : undefined;

export const selectPollingOrderByFullOrderId = (state: RootState, orderId: OptionalOrderId) =>
  selectPollingOrderById(state, selectOrderIdApiByOrderId(state, orderId));

export const selectCourierEstimatedTimeToProvider = (state: RootState, orderId: OptionalOrderId) =>
  selectPollingOrderByFullOrderId(state, orderId)?.courier?.estimated_time_to_provider_in_seconds;

export const selectOptimisticOrderState = ({ order }: RootState, orderId: OptionalOrderId) =>
  orderId ? order.optimisticOrdersState[orderId] : undefined;

export const selectOrderStateTransitionError = ({ order }: RootState, orderId: OptionalOrderId) =>
  orderId ? order.orderStateTransitionErrors[orderId] : undefined;

/** A command is in flight, so that the order takes no other. */
export const selectIsOrderInPendingState = ({ order }: RootState, orderId: OptionalOrderId) =>
  !!orderId && order.pendingActions[orderId] !== undefined;

/** The order's buttons wait. */
export const selectIsOrderTransitionRequestInPendingState = ({ order }: RootState, orderId: OptionalOrderId) =>
  !!orderId && order.pendingOrderTransitionRequests[orderId] !== undefined;
