import type { Action, PayloadActionCreator } from '@reduxjs/toolkit';
import type { AppApiClient } from '@/api/AppApiClient';
import type { ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { CookingTimeFeedback } from '@/api/contract/records/order';
import {
  acceptOrderAction,
  finishOrderPreparationAction,
  markOrderAsDeliveredAction,
  markOrderAsPickedUpAction,
  rejectOrderAction,
  startOrderPreparationAction,
  startWaitingForPrepConfirmationAction,
} from '@/rdx/order/actions';
import type { OrderInfo } from '@/rdx/order/types';

type PlatformClient = AppApiClient['deliveryProviderClient']['deliveryProviderApp'];
type State = ExtendedProviderOrderState;

/** What the request needs to know of the moment in which the command is given. */
interface Moment {
  order: OrderInfo;
  cityId: number;
  /** The whole record of feature flags; the platform only notes it. */
  flags: object;
}

/** Only a finished preparation is answered with anything. */
export interface CommandReply {
  order_cooking_time_overlay_data?: CookingTimeFeedback;
}

/** One change of an order, as the platform is asked for it. */
export interface CommandRequest {
  orderId: string;
  /** The state that the order is to reach. */
  getTarget(order: OrderInfo): State;
  send(client: PlatformClient, moment: Moment): Promise<CommandReply>;
}

interface RequestRule<Payload> {
  target: State | ((order: OrderInfo) => State);
  send(client: PlatformClient, moment: Moment, payload: Payload): Promise<CommandReply>;
}

const requestFor =
  <Payload extends { orderId: string }>(
    creator: PayloadActionCreator<Payload>,
    { target, send }: RequestRule<Payload>,
  ) =>
  (action: Action): CommandRequest | undefined => {
    if (!creator.match(action)) return undefined;
    const { payload } = action;
    return {
      orderId: payload.orderId,
      getTarget: (order) => (typeof target === 'function' ? target(order) : target),
      send: (client, moment) => send(client, moment, payload),
    };
  };

const nameOrder = ({ order: { order_id, provider_id } }: Moment) => ({ order_id, provider_id });
const nameOrderAndCity = (moment: Moment) => ({ ...nameOrder(moment), city_id: moment.cityId });
/** The groups of a dine-in order share its number; the command is for one of them. */
const nameItemGroup = ({ order }: Moment) => ({
  order_state_change_metadata: { item_group_id: order.item_group_id ?? undefined },
});

/** Where preparation needs no further word, an order skips the states in which it would wait for one. */
const unlessInstant =
  (state: State) =>
  ({ is_instant_parallel_order }: OrderInfo): State =>
    is_instant_parallel_order ? 'preparing' : state;

/** An order for later rests once it is accepted, and so does one that the client fetches, until it is cooked. */
const getStateAfterAcceptance = (order: OrderInfo): State => {
  const rests = order.dispatch_type !== 'instant' || order.delivery_type === 'takeaway';
  return rests ? 'accepted' : unlessInstant('accepted')(order);
};

const commandRequests = [
  requestFor(acceptOrderAction, {
    target: getStateAfterAcceptance,
    send: (client, moment, { delayTimeInSeconds }) =>
      client.acceptOrder2({
        ...nameOrderAndCity(moment),
        ...nameItemGroup(moment),
        delay_time_seconds: delayTimeInSeconds,
        active_feature_flags: moment.flags,
      }),
  }),
  requestFor(rejectOrderAction, {
    target: 'rejected',
    send: (client, moment, { reason = 'other', reasonData }) =>
      client.rejectOrder2({
        ...nameOrderAndCity(moment),
        ...nameItemGroup(moment),
        reason,
        reason_data: reasonData,
        active_feature_flags: moment.flags,
      }),
  }),
  requestFor(startWaitingForPrepConfirmationAction, {
    target: unlessInstant('waiting_preparing_confirmation'),
    send: (client, moment, { isInstantParallelEscapeHatch }) =>
      client.startWaitingForPrepConfirmation({
        ...nameOrderAndCity(moment),
        is_instant_parallel_escape_request: isInstantParallelEscapeHatch,
      }),
  }),
  requestFor(startOrderPreparationAction, {
    target: 'preparing',
    send: (client, moment, { isInstantParallelEscapeHatch }) =>
      client.confirmPreparing2({
        ...nameOrderAndCity(moment),
        is_instant_parallel_escape_request: isInstantParallelEscapeHatch,
      }),
  }),
  requestFor(finishOrderPreparationAction, {
    target: 'waiting_pickup',
    send: (client, moment) => client.finishPreparation2({ ...nameOrderAndCity(moment), ...nameItemGroup(moment) }),
  }),
  requestFor(markOrderAsPickedUpAction, {
    target: 'picked_up',
    send: (client, moment) => client.setOrderAsPickedUp2(nameOrder(moment)),
  }),
  requestFor(markOrderAsDeliveredAction, {
    target: 'delivered',
    send: (client, moment) => client.setOrderAsDelivered2(nameOrder(moment)),
  }),
];

/** None for the actions that the app carries out alone. */
export const findCommandRequest = (action: Action) => {
  for (const read of commandRequests) {
    const request = read(action);
    if (request) return request;
  }
  return undefined;
};
