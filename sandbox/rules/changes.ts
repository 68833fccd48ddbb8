import {
  CourierOrderState,
  type OrderPaymentAction,
  type OrderPaymentState,
  ExtendedProviderOrderState as State,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { Order, OrderPart } from '../state/Order';
import { isFinal, leadingPart } from './orderWay';

export const withPart = (order: Order, part: OrderPart, changed: OrderPart): Order => {
  const replaced = (other: OrderPart) => (other === part ? changed : other);
  const [first, ...others] = order.parts;
  return { ...order, parts: [replaced(first), ...others.map(replaced)] };
};

/** The part in its new state, with the times that go with it. */
export const entered = (part: OrderPart, state: State, at: number): OrderPart => ({
  ...part,
  state,
  since: at,
  startedAt: state === State.PREPARING ? (part.startedAt ?? at) : part.startedAt,
  finishedAt: state === State.WAITING_PICKUP ? at : part.finishedAt,
});

/** Moves the cash payment at one end of the way; what was paid in the app stays paid. */
export const withCash = (order: Order, action: OrderPaymentAction, state: OrderPaymentState, at: number): Order => ({
  ...order,
  paidAt: at,
  payments: order.payments.map((payment) =>
    payment.action === action && payment.payment_method === 'cash' ? { ...payment, state } : payment,
  ),
});

/** State of what a courier or guest pays in cash at the counter. */
export const counterCash = ({ payments }: Order) =>
  payments.find(({ action, payment_method }) => action === 'pickup' && payment_method === 'cash')?.state;

export const isCourierThere = ({ courier }: Order) => courier?.state === CourierOrderState.ARRIVED_TO_PROVIDER;

/** The courier pays for a cash order once the food is ready and he stands at the counter. */
const asksForCash = (order: Order) =>
  isCourierThere(order) && order.parts[0].state === State.WAITING_PICKUP && counterCash(order) === 'not_started';

/** Closes one change, however much it moved: what follows from it at once, and one version more. */
export const finishChange = (order: Order, at: number): Order => {
  const paid = asksForCash(order) ? withCash(order, 'pickup', 'in_progress', at) : order;
  const hasEnded = isFinal(paid, leadingPart(paid));
  return { ...paid, version: order.version + 1, endedAt: hasEnded ? (order.endedAt ?? at) : null };
};
