import {
  DeliveryType,
  ExtendedProviderOrderState as State,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import { Refusal, refuseField } from '../Refusal';
import type { Order, OrderPart } from '../state/Order';
import { finishChange, withCash, withPart, withState } from './changes';
import { accepted, nextStateOfAccepted, type OrderFlow, stateOnceAccepted } from './orderFlow';
import { hasPassed } from './orderProgress';

export interface CommandDetails {
  item_group_id?: number;
  delay_time_seconds?: number;
  is_instant_parallel_escape_request?: boolean;
}

interface Command {
  from: State[];
  /** The delivery types that allow this command; all when left out. */
  types?: DeliveryType[];
  leadsTo: (order: Order, flow: OrderFlow, details: CommandDetails) => State;
}

const { OWN_DELIVERY, TAKEAWAY } = DeliveryType;

const COMMANDS = {
  acceptOrder2: { from: [State.WAITING_CONFIRMATION], leadsTo: stateOnceAccepted },
  rejectOrder2: { from: [State.WAITING_CONFIRMATION], leadsTo: () => State.REJECTED },
  startWaitingForPrepConfirmation: {
    from: [State.ACCEPTED],
    leadsTo: (order, flow, details) =>
      details.is_instant_parallel_escape_request ? State.PREPARING : nextStateOfAccepted(order, flow),
  },
  confirmPreparing2: {
    from: [State.ACCEPTED, State.WAITING_PREPARING_CONFIRMATION],
    leadsTo: () => State.PREPARING,
  },
  finishPreparation2: { from: [State.PREPARING], leadsTo: () => State.WAITING_PICKUP },
  setOrderAsPickedUp2: {
    from: [State.WAITING_PICKUP],
    types: [TAKEAWAY, OWN_DELIVERY],
    leadsTo: () => State.PICKED_UP,
  },
  setOrderAsDelivered2: { from: [State.PICKED_UP], types: [OWN_DELIVERY], leadsTo: () => State.DELIVERED },
} satisfies Record<string, Command>;

export type OrderCommandName = keyof typeof COMMANDS;

const isAllowed = (order: Order, part: OrderPart, name: OrderCommandName) => {
  const { from, types }: Command = COMMANDS[name];
  const isCookedTakeaway =
    name === 'finishPreparation2' && order.deliveryType === TAKEAWAY && part.state === State.ACCEPTED;
  return (from.includes(part.state) || isCookedTakeaway) && (types?.includes(order.deliveryType) ?? true);
};

/** The part that a command applies to. Each item group of a dine-in order gets its own commands. */
export const partFor = (order: Order, { item_group_id }: CommandDetails): OrderPart => {
  if (order.deliveryType !== DeliveryType.DINE_IN) return order.parts[0];
  if (item_group_id === undefined) throw refuseField('item_group_id', 'A dine-in order needs its item_group_id');
  const part = order.parts.find((group) => group.itemGroupId === item_group_id);
  if (!part) throw new Refusal('NOT_EXISTS');
  return part;
};

/** Eaters pay in cash when they get the food: at the counter for takeaway, at the door for own delivery. */
const withCashTaken = (order: Order, state: State, at: number): Order => {
  if (order.deliveryType === TAKEAWAY) {
    return state === State.PICKED_UP ? withCash(order, 'pickup', 'finished', at) : order;
  }
  if (order.deliveryType !== OWN_DELIVERY) return order;
  if (state === State.PICKED_UP) return withCash(order, 'drop_off', 'in_progress', at);
  return state === State.DELIVERED ? withCash(order, 'drop_off', 'finished', at) : order;
};

/** Runs a command of staff, or throws if the order's state doesn't allow it. */
export const runOrderCommand = (
  order: Order,
  name: OrderCommandName,
  details: CommandDetails,
  flow: OrderFlow,
  at: number,
): Order => {
  const part = partFor(order, details);
  const command: Command = COMMANDS[name];
  const target = command.leadsTo(order, flow, details);
  if (!isAllowed(order, part, name)) {
    if (part.state === target) throw new Refusal('ALREADY_IN_THIS_STATE');
    if (hasPassed(part.state, target)) throw new Refusal('DUPLICATE_STATE_TRANSITION');
    throw new Refusal('INVALID_TRANSITION_FOR_CURRENT_ORDER_STATE');
  }
  const changed =
    name === 'acceptOrder2' ? accepted(order, part, flow, at, details.delay_time_seconds) : withState(part, target, at);
  return finishChange(withCashTaken(withPart(order, part, changed), target, at), at);
};
