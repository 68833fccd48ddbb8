import { combineEpics } from '@/foundation/effects/combineEpics';
import { orderAlertEpics } from './alerts';
import { orderCommandEpics } from './commands';
import { fetchOrdersEpic } from './fetchOrdersEpic';
import {
  checkUpdatedOrdersEpic,
  fetchOnceMoreEpic,
  triggerMockOrderStateChangesEpic,
  updateOrderAfterConnectivityRestoredEpic,
} from './fetchRequestEpics';
import {
  checkPreparationEtaChangesEpic,
  handleOrderListUpdatedEpic,
  handleOrderPrimaryActionButtonEpic,
  serverConnectivityLostEpic,
  setServerConnectivityRestoredEpic,
} from './orderRecordEpics';
import { orderPollingEpics } from './polling';
import {
  dismissOrdersThatShouldBeDismissedEpic,
  handleOrderDismissalEpic,
  removeNoLongerPollingOrdersEpic,
  updateFailedOrdersEpic,
} from './reconciliationEpics';
import { runAutomaticActionsEpic } from './runAutomaticActionsEpic';
import { selectFirstOrderEpic, selectOrderByIdEpic, sortOrdersEpic, updateOrdersEpic } from './sortingEpics';
import { orderSoundEpics } from './soundEpics';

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
  checkPreparationEtaChangesEpic,
  updateFailedOrdersEpic,
  orderSoundEpics,
  serverConnectivityLostEpic,
  setServerConnectivityRestoredEpic,
  updateOrderAfterConnectivityRestoredEpic,
  triggerMockOrderStateChangesEpic,
  handleOrderDismissalEpic,
  handleOrderPrimaryActionButtonEpic,
  handleOrderListUpdatedEpic,
  orderPollingEpics,
);
