import { createAction } from '@reduxjs/toolkit';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { HistoricOrderDestination, NavigateToHistoricOrderDetailsFailureType } from './types';

/** Opens a past order, wherever in the history it stands. Unlike others, its request type ends in "_REQUEST". */
export const navigateToHistoricOrderDetailsAsyncAction = createAsyncAction<
  HistoricOrderDestination,
  { orderId: number },
  { error?: unknown; failureType: NavigateToHistoricOrderDetailsFailureType }
>('@orderHistory/NAVIGATE_TO_HISTORIC_ORDER_DETAILS', '_REQUEST');

export const cleanupOrderHistoryAction = createAction('@orderHistory/CLEANUP_ORDER_HISTORY');
