import { createSelector } from '@reduxjs/toolkit';
import { selectOrdersMap } from '@/rdx/order/selectors';
import { getOrderNotificationCounts } from './getOrderNotificationCounts';

export const selectOrderNotificationCounts = createSelector([selectOrdersMap], getOrderNotificationCounts);
