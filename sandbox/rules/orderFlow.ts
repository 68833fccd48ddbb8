import {
  AutomaticStateTransitionConditionType,
  DeliveryDispatchType,
  DeliveryType,
  ExtendedProviderOrderState as State,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { ProviderSettings } from '../../src/api/contract/records/provider';
import type { Order, OrderPart } from '../state/Order';
import { entered } from './changes';

/** By order state: who moves an order out of it. */
export type OrderFlow = ProviderSettings['order_flow_settings'];

export const conditionOf = (flow: OrderFlow, state: State) =>
  flow[state]?.condition_type ?? AutomaticStateTransitionConditionType.INSTANT;

const isInstant = (flow: OrderFlow, state: State) =>
  conditionOf(flow, state) === AutomaticStateTransitionConditionType.INSTANT;

/** Where an order comes to rest that starts to wait for its preparation. */
export const restAfterAccepted = (order: Order, flow: OrderFlow): State => {
  const mustWait = order.dispatchType === DeliveryDispatchType.SCHEDULED;
  return !mustWait && isInstant(flow, State.WAITING_PREPARING_CONFIRMATION)
    ? State.PREPARING
    : State.WAITING_PREPARING_CONFIRMATION;
};

/** Where an order comes to rest that was just accepted. */
export const restAfterAcceptance = (order: Order, flow: OrderFlow): State => {
  if (order.deliveryType === DeliveryType.TAKEAWAY) return State.ACCEPTED;
  if (order.deliveryType === DeliveryType.DINE_IN || order.deliveryType === DeliveryType.DINE_OUT) {
    return State.PREPARING;
  }
  const goesOn = order.dispatchType === DeliveryDispatchType.INSTANT && isInstant(flow, State.ACCEPTED);
  return goesOn ? restAfterAccepted(order, flow) : State.ACCEPTED;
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
  return entered({ ...part, acceptedAt: at, cookingSeconds, startedAt }, restAfterAcceptance(order, flow), at);
};
