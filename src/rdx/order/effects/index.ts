import { combineEpics } from '@/foundation/effects/combineEpics';
import { orderAlertEpics } from './alerts';
import { checkOrdersWithCompletePendingActionsEpic } from './checkOrdersWithCompletePendingActionsEpic';
import { orderCommandEpics } from './commands';
import { fetchOrdersEpic } from './fetchOrdersEpic';
import {
  checkUpdatedOrdersEpic,
  triggerMockOrderStateChangesEpic,
  updateOrderAfterConnectivityRestoredEpic,
} from './fetchRequestEpics';
import {
  checkPreparationEtaChangesEpic,
  handleOrderListUpdatedEpic,
  handleOrderPrimaryActionButtonEpic,
} from './orderRecordEpics';
import { orderPollingEpics } from './polling';
import {
  dismissOrdersThatShouldBeDismissedEpic,
  handleOrderDismissalEpic,
  removeNoLongerPollingOrdersEpic,
  updateFailedOrdersEpic,
} from './reconciliationEpics';
import { runAutomaticActionsEpic } from './runAutomaticActionsEpic';
import { serverConnectivityLostEpic, setServerConnectivityRestoredEpic } from './serverConnectivityEpics';
import { selectFirstOrderEpic, selectOrderByIdEpic, sortOrdersEpic, updateOrdersEpic } from './sortingEpics';
import { orderSoundEpics } from './soundEpics';

/**
 * All that happens to orders. Each handler receives an action in this order; the pending marks, for one, are cleared
 * before automatic commands set new ones.
 */
export const orderEpics = combineEpics(
  fetchOrdersEpic,
  orderCommandEpics,
  checkOrdersWithCompletePendingActionsEpic,
  dismissOrdersThatShouldBeDismissedEpic,
  sortOrdersEpic,
  updateOrdersEpic,
  selectFirstOrderEpic,
  runAutomaticActionsEpic,
  selectOrderByIdEpic,
  orderAlertEpics,
  checkUpdatedOrdersEpic,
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
