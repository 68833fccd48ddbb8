import {
  ClientOrderState,
  DeliveryType,
  ExtendedProviderOrderState as State,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { Order, OrderPart } from '../state/Order';

/** The states of a successful order, in sequence. */
const PROGRESS: readonly State[] = [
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

export const statesUpTo = (state: State) => PROGRESS.slice(0, PROGRESS.indexOf(state) + 1);

/** The states after `from`, up to and including `to`; empty when `to` is an earlier state or a failure. */
export const statesBetween = (from: State, to: State) =>
  PROGRESS.slice(PROGRESS.indexOf(from) + 1, PROGRESS.indexOf(to) + 1);

export const hasPassed = (state: State, target: State) =>
  PROGRESS.includes(target) && PROGRESS.indexOf(state) > PROGRESS.indexOf(target);

/** Orders end when they are picked up, except those that the provider's own driver still has to deliver. */
export const isFinal = (order: Order, { state }: OrderPart) =>
  isFailure(state) ||
  state === State.DELIVERED ||
  (state === State.PICKED_UP && order.deliveryType !== DeliveryType.OWN_DELIVERY);

/**
 * The part whose state counts as the state of the full order: the least advanced of those still open.
 * When all have ended, a part that was handed over takes precedence over failed ones.
 */
export const leadingPart = (order: Order): OrderPart => {
  const progress = (part: OrderPart) => PROGRESS.indexOf(part.state);
  const openParts = order.parts.filter((part) => !isFinal(order, part));
  return openParts.length > 0
    ? openParts.reduce((least, part) => (progress(part) < progress(least) ? part : least))
    : order.parts.reduce((most, part) => (progress(part) > progress(most) ? part : most));
};
