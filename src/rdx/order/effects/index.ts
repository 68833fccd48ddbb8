import { combineEpics } from '@/foundation/effects/combineEpics';
import { orderCommandEpics } from './commands';
import { fetchOrdersEpic } from './fetchOrdersEpic';
import {
  checkUpdatedOrdersEpic,
  fetchOnceMoreEpic,
  triggerMockOrderStateChangesEpic,
  updateOrderAfterConnectivityRestoredEpic,
} from './fetchRequestEpics';
import { orderAlertEpics } from './orderAlertEpics';
import {
  dismissOrdersThatShouldBeDismissedEpic,
  handleOrderDismissalEpic,
  removeNoLongerPollingOrdersEpic,
  selectFirstOrderEpic,
  selectOrderByIdEpic,
  sortOrdersEpic,
  updateFailedOrdersEpic,
  updateOrdersEpic,
} from './orderListEpics';
import { orderReportEpics } from './orderReportEpics';
import { orderPollingEpics } from './polling';
import { ringEpics } from './ringEpics';
import { runAutomaticActionsEpic } from './runAutomaticActionsEpic';

/** All that happens to orders. Each handler receives an action in this order. */
export const orderEpics = combineEpics(
  fetchOrdersEpic,
  orderCommandEpics,
  dismissOrdersThatShouldBeDismissedEpic,
  sortOrdersEpic,
  updateOrdersEpic,
  selectFirstOrderEpic,
  runAutomaticActionsEpic,
  selectOrderByIdEpic,
  orderAlertEpics,
  checkUpdatedOrdersEpic,
  fetchOnceMoreEpic,
  removeNoLongerPollingOrdersEpic,
  updateFailedOrdersEpic,
  ringEpics,
  updateOrderAfterConnectivityRestoredEpic,
  triggerMockOrderStateChangesEpic,
  handleOrderDismissalEpic,
  orderReportEpics,
  orderPollingEpics,
);
