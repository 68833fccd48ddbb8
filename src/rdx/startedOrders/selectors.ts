import type { RootState } from '@/rdx/allReducers';

export const selectStartedOrderIds = ({ startedOrders }: RootState) => startedOrders.orderIds;
