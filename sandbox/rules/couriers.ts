import {
  CourierOrderState,
  DeliveryType,
  ExtendedProviderOrderState as State,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { Courier, Order } from '../state/Order';
import { counterCash, isCourierThere, withPart, withState } from './changes';
import { isFinal } from './orderProgress';
import type { Step } from './platformSteps';
import { readyAt } from './preparation';

const ASSIGNED_AFTER = 10;
const COMES_AFTER_FINISH = 60;
const LEAVES_AFTER = 20;

const LOST: readonly CourierOrderState[] = [
  CourierOrderState.FAILED,
  CourierOrderState.REJECTED,
  CourierOrderState.DID_NOT_RESPOND,
];

const PEOPLE = [
  ['Carl', '+3725550177'],
  ['Mari-Liis', '+3725550178'],
  ['Олексій', '+3725550179'],
  ['Γιώργος', '+3725550180'],
  ['ნინო', '+3725550181'],
] as const;

const newCourier = (order: Order, at: number): Courier => {
  const isRobot = order.deliveryType === DeliveryType.ROBOT;
  const [name, phone] = isRobot ? ['Robot', ''] : (PEOPLE[order.id % PEOPLE.length] ?? PEOPLE[0]);
  return { id: 70 + (order.id % 30), name, phone, state: CourierOrderState.ACCEPTED, since: at, delaySeconds: 0 };
};

export const needsCourier = ({ deliveryType }: Order) =>
  deliveryType === DeliveryType.PLATFORM || deliveryType === DeliveryType.ROBOT;

/** The announced time of arrival: when the food is expected to be ready, or soon after it was ready early. */
export const courierExpectedAt = (order: Order) => {
  const [part] = order.parts;
  const ready = readyAt(order, part);
  return part.finishedAt === null ? ready : Math.min(ready, part.finishedAt + COMES_AFTER_FINISH);
};

export const withCourier = (order: Order, state: CourierOrderState, at: number): Order => ({
  ...order,
  courier: { ...(order.courier ?? newCourier(order, at)), state, since: at },
});

const assignment = (order: Order): Step | null => {
  const [{ acceptedAt }] = order.parts;
  const isWanted = order.courier === null || LOST.includes(order.courier.state);
  if (!isWanted || acceptedAt === null) return null;
  const since = Math.max(acceptedAt, order.courier?.since ?? order.courierLostAt);
  return { at: since + ASSIGNED_AFTER, change: (at) => ({ ...order, courier: newCourier(order, at) }) };
};

const arrival = (order: Order): Step | null => {
  const { courier } = order;
  if (courier?.state !== CourierOrderState.ACCEPTED) return null;
  const at = Math.max(courierExpectedAt(order) + courier.delaySeconds, courier.since);
  return { at, change: (then) => withCourier(order, CourierOrderState.ARRIVED_TO_PROVIDER, then) };
};

const departure = (order: Order): Step | null => {
  const { courier } = order;
  const [part] = order.parts;
  const cash = counterCash(order);
  const isPaid = cash === undefined || cash === 'finished';
  if (!courier || !isCourierThere(order) || part.state !== State.WAITING_PICKUP || !isPaid) return null;
  return {
    at: Math.max(Math.max(courier.since, part.since) + LEAVES_AFTER, order.paidAt),
    change: (at) =>
      withCourier(withPart(order, part, withState(part, State.PICKED_UP, at)), CourierOrderState.PICKED_UP, at),
  };
};

/** The next step of the courier of an open order. */
export const courierStep = (order: Order): Step | null =>
  needsCourier(order) && !isFinal(order, order.parts[0])
    ? (assignment(order) ?? arrival(order) ?? departure(order))
    : null;
