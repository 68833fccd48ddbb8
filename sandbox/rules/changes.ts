import {
  CourierOrderState,
  type OrderPaymentAction,
  type OrderPaymentState,
  ExtendedProviderOrderState as State,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { Order, OrderPart } from '../state/Order';
import { isFinal, leadingPart } from './orderProgress';

export const withPart = (order: Order, part: OrderPart, changed: OrderPart): Order => {
  const replaced = (other: OrderPart) => (other === part ? changed : other);
  const [first, ...others] = order.parts;
  return { ...order, parts: [replaced(first), ...others.map(replaced)] };
};

/** Also sets the times that belong to the new state. */
export const withState = (part: OrderPart, state: State, at: number): OrderPart => ({
  ...part,
  state,
  since: at,
  startedAt: state === State.PREPARING ? (part.startedAt ?? at) : part.startedAt,
  finishedAt: state === State.WAITING_PICKUP ? at : part.finishedAt,
});

/** Changes the cash payment at pickup or at drop-off. Payments in the app stay unchanged. */
export const withCash = (order: Order, action: OrderPaymentAction, state: OrderPaymentState, at: number): Order => ({
  ...order,
  paidAt: at,
  payments: order.payments.map((payment) =>
    payment.action === action && payment.payment_method === 'cash' ? { ...payment, state } : payment,
  ),
});

/** State of the cash payment at the counter, by a courier or guest; undefined when there is none. */
export const counterCash = ({ payments }: Order) =>
  payments.find(({ action, payment_method }) => action === 'pickup' && payment_method === 'cash')?.state;

export const isCourierThere = ({ courier }: Order) => courier?.state === CourierOrderState.ARRIVED_TO_PROVIDER;

/** Couriers pay for cash orders once they have arrived and the food is ready. */
const asksForCash = (order: Order) =>
  isCourierThere(order) && order.parts[0].state === State.WAITING_PICKUP && counterCash(order) === 'not_started';

/** Completes each change of an order: starts a cash payment that is due, raises the version, and notes when the order ended. */
export const finishChange = (order: Order, at: number): Order => {
  const paid = asksForCash(order) ? withCash(order, 'pickup', 'in_progress', at) : order;
  const hasEnded = isFinal(paid, leadingPart(paid));
  return { ...paid, version: order.version + 1, endedAt: hasEnded ? (order.endedAt ?? at) : null };
};
