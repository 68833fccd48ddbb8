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

/** The order of a table: several records with one number, a base record that is never shown and the table's groups. */
export const guardIsDineInOrder = ({ delivery_type }: Pick<OrderKind, 'delivery_type'>) => delivery_type === 'dine_in';

export const isBaseVirtualOrder = (order: Pick<OrderKind, 'delivery_type'> & OrderIds) =>
  guardIsDineInOrder(order) && order.full_order_id === toOrderId(order.order_id);

/** What the client pays in the end, fees included. */
export const getAmountToPay = ({ total, total_price_breakdown }: Pick<OrderInfo, 'total' | 'total_price_breakdown'>) =>
  total_price_breakdown?.final_price || total.text || '';

const isOneOf =
  <Known extends State>(...states: Known[]) =>
  (state: string | undefined): state is Known =>
    states.some((known) => known === state);

export const isOrderFailedReason = isOneOf<OrderFailureState>('rejected', 'failed', 'did_not_respond');

/** From the new order to the eater's door; the side exits are not on the way. Orders never go back on it. */
const way: readonly string[] = [
  'dispatch_first_init',
  'waiting_confirmation',
  'accepted',
  'waiting_preparing_confirmation',
  'preparing',
  'waiting_pickup',
  'picked_up',
  'delivered',
];

/** True also further on: an order may not rest in that state for long. */
export const hasReachedState = <Progress extends string>(state: Progress | undefined, target: Progress) =>
  state === target || (!!state && way.includes(target) && way.indexOf(state) > way.indexOf(target));

/** To the platform, a provider's part ends with the pick-up; that its own driver has delivered shows elsewhere. */
export const getPolledState = ({ order_state, provider_state }: PollingOrder): State | undefined =>
  order_state === ClientOrderState.DELIVERED ? 'delivered' : provider_state;

export const isRelevantOrderStateForAnnouncingEtaChangeForOrder = isOneOf(
  'waiting_confirmation',
  'accepted',
  'waiting_preparing_confirmation',
  'preparing',
);

/** The platform reckoned the time anew because the order moved on, not merely because a minute passed. */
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

/** True unless the provider's settings leave this step to somebody else. */
export const isOrderTransitionManual = (state: State, orderFlowSettings?: OrderFlowSettings | null) => {
  const conditionType = orderFlowSettings?.[state]?.condition_type;
  return !conditionType || conditionType === 'by_actor' || conditionType === 'by_app_after_notification';
};

/** The app moves orders out of that state by itself, after it has announced them. */
export const isOrderTransitionByApp = (state: State, orderFlowSettings?: OrderFlowSettings | null) =>
  orderFlowSettings?.[state]?.condition_type === 'by_app_after_notification';

export const isAutoAcceptanceOrderFlow = (orderFlowSettings?: OrderFlowSettings | null) =>
  isOrderTransitionByApp('waiting_confirmation', orderFlowSettings);
