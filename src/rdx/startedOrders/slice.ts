import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';
import { confirmMockScheduledOrderStartPreparationAction } from '@/rdx/order/actions';
import { type OrderId, rememberOrder } from '@/rdx/order/types';

/** Scheduled orders whose preparation staff have begun. The platform is not told, so that nobody else can say it again. */
export interface StartedOrdersSliceState {
  orderIds: OrderId[];
}

const initialState: StartedOrdersSliceState = { orderIds: [] };

export const startedOrdersReducer = createReducer(initialState, (builder) =>
  builder.addCase(confirmMockScheduledOrderStartPreparationAction, (state, { payload }) => {
    state.orderIds = rememberOrder(state.orderIds, payload.orderId);
  }),
);

export const selectStartedOrderIds = ({ startedOrders }: RootState) => startedOrders.orderIds;
