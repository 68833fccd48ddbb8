import {
  AutomaticStateTransitionConditionType,
  DeliveryDispatchType,
  DeliveryType,
  ExtendedProviderOrderState as State,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { ProviderSettings } from '../../src/api/contract/records/provider';
import type { Order, OrderPart } from '../state/Order';
import { withState } from './changes';

/** For each order state: who or what moves orders on to the next one. */
export type OrderFlow = ProviderSettings['order_flow_settings'];

export const conditionOf = (flow: OrderFlow, state: State) =>
  flow[state]?.condition_type ?? AutomaticStateTransitionConditionType.INSTANT;

const isInstant = (flow: OrderFlow, state: State) =>
  conditionOf(flow, state) === AutomaticStateTransitionConditionType.INSTANT;

/** The next state of an accepted order whose waiting time is over. */
export const nextStateOfAccepted = (order: Order, flow: OrderFlow): State => {
  const mustWait = order.dispatchType === DeliveryDispatchType.SCHEDULED;
  return !mustWait && isInstant(flow, State.WAITING_PREPARING_CONFIRMATION)
    ? State.PREPARING
    : State.WAITING_PREPARING_CONFIRMATION;
};

/** The state of an order right after staff accepted it. */
export const stateOnceAccepted = (order: Order, flow: OrderFlow): State => {
  if (order.deliveryType === DeliveryType.TAKEAWAY) return State.ACCEPTED;
  if (order.deliveryType === DeliveryType.DINE_IN || order.deliveryType === DeliveryType.DINE_OUT) {
    return State.PREPARING;
  }
  const goesOn = order.dispatchType === DeliveryDispatchType.INSTANT && isInstant(flow, State.ACCEPTED);
  return goesOn ? nextStateOfAccepted(order, flow) : State.ACCEPTED;
};

export const accepted = (
  order: Order,
  part: OrderPart,
  flow: OrderFlow,
  at: number,
  cookingSeconds = order.suggestedSeconds,
): OrderPart => {
  const isCookedAtOnce =
    order.deliveryType === DeliveryType.TAKEAWAY && order.dispatchType === DeliveryDispatchType.INSTANT;
  const startedAt = isCookedAtOnce ? at : null;
  return withState({ ...part, acceptedAt: at, cookingSeconds, startedAt }, stateOnceAccepted(order, flow), at);
};
