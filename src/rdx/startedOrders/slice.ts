import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';
import { announcePollingResponse, confirmMockScheduledOrderStartPreparationAction } from '@/rdx/order/actions';
import { type OrderId, toOrderNumber } from '@/rdx/order/types';

/** Scheduled orders whose preparation staff have begun. The platform is not told, so that nobody else can say it again. */
export interface StartedOrdersSliceState {
  orderIds: OrderId[];
}

const initialState: StartedOrdersSliceState = { orderIds: [] };

/** So many of the latest stay known in any case, open or not. */
const LATEST = 100;

export const startedOrdersReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(confirmMockScheduledOrderStartPreparationAction, ({ orderIds }, { payload }) => {
      if (!orderIds.includes(payload.orderId)) orderIds.push(payload.orderId);
    })
    .addCase(announcePollingResponse, (state, { payload: { listedOrderIds, previous } }) => {
      // One answer may lack an order that is still open.
      const open = [...listedOrderIds, ...previous.ids];
      const gone = state.orderIds.slice(0, -LATEST).filter((orderId) => !open.includes(toOrderNumber(orderId)));
      if (gone.length > 0) state.orderIds = state.orderIds.filter((orderId) => !gone.includes(orderId));
    }),
);

export const selectStartedOrderIds = ({ startedOrders }: RootState) => startedOrders.orderIds;
