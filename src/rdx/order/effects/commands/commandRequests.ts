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

/** The circumstances in which the command is sent. */
interface RequestContext {
  order: OrderInfo;
  cityId: number;
  /** All feature flags. The platform only logs them. */
  flags: object;
}

/** Only the response to a finished preparation has content. */
export interface CommandReply {
  order_cooking_time_overlay_data?: CookingTimeFeedback;
}

/** A request to change an order's state. */
export interface CommandRequest {
  orderId: string;
  /** The state of the order after the request has succeeded. */
  getTarget(order: OrderInfo): State;
  send(client: PlatformClient, context: RequestContext): Promise<CommandReply>;
}

interface RequestRule<Payload> {
  target: State | ((order: OrderInfo) => State);
  send(client: PlatformClient, context: RequestContext, payload: Payload): Promise<CommandReply>;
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
      send: (client, context) => send(client, context, payload),
    };
  };

const getOrderIds = ({ order: { order_id, provider_id } }: RequestContext) => ({ order_id, provider_id });
const getOrderAndCity = (context: RequestContext) => ({ ...getOrderIds(context), city_id: context.cityId });
/** The groups of a table share one order number, so the request says which of them it is for. */
const getItemGroup = ({ order }: RequestContext) => ({
  order_state_change_metadata: { item_group_id: order.item_group_id ?? undefined },
});

/** Returns the given state, except for instant parallel orders: they skip it and are prepared at once. */
const unlessInstant =
  (state: State) =>
  ({ is_instant_parallel_order }: OrderInfo): State =>
    is_instant_parallel_order ? 'preparing' : state;

/** Scheduled, deferred and takeaway orders stay in "accepted" for a while. */
const getStateAfterAcceptance = (order: OrderInfo): State => {
  const staysAccepted = order.dispatch_type !== 'instant' || order.delivery_type === 'takeaway';
  return staysAccepted ? 'accepted' : unlessInstant('accepted')(order);
};

const commandRequests = [
  requestFor(acceptOrderAction, {
    target: getStateAfterAcceptance,
    send: (client, context, { delayTimeInSeconds }) =>
      client.acceptOrder2({
        ...getOrderAndCity(context),
        ...getItemGroup(context),
        delay_time_seconds: delayTimeInSeconds,
        active_feature_flags: context.flags,
      }),
  }),
  requestFor(rejectOrderAction, {
    target: 'rejected',
    send: (client, context, { reason = 'other', reasonData }) =>
      client.rejectOrder2({
        ...getOrderAndCity(context),
        ...getItemGroup(context),
        reason,
        reason_data: reasonData,
        active_feature_flags: context.flags,
      }),
  }),
  requestFor(startWaitingForPrepConfirmationAction, {
    target: unlessInstant('waiting_preparing_confirmation'),
    send: (client, context, { isInstantParallelEscapeHatch }) =>
      client.startWaitingForPrepConfirmation({
        ...getOrderAndCity(context),
        is_instant_parallel_escape_request: isInstantParallelEscapeHatch,
      }),
  }),
  requestFor(startOrderPreparationAction, {
    target: 'preparing',
    send: (client, context, { isInstantParallelEscapeHatch }) =>
      client.confirmPreparing2({
        ...getOrderAndCity(context),
        is_instant_parallel_escape_request: isInstantParallelEscapeHatch,
      }),
  }),
  requestFor(finishOrderPreparationAction, {
    target: 'waiting_pickup',
    send: (client, context) => client.finishPreparation2({ ...getOrderAndCity(context), ...getItemGroup(context) }),
  }),
  requestFor(markOrderAsPickedUpAction, {
    target: 'picked_up',
    send: (client, context) => client.setOrderAsPickedUp2(getOrderIds(context)),
  }),
  requestFor(markOrderAsDeliveredAction, {
    target: 'delivered',
    send: (client, context) => client.setOrderAsDelivered2(getOrderIds(context)),
  }),
];

/** Undefined for actions that need no request to the platform. */
export const findCommandRequest = (action: Action) => {
  for (const findRequest of commandRequests) {
    const request = findRequest(action);
    if (request) return request;
  }
  return undefined;
};
