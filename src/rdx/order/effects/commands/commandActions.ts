import type { Action, PayloadActionCreator } from '@reduxjs/toolkit';
import type { AppApiClient } from '@/api/AppApiClient';
import type { ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { CookingTimeFeedback } from '@/api/contract/records/order';
import {
  confirmCashReceivedAction,
  hidePaymentConfirmationDialogAction,
  rejectCashReceivedAction,
  showCourierPaymentConfirmationDialogAction,
  showOwnDeliveryPaymentConfirmationDialogAction,
  showTakeawayPaymentConfirmationDialogAction,
} from '@/rdx/cash/slice';
import { openOrderScreen } from '@/rdx/navigation/slice';
import {
  acceptOrderAction,
  finishOrderPreparationAction,
  markOrderAsDeliveredAction,
  markOrderAsPickedUpAction,
  rejectOrderAction,
  requestOrderDismissalAction,
  startOrderPreparationAction,
  startWaitingForPrepConfirmationAction,
} from '@/rdx/order/actions';
import {
  guardIsOrderCommand,
  guardIsOrderCommandWithUserInput,
  type OrderCommand,
  type OrderCommandPayload,
  type OrderCommandType,
  type OrderCommandWithUserInputType,
  type OrderInfo,
} from '@/rdx/order/types';

type ActionMaker = (payload: OrderCommandPayload) => Action;

const readOrderId = ({ order_id = '' }: OrderCommandPayload) => order_id;

const forOrder =
  (create: (order: { orderId: string }) => Action): ActionMaker =>
  (payload) =>
    create({ orderId: readOrderId(payload) });

const hideCashDialog: ActionMaker = () => hidePaymentConfirmationDialogAction();

const openDelay: ActionMaker = ({ order_id: orderId }) =>
  openOrderScreen('OrderManagementOrderDelay', {
    orderId,
    cookingDurations: null,
    recommendedCookingDurations: null,
    discouragedCookingDurations: null,
  });

/** What each command turns into, in this order. Without any action, the screen that offers the command acts itself. */
const orderCommandTypeToActionTransformersMap: Record<OrderCommandType, ActionMaker[]> = {
  OPEN_DELAY: [openDelay],
  OPEN_REJECT: [],
  OPEN_CONTACT_CUSTOMER: [],
  OPEN_CONTACT_COURIER: [],
  OPEN_CONTACT_SUPPORT: [],
  NAVIGATE_TO_LIST_AND_OPEN_DETAILS: [
    ({ order_id: orderId }) => openOrderScreen('OrderManagementOrderDetails', { orderId }),
  ],
  NAVIGATE_TO_LIST: [() => openOrderScreen('OrderManagementOrderList')],
  OPEN_HELP: [],
  OPEN_RECEIVE_TAKEAWAY_CASH: [forOrder(showTakeawayPaymentConfirmationDialogAction)],
  DO_CONFIRM_TAKEAWAY_CASH: [forOrder(markOrderAsPickedUpAction), hideCashDialog],
  DO_REJECT_TAKEAWAY_CASH: [hideCashDialog],
  OPEN_RECEIVE_COURIER_CASH: [forOrder(showCourierPaymentConfirmationDialogAction)],
  DO_CONFIRM_COURIER_CASH: [forOrder(confirmCashReceivedAction.request)],
  DO_REJECT_COURIER_CASH: [forOrder(rejectCashReceivedAction.request)],
  OPEN_RECEIVE_OWN_DELIVERY_CASH: [forOrder(showOwnDeliveryPaymentConfirmationDialogAction)],
  DO_CONFIRM_OWN_DELIVERY_CASH: [forOrder(markOrderAsDeliveredAction), hideCashDialog],
  DO_REJECT_OWN_DELIVERY_CASH: [hideCashDialog],
  DO_DISMISS: [forOrder(requestOrderDismissalAction)],
  DO_ACCEPT: [forOrder(acceptOrderAction)],
  DO_START_PREPARATION: [
    (payload) =>
      startOrderPreparationAction({
        orderId: readOrderId(payload),
        isInstantParallelEscapeHatch: payload.is_instant_parallel_escape_hatch,
        isMockScheduledOrderStateTransition: payload.is_mock_scheduled_order_state_transition,
      }),
  ],
  DO_START_WAITING_FOR_PREP_CONFIRMATION: [
    (payload) =>
      startWaitingForPrepConfirmationAction({
        orderId: readOrderId(payload),
        isInstantParallelEscapeHatch: payload.is_instant_parallel_escape_hatch,
      }),
  ],
  DO_FINISH_PREPARATION: [forOrder(finishOrderPreparationAction)],
  DO_PICKED_UP: [forOrder(markOrderAsPickedUpAction)],
  DO_DELIVERED: [forOrder(markOrderAsDeliveredAction)],
};

const orderCommandWithUserInputToActionTransformerMap: Record<OrderCommandWithUserInputType, ActionMaker> = {
  DO_DELAY: (payload) =>
    acceptOrderAction({ orderId: readOrderId(payload), delayTimeInSeconds: payload.delay_time_in_seconds }),
  DO_REJECT: (payload) =>
    rejectOrderAction({ orderId: readOrderId(payload), reason: payload.reason, reasonData: payload.reason_data }),
};

export const getCommandActions = (command: OrderCommand): Action[] => {
  if (guardIsOrderCommand(command)) {
    return orderCommandTypeToActionTransformersMap[command.type].map((make) => make(command.payload));
  }
  if (!guardIsOrderCommandWithUserInput(command)) return [];
  return [orderCommandWithUserInputToActionTransformerMap[command.type](command.payload)];
};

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
export interface OrderRequestReply {
  order_cooking_time_overlay_data?: CookingTimeFeedback;
}

/** One change of an order, as the platform is asked for it. */
export interface OrderRequest {
  orderId: string;
  /** The state that the order is to reach. */
  getTarget(order: OrderInfo): State;
  send(client: PlatformClient, moment: Moment): Promise<OrderRequestReply>;
}

interface RequestRule<Payload> {
  target: State | ((order: OrderInfo) => State);
  send(client: PlatformClient, moment: Moment, payload: Payload): Promise<OrderRequestReply>;
}

const requestFor =
  <Payload extends { orderId: string }>(
    creator: PayloadActionCreator<Payload>,
    { target, send }: RequestRule<Payload>,
  ) =>
  (action: Action): OrderRequest | undefined => {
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

const orderRequests = [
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
export const findOrderRequest = (action: Action) => {
  for (const read of orderRequests) {
    const request = read(action);
    if (request) return request;
  }
  return undefined;
};
