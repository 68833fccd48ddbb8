import {
  type CourierOrderState,
  DeliveryType,
  type OrderPaymentAction,
  type OrderPaymentState,
  ExtendedProviderOrderState as State,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import { refuseField } from '../Refusal';
import type { Order, OrderPart } from '../state/Order';
import { finishChange, withPart, withState } from './changes';
import { needsCourier, withCourier } from './couriers';
import { isFailure, statesBetween, statesUpTo } from './orderProgress';

const unanswered: Partial<OrderPart> = { acceptedAt: null, cookingSeconds: null, startedAt: null, finishedAt: null };

const withStateByOperator = (order: Order, part: OrderPart, state: State, at: number): OrderPart => {
  const isAnswered = state !== State.DISPATCH_FIRST_INIT && state !== State.WAITING_CONFIRMATION;
  const answer = isAnswered && part.acceptedAt === null && { acceptedAt: at, cookingSeconds: order.suggestedSeconds };
  return withState({ ...part, ...answer }, state, at);
};

/** Passes through all states up to the target, so that the times of these are set. To go back, it starts from the beginning. */
const movedPart = (order: Order, part: OrderPart, state: State, at: number): OrderPart => {
  if (isFailure(state)) return withState(part, state, at);
  const ahead = statesBetween(part.state, state);
  const [start, steps] = ahead.length > 0 ? [part, ahead] : [{ ...part, ...unanswered }, statesUpTo(state)];
  return steps.reduce((moved, step) => withStateByOperator(order, moved, step, at), start);
};

/** Moves an order, or one item group of it, to any state, even backwards. */
export const moveOrder = (order: Order, state: State, itemGroupId: number | undefined, at: number): Order => {
  if (state === State.DELIVERED && order.deliveryType !== DeliveryType.OWN_DELIVERY) {
    throw refuseField('state', 'Only orders with the provider’s own driver get delivered; others end as picked_up');
  }
  const parts = order.parts.filter((part) => itemGroupId === undefined || part.itemGroupId === itemGroupId);
  const moved = parts.reduce((rest, part) => withPart(rest, part, movedPart(order, part, state, at)), order);
  const isTaken = state === State.PICKED_UP && needsCourier(order);
  const isNew = state === State.WAITING_CONFIRMATION || state === State.DISPATCH_FIRST_INIT;
  const settled = isTaken ? withCourier(moved, 'picked_up', at) : moved;
  // Moved back to the start, the order gets the full time for its confirmation again.
  return finishChange(isNew ? { ...settled, createdAt: at, courier: null } : settled, at);
};

export const moveCourier = (order: Order, state: CourierOrderState | null, delaySeconds: number, at: number): Order => {
  if (!needsCourier(order))
    throw refuseField('order_id', `No courier comes for orders of the type ${order.deliveryType}`);
  if (state === null) return finishChange({ ...order, courier: null, courierLostAt: at }, at);
  const moved = withCourier(order, state, at);
  return finishChange({ ...moved, courier: moved.courier && { ...moved.courier, delaySeconds } }, at);
};

export const movePayment = (order: Order, action: OrderPaymentAction, state: OrderPaymentState, at: number): Order => {
  if (!order.payments.some((payment) => payment.action === action)) {
    throw refuseField('action', `Nothing is paid at ${action}`);
  }
  const payments = order.payments.map((payment) => (payment.action === action ? { ...payment, state } : payment));
  return finishChange({ ...order, payments, paidAt: at }, at);
};
