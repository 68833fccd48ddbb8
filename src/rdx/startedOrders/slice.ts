import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';
import { announcePollingResponse, confirmMockScheduledOrderStartPreparationAction } from '@/rdx/order/actions';
import { type OrderId, toOrderNumber } from '@/rdx/order/types';

/** Scheduled orders whose preparation staff have begun. The platform isn't informed, so this is the only record of it. */
export interface StartedOrdersSliceState {
  orderIds: OrderId[];
}

const initialState: StartedOrdersSliceState = { orderIds: [] };

/** This many of the latest orders are always kept, even if they are no longer open. */
const MIN_KEPT = 100;

export const startedOrdersReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(confirmMockScheduledOrderStartPreparationAction, ({ orderIds }, { payload }) => {
      if (!orderIds.includes(payload.orderId)) orderIds.push(payload.orderId);
    })
    .addCase(announcePollingResponse, (state, { payload: { listedOrderIds, previous } }) => {
      // Includes the previous poll, because a single response may lack an order that is still open.
      const open = [...listedOrderIds, ...previous.ids];
      const gone = state.orderIds.slice(0, -MIN_KEPT).filter((orderId) => !open.includes(toOrderNumber(orderId)));
      if (gone.length > 0) state.orderIds = state.orderIds.filter((orderId) => !gone.includes(orderId));
    }),
);

export const selectStartedOrderIds = ({ startedOrders }: RootState) => startedOrders.orderIds;
