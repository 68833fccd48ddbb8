/*
 * Chooses the message ids for order commands, rejection reasons and failure states; it yields ids,
 * not translated texts. For a button, `getActionIntlId` first tries the cases that depend on the
 * order as well as on the command, and only then falls back to the fixed table. The special cases
 * concern accepting an order that the platform fetches, and finishing a dine-in order.
 */
import type { ProviderRejectReason } from '@/api/contract/enums/DeliveryProviderAppService';
import type { ApiOrderDetails } from '@/api/contract/records/order';
import type { MessageId } from '@/foundation/keys/messageIds';
import { guardIsDineInOrder, type OrderCommand, type OrderFailureState } from '@/rdx/order/types';

/** The reasons for a rejection, in the order in which they are displayed. */
export const rejectionReasonOptions: readonly { intlId: MessageId; reason: ProviderRejectReason }[] = [
  { intlId: $tk.screens.CancelOrder.tooManyOrders, reason: 'too_many_orders' },
  { intlId: $tk.screens.CancelOrder.deviceIssue, reason: 'device_issue' },
  { intlId: $tk.screens.CancelOrder.closed, reason: 'closed' },
  { intlId: $tk.screens.CancelOrder.outOfStockLabel, reason: 'items_out_of_stock' },
];

/**
 * Derived from the command union, so that a misspelt or removed command type in the table below
 * fails to compile.
 */
type CommandType = OrderCommand['type'];
/**
 * Only these two fields are required, so callers can pass less than the full order details.
 */
type StartingOrder = Pick<ApiOrderDetails, 'delivery_type' | 'should_start_preparation_immediately'>;

const { IncomingOrders, ScheduledOrders, ReadyOrders } = $tk.screens.ParallelFlow;

/**
 * The default texts, regardless of the order. The table is partial because a command may have no
 * button text; its lookup then gives undefined. Both ways of starting the preparation share one
 * text, as do the three ways of receiving cash.
 */
const buttonIntlIds: Partial<Record<CommandType, MessageId>> = {
  DO_ACCEPT: IncomingOrders.moveToNextStateButton,
  DO_START_WAITING_FOR_PREP_CONFIRMATION: ScheduledOrders.startPreparation,
  DO_START_PREPARATION: ScheduledOrders.startPreparation,
  DO_FINISH_PREPARATION: $tk.screens.PreparingOrders.readyForPickupOrderButton,
  OPEN_REJECT: $tk.screens.CancelOrder.rejectButton,
  DO_PICKED_UP: ReadyOrders.moveToNextStateButton.pickedUp,
  DO_DELIVERED: ReadyOrders.moveToNextStateButton.delivered,
  DO_DISMISS: $tk.global.actions.dismiss,
  OPEN_RECEIVE_COURIER_CASH: ReadyOrders.moveToNextStateButton.receivedCash,
  OPEN_RECEIVE_TAKEAWAY_CASH: ReadyOrders.moveToNextStateButton.receivedCash,
  OPEN_RECEIVE_OWN_DELIVERY_CASH: ReadyOrders.moveToNextStateButton.receivedCash,
};

/**
 * Unlike the button table this one is complete: a new failure state doesn't compile until it has a
 * text here.
 */
export const failureReasonIntlIds: Record<OrderFailureState, MessageId> = {
  rejected: $tk.components.FailedOrderRow.rejected,
  failed: $tk.components.FailedOrderRow.failed,
  did_not_respond: $tk.components.FailedOrderRow.didNotRespond,
};

/**
 * For other delivery types, such as 'own_delivery', accepting keeps its default text, whatever the
 * order says about the start of preparation.
 */
const isFetchedByPlatform = ({ delivery_type }: StartingOrder) =>
  delivery_type === 'platform' || delivery_type === 'robot';

/** True if staff wait after the acceptance until the platform starts the preparation. */
const checkShouldWaitForPreparation = (commandType: CommandType, order: StartingOrder) =>
  commandType === 'DO_ACCEPT' && order.should_start_preparation_immediately === false && isFetchedByPlatform(order);

/** The text on the command's button. Undefined for commands without a button text. */
export const getActionIntlId = (commandType: CommandType, order: StartingOrder): MessageId | undefined => {
  // The flag has three outcomes: true gives this text, false the waiting text below, and a missing
  // value neither, so that the order gets the default text for accepting.
  if (commandType === 'DO_ACCEPT' && order.should_start_preparation_immediately && isFetchedByPlatform(order)) {
    return IncomingOrders.acceptAndPrepareParallelFlow;
  }
  // Compares strictly with false, so an order without the flag doesn't promise staff a
  // notification.
  if (checkShouldWaitForPreparation(commandType, order)) return IncomingOrders.acceptAndWaitNotificationParallelFlow;
  // Has to come before the table lookup, which would give the ready-for-pickup text even though a
  // dine-in order is served on the spot.
  if (commandType === 'DO_FINISH_PREPARATION' && guardIsDineInOrder(order)) return $tk.screens.PreparingOrders.ready;
  // An own-delivery order with `DO_ACCEPT`, for example, passes all the cases above and gets
  // `IncomingOrders.moveToNextStateButton` here.
  return buttonIntlIds[commandType];
};
