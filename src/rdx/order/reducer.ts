import { createReducer } from '@reduxjs/toolkit';
import { cleanupStoreAction } from '@/rdx/system/slice';
import { addAlertCases } from './reducers/alerts';
import { addCommandCases } from './reducers/commands';
import { addCookingTimeCases } from './reducers/cookingTimeFeedback';
import { addOrderCases } from './reducers/orders';
import { addPollingCases } from './reducers/polling';
import type { OrderSliceState } from './types';

const initialState: OrderSliceState = {
  isPolling: false,
  isServerReachableViaPolling: true,
  isOrderAlertAutoDismissedWhenNotAcceptingOrders: false,
  lastManualOrderAlertDismissalTimestamp: 0,
  ordersMap: {},
  optimisticOrdersState: {},
  orderStateTransitionErrors: {},
  showOrderStateTransitionErrorModal: {},
  pollingOrdersMap: {},
  ordersToFetch: {},
  failedOrdersMap: {},
  dismissedOrders: {},
  pendingActions: {},
  pendingOrderTransitionRequests: {},
  cookingTimeFeedbackInfo: null,
  cookingTimeFeedbackMuteSettings: null,
  isLastPlayedSoundTest: false,
};

export const orderReducer = createReducer(initialState, (builder) => {
  addPollingCases(builder);
  addOrderCases(builder);
  addCommandCases(builder);
  addAlertCases(builder);
  addCookingTimeCases(builder);
  builder.addCase(cleanupStoreAction, () => initialState);
});
