/*
 * Works out which change of an order comes next by itself and when it is due, without making it.
 * `partStep` picks a rule by the part's state, and `cashStep` looks at the cash payment of the
 * whole order. Due times come from times stored in the order, not from the present, so a late
 * reader gets the same ones. Null means that no timed change is pending.
 */
import {
  type AutomaticStateTransitionConditionType as Automatic,
  DeliveryDispatchType,
  DeliveryType,
  ManualStateTransitionConditionType as Manual,
  ExtendedProviderOrderState as State,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { Order, OrderPart } from '../state/Order';
import { counterCash, withCash, withPart, withState } from './changes';
import { accepted, conditionOf, nextStateOfAccepted, type OrderFlow } from './orderFlow';
import { cookingSeconds, DEFERRED_SECONDS, readyAt } from './preparation';

/** An automatic change of an order, and when it is due. */
export interface Step {
  /**
   * Unix seconds. It can lie in the past when nobody has read the provider for a while.
   */
  at: number;
  /**
   * Builds on the order that the step was made for. Once that order has changed, a new step is
   * needed, or the later change would be lost.
   */
  change: (at: number) => Order;
}

type PartRule = (order: Order, part: OrderPart, flow: OrderFlow) => Step | null;

const FIND_COURIER_FIRST = 10;
export const SECONDS_TO_CONFIRM = 300;
const SERVED_AFTER = 30;
const CASH_AGAIN_AFTER = 30;
const CLIENT_MISSED_ITS_TURN = 60;

/** How long an order stays in a state; null when staff or the app have to move it on. */
const SECONDS_BY_CONDITION: Record<Automatic | Manual, number | null> = {
  instant: 0,
  auto_optimised: 20,
  auto_optimised_courier_first: 20,
  based_on_previous_transition_time: 20,
  by_other_actor: 20,
  by_app_after_notification: null,
  by_actor: null,
};

const moveTo = (order: Order, part: OrderPart, seconds: number, state: State): Step => ({
  at: part.since + seconds,
  change: (at) => withPart(order, part, withState(part, state, at)),
});

const whileWaitingForConfirmation: PartRule = (order, part, flow) => {
  // Someone else accepts here, so the part is accepted after 20 seconds and doesn't expire.
  if (conditionOf(flow, State.WAITING_CONFIRMATION) === Manual.BY_OTHER_ACTOR) {
    const wait = SECONDS_BY_CONDITION.by_other_actor ?? 0;
    return { at: part.since + wait, change: (at) => withPart(order, part, accepted(order, part, flow, at)) };
  }
  // Counts from the order's creation, not from `since`. If finding a courier first took 10 of the
  // 300 seconds, staff have 290 left.
  const expiry = order.createdAt + SECONDS_TO_CONFIRM;
  return { at: expiry, change: (at) => withPart(order, part, withState(part, State.DID_NOT_RESPOND, at)) };
};

const whileAccepted: PartRule = (order, part, flow) => {
  if (order.deliveryType === DeliveryType.TAKEAWAY) return null;
  const change = (at: number) => withPart(order, part, withState(part, nextStateOfAccepted(order, flow), at));
  if (order.dispatchType === DeliveryDispatchType.SCHEDULED) {
    // Cooking starts just in time: food for 18:00 that takes 20 minutes is due to start at 17:40.
    // If it was accepted at 17:50, the step is due at 17:50, never before the part got into this
    // state.
    return { at: Math.max(readyAt(order, part) - cookingSeconds(order, part), part.since), change };
  }
  const holdBack = order.dispatchType === DeliveryDispatchType.DEFERRED ? DEFERRED_SECONDS : 0;
  const seconds = SECONDS_BY_CONDITION[conditionOf(flow, State.ACCEPTED)];
  // Null has to be told apart from 0, which means at once. A deferred order with an automatic
  // condition of 20 seconds moves on after 120 + 20 = 140.
  return seconds === null ? null : { at: part.since + holdBack + seconds, change };
};

const whileWaitingForStart: PartRule = (order, part, flow) => {
  const isScheduled = order.dispatchType === DeliveryDispatchType.SCHEDULED;
  const seconds = SECONDS_BY_CONDITION[conditionOf(flow, State.WAITING_PREPARING_CONFIRMATION)];
  // A part can't get stuck here: scheduled orders wait 60 seconds whatever the flow says, and so
  // do others whose condition has no time of its own.
  const wait = isScheduled ? CLIENT_MISSED_ITS_TURN : (seconds ?? CLIENT_MISSED_ITS_TURN);
  return moveTo(order, part, wait, State.PREPARING);
};

/**
 * Food served in the house counts as picked up after 30 seconds. Other orders stay ready until
 * something else moves them.
 */
const whileReady: PartRule = (order, part) => {
  const isServed = order.deliveryType === DeliveryType.DINE_IN || order.deliveryType === DeliveryType.DINE_OUT;
  return isServed ? moveTo(order, part, SERVED_AFTER, State.PICKED_UP) : null;
};

/**
 * States without a rule, such as `preparing`, have no timed change.
 */
const RULES: Partial<Record<State, PartRule>> = {
  dispatch_first_init: (order, part) => moveTo(order, part, FIND_COURIER_FIRST, State.WAITING_CONFIRMATION),
  waiting_confirmation: whileWaitingForConfirmation,
  accepted: whileAccepted,
  waiting_preparing_confirmation: whileWaitingForStart,
  waiting_pickup: whileReady,
};

export const partStep: PartRule = (order, part, flow) => RULES[part.state]?.(order, part, flow) ?? null;

/** After staff denied the payment, the courier has to pay again. */
export const cashStep = (order: Order): Step | null =>
  counterCash(order) === 'failed'
    ? { at: order.paidAt + CASH_AGAIN_AFTER, change: (at) => withCash(order, 'pickup', 'in_progress', at) }
    : null;
