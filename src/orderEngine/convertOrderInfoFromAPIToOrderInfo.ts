import type { RootState } from '@/rdx/allReducers';
import {
  generateFullSortingKey,
  selectDismissedOrderIds,
  selectExpectedTimeWhenPreparationIsReadyInSeconds,
} from '@/rdx/order/selectors';
import {
  guardIsDineInOrder,
  isBaseVirtualOrder,
  type MappedOrderInfo,
  type OrderClientMarks,
  type OrderInfo,
  type OrdersMap,
} from '@/rdx/order/types';
import { selectStartedOrderIds } from '@/rdx/startedOrders/slice';

/** A new order stays off the list until its alert or pin was tapped. What was on the list stays there. */
const isVisible = (order: MappedOrderInfo, stored: OrderInfo | undefined, state: RootState) => {
  const isHidden = isBaseVirtualOrder(order) || selectDismissedOrderIds(state).includes(order.full_order_id);
  if (guardIsDineInOrder(order) && isHidden) return false;
  return stored?.is_visible === true || order.notification_pin?.type !== 'UNACCEPTED';
};

const getMarks = (order: MappedOrderInfo, stored: OrderInfo | undefined, state: RootState): OrderClientMarks => {
  const pin = order.notification_pin?.type;
  const isStartAlertDismissed = stored?.is_start_preparation_alert_dismissed ?? false;
  const secondsLeft = selectExpectedTimeWhenPreparationIsReadyInSeconds(state, order.full_order_id);
  return {
    is_new: !stored,
    has_new_state: stored?.state !== order.state,
    full_sorting_key: stored?.full_sorting_key ?? generateFullSortingKey(order.sorting_key, secondsLeft),
    is_visible: isVisible(order, stored, state),
    is_start_preparation_alert_dismissed: isStartAlertDismissed,
    should_show_start_preparation_alert: !isStartAlertDismissed && pin === 'START_PREPARING',
    is_scheduled_order_preparation_confirmed: selectStartedOrderIds(state).includes(order.full_order_id),
    is_instant_start_preparation_order:
      stored?.is_instant_start_preparation_order ?? order.should_start_preparation_immediately,
    should_show_failure_alert: stored?.should_show_failure_alert ?? (pin === 'FAILED' || undefined),
  };
};

/**
 * Carries the app's own marks over from the stored orders to their new records. Belongs right before the storing: staff
 * may set a mark while an answer is on its way.
 */
export const convertOrderInfoFromAPIToOrderInfo = (
  newOrders: Readonly<Record<string, MappedOrderInfo>>,
  storedOrders: OrdersMap,
  state: RootState,
): OrdersMap =>
  Object.fromEntries(
    Object.entries(newOrders).map(([fullId, order]) => [
      fullId,
      { ...order, ...getMarks(order, storedOrders[fullId], state) },
    ]),
  );
