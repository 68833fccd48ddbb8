import {
  ClientOrderState,
  DeliveryType,
  ExtendedProviderOrderState as State,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { Order, OrderPart } from '../state/Order';

/** The way of an order that goes well. */
const WAY: readonly State[] = [
  State.DISPATCH_FIRST_INIT,
  State.WAITING_CONFIRMATION,
  State.ACCEPTED,
  State.WAITING_PREPARING_CONFIRMATION,
  State.PREPARING,
  State.WAITING_PICKUP,
  State.PICKED_UP,
  State.DELIVERED,
];

const FAILURES: readonly State[] = [State.REJECTED, State.FAILED, State.DID_NOT_RESPOND];

export const CLIENT_STATES: Record<State, ClientOrderState> = {
  dispatch_first_init: ClientOrderState.WAITING_ACCEPTANCE,
  waiting_confirmation: ClientOrderState.WAITING_ACCEPTANCE,
  accepted: ClientOrderState.WAITING_STARTING_PREPARATION,
  waiting_preparing_confirmation: ClientOrderState.WAITING_STARTING_PREPARATION,
  preparing: ClientOrderState.WAITING_PREPARATION,
  waiting_pickup: ClientOrderState.READY_FOR_PICKUP,
  picked_up: ClientOrderState.WAITING_DELIVERY,
  delivered: ClientOrderState.DELIVERED,
  rejected: ClientOrderState.REJECTED,
  did_not_respond: ClientOrderState.REJECTED,
  failed: ClientOrderState.FAILED,
};

export const isFailure = (state: State) => FAILURES.includes(state);

export const wayTo = (state: State) => WAY.slice(0, WAY.indexOf(state) + 1);

/** The states that follow on `from`, up to `to`; empty when `to` lies behind or aside. */
export const stepsBetween = (from: State, to: State) => WAY.slice(WAY.indexOf(from) + 1, WAY.indexOf(to) + 1);

export const isBeyond = (state: State, target: State) =>
  WAY.includes(target) && WAY.indexOf(state) > WAY.indexOf(target);

/** The provider's own driver still has to bring what was picked up; for all others the order ends there. */
export const isFinal = (order: Order, { state }: OrderPart) =>
  isFailure(state) ||
  state === State.DELIVERED ||
  (state === State.PICKED_UP && order.deliveryType !== DeliveryType.OWN_DELIVERY);

/**
 * The part that speaks for the whole order: the one that is least far of those still open.
 * When all have ended, one that was handed over goes before one that failed.
 */
export const leadingPart = (order: Order): OrderPart => {
  const progress = (part: OrderPart) => WAY.indexOf(part.state);
  const openParts = order.parts.filter((part) => !isFinal(order, part));
  return openParts.length > 0
    ? openParts.reduce((least, part) => (progress(part) < progress(least) ? part : least))
    : order.parts.reduce((most, part) => (progress(part) > progress(most) ? part : most));
};
