import {
  ClientOrderState,
  type DeliveryDispatchType,
  type DeliveryType,
  type ExtendedProviderOrderState,
} from '@/api/contract/enums/DeliveryProviderAppService';
import type { PollingOrder } from '@/api/contract/records/polling';
import type { ProviderSettings } from '@/api/contract/records/provider';
import type { OrderInfo, OrdersMap } from './OrderInfo';
import type { OrderFailureState } from './OrderSliceState';
import { type OrderId, type OrderNumber, toOrderId } from './orderIds';

type State = ExtendedProviderOrderState;
type OrderFlowSettings = ProviderSettings['order_flow_settings'];

interface OrderKind {
  delivery_type: DeliveryType;
  dispatch_type: DeliveryDispatchType;
}

interface OrderIds {
  order_id: OrderNumber;
  full_order_id: OrderId;
}

export const isScheduledOrder = ({ dispatch_type }: Pick<OrderKind, 'dispatch_type'>) => dispatch_type === 'scheduled';

export const isTakeawayScheduledOrder = (order: OrderKind) =>
  isScheduledOrder(order) && order.delivery_type === 'takeaway';

/** Orders of a table share one order number: a base record, which is never shown, and one record for each group. */
export const guardIsDineInOrder = ({ delivery_type }: Pick<OrderKind, 'delivery_type'>) => delivery_type === 'dine_in';

export const isBaseVirtualOrder = (order: Pick<OrderKind, 'delivery_type'> & OrderIds) =>
  guardIsDineInOrder(order) && order.full_order_id === toOrderId(order.order_id);

/** What the customer pays, including fees. */
export const getAmountToPay = ({ total, total_price_breakdown }: Pick<OrderInfo, 'total' | 'total_price_breakdown'>) =>
  total_price_breakdown?.final_price || total.text || '';

const isOneOf =
  <Known extends State>(...states: Known[]) =>
  (state: string | undefined): state is Known =>
    states.some((known) => known === state);

export const isOrderFailedReason = isOneOf<OrderFailureState>('rejected', 'failed', 'did_not_respond');

/** The states of a successful order. Orders never go back to an earlier one. */
const stateSequence: readonly string[] = [
  'dispatch_first_init',
  'waiting_confirmation',
  'accepted',
  'waiting_preparing_confirmation',
  'preparing',
  'waiting_pickup',
  'picked_up',
  'delivered',
];

/** True also for later states, because an order may leave the target state before the app sees it. */
export const hasReachedState = <Progress extends string>(state: Progress | undefined, target: Progress) =>
  state === target ||
  (!!state && stateSequence.includes(target) && stateSequence.indexOf(state) > stateSequence.indexOf(target));

/** `provider_state` ends with the pick-up. A delivery by the provider's own driver only shows in `order_state`. */
export const getPolledState = ({ order_state, provider_state }: PollingOrder): State | undefined =>
  order_state === ClientOrderState.DELIVERED ? 'delivered' : provider_state;

export const isRelevantOrderStateForAnnouncingEtaChangeForOrder = isOneOf(
  'waiting_confirmation',
  'accepted',
  'waiting_preparing_confirmation',
  'preparing',
);

/** True if the platform has a new estimate because the order changed its state, not just because time has passed. */
export const shouldTreatAsEtaUpdate = (polledOrder: PollingOrder, previousPolledOrder?: PollingOrder) => {
  const computedAtState = polledOrder.order_preparation_eta?.eta_computed_at_state;
  return !!computedAtState && computedAtState !== previousPolledOrder?.order_preparation_eta?.eta_computed_at_state;
};

export const shouldAnnounceEtaChangeForOrderEvent = (
  ordersMap: OrdersMap,
  polledOrder: PollingOrder,
  previousPolledOrder?: PollingOrder,
) =>
  isRelevantOrderStateForAnnouncingEtaChangeForOrder(polledOrder.provider_state) &&
  ordersMap[polledOrder.order_id]?.should_be_dismissed === false &&
  shouldTreatAsEtaUpdate(polledOrder, previousPolledOrder);

/** True if staff or the app end this state; false if the provider's settings leave that to the platform or others. */
export const isOrderTransitionManual = (state: State, orderFlowSettings?: OrderFlowSettings | null) => {
  const conditionType = orderFlowSettings?.[state]?.condition_type;
  return !conditionType || conditionType === 'by_actor' || conditionType === 'by_app_after_notification';
};

/** True if the app ends this state automatically, after a sound. */
export const isOrderTransitionByApp = (state: State, orderFlowSettings?: OrderFlowSettings | null) =>
  orderFlowSettings?.[state]?.condition_type === 'by_app_after_notification';

export const isAutoAcceptanceOrderFlow = (orderFlowSettings?: OrderFlowSettings | null) =>
  isOrderTransitionByApp('waiting_confirmation', orderFlowSettings);
