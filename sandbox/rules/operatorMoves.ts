import {
  type CourierOrderState,
  DeliveryType,
  type OrderPaymentAction,
  type OrderPaymentState,
  ExtendedProviderOrderState as State,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import { refuseField } from '../Refusal';
import type { Order, OrderPart } from '../state/Order';
import { entered, finishChange, withPart } from './changes';
import { bringsCourier, withCourier } from './couriers';
import { isFailure, stepsBetween, wayTo } from './orderWay';

const unanswered: Partial<OrderPart> = { acceptedAt: null, cookingSeconds: null, startedAt: null, finishedAt: null };

const enteredByHand = (order: Order, part: OrderPart, state: State, at: number): OrderPart => {
  const isAnswered = state !== State.DISPATCH_FIRST_INIT && state !== State.WAITING_CONFIRMATION;
  const answer = isAnswered && part.acceptedAt === null && { acceptedAt: at, cookingSeconds: order.suggestedSeconds };
  return entered({ ...part, ...answer }, state, at);
};

/** Takes a part through all states up to the one wanted, so that its times fit; backwards it starts anew. */
const movedPart = (order: Order, part: OrderPart, state: State, at: number): OrderPart => {
  if (isFailure(state)) return entered(part, state, at);
  const ahead = stepsBetween(part.state, state);
  const [start, steps] = ahead.length > 0 ? [part, ahead] : [{ ...part, ...unanswered }, wayTo(state)];
  return steps.reduce((moved, step) => enteredByHand(order, moved, step, at), start);
};

/** The operator puts an order, or one group of it, into any state. */
export const moveOrder = (order: Order, state: State, itemGroupId: number | undefined, at: number): Order => {
  if (state === State.DELIVERED && order.deliveryType !== DeliveryType.OWN_DELIVERY) {
    throw refuseField('state', 'Only orders with the provider’s own driver get delivered; others end as picked_up');
  }
  const parts = order.parts.filter((part) => itemGroupId === undefined || part.itemGroupId === itemGroupId);
  const moved = parts.reduce((rest, part) => withPart(rest, part, movedPart(order, part, state, at)), order);
  const isTaken = state === State.PICKED_UP && bringsCourier(order);
  const isNew = state === State.WAITING_CONFIRMATION || state === State.DISPATCH_FIRST_INIT;
  const settled = isTaken ? withCourier(moved, 'picked_up', at) : moved;
  // Sent back to the start it may be answered once more in full length.
  return finishChange(isNew ? { ...settled, createdAt: at, courier: null } : settled, at);
};

export const moveCourier = (order: Order, state: CourierOrderState | null, delaySeconds: number, at: number): Order => {
  if (!bringsCourier(order))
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
