import type { Action } from '@reduxjs/toolkit';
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

/** The actions for each command. If there are none, the screen with the command's button does the work. */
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
