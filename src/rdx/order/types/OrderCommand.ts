import type { ProviderRejectReason } from '@/api/contract/enums/DeliveryProviderAppService';
import { asWritten, type ValueOf } from '@/api/contract/enums/named';
import type { AudioName } from '@/foundation/sounds/AudioName';
import type { OrderId } from './orderIds';

/** Commands that need input from staff. */
export const OrderCommandWithUserInputType = asWritten('DO_DELAY', 'DO_REJECT');
export type OrderCommandWithUserInputType = ValueOf<typeof OrderCommandWithUserInputType>;

export const OrderCommandType = asWritten(
  'OPEN_DELAY',
  'OPEN_REJECT',
  'OPEN_CONTACT_CUSTOMER',
  'OPEN_CONTACT_COURIER',
  'OPEN_CONTACT_SUPPORT',
  'NAVIGATE_TO_LIST_AND_OPEN_DETAILS',
  'NAVIGATE_TO_LIST',
  'OPEN_HELP',
  'OPEN_RECEIVE_TAKEAWAY_CASH',
  'DO_CONFIRM_TAKEAWAY_CASH',
  'DO_REJECT_TAKEAWAY_CASH',
  'OPEN_RECEIVE_COURIER_CASH',
  'DO_CONFIRM_COURIER_CASH',
  'DO_REJECT_COURIER_CASH',
  'OPEN_RECEIVE_OWN_DELIVERY_CASH',
  'DO_CONFIRM_OWN_DELIVERY_CASH',
  'DO_REJECT_OWN_DELIVERY_CASH',
  'DO_DISMISS',
  'DO_ACCEPT',
  'DO_START_PREPARATION',
  'DO_START_WAITING_FOR_PREP_CONFIRMATION',
  'DO_FINISH_PREPARATION',
  'DO_PICKED_UP',
  'DO_DELIVERED',
);
export type OrderCommandType = ValueOf<typeof OrderCommandType>;

/** For the reason "out of stock": the dishes to take off the menu. Empty for all other reasons. */
export interface RejectReasonData {
  out_of_stock_requests?: {
    menu_item_id: number;
    to_status: 'out_of_stock';
    should_schedule_in_stock_transition: true;
  }[];
}

export interface OrderCommandPayload {
  /** Missing only for commands that concern no single order. */
  order_id?: OrderId;
  /** In seconds: all that staff can choose from, and those that the platform recommends or advises against. */
  cooking_durations?: number[] | null;
  recommended_cooking_durations?: number[];
  discouraged_cooking_durations?: number[];
  /** Staff start the preparation before the platform tells them to. */
  is_instant_parallel_escape_hatch?: boolean;
  /** The preparation of a scheduled order starts in the app only: nothing is sent to the platform. */
  is_mock_scheduled_order_state_transition?: boolean;
  delay_time_in_seconds?: number;
  reason?: ProviderRejectReason;
  reason_data?: RejectReasonData;
}

/** The sound that announces an automatic command. Of several, the one with the lowest priority number plays. */
export interface OrderCommandSound {
  type: AudioName;
  priority: number;
  max_duration_millis?: number;
}

/** Something that staff, or the app by itself, can do with an order. */
export interface OrderCommand {
  type: OrderCommandType | OrderCommandWithUserInputType;
  payload: OrderCommandPayload;
  /** The button is shown but cannot be pressed. */
  disabled?: boolean;
  /** Runs after this command has succeeded, in the landscape layout. */
  on_success_command?: OrderCommand;
  on_success_command_portrait_mode?: OrderCommand;
  sound?: OrderCommandSound;
  /** For automatic commands: don't run it when the order has just arrived. */
  skip_on_init?: boolean;
}

export const guardIsOrderCommand = (command: OrderCommand): command is OrderCommand & { type: OrderCommandType } =>
  Object.hasOwn(OrderCommandType, command.type);

export const guardIsOrderCommandWithUserInput = (
  command: OrderCommand,
): command is OrderCommand & { type: OrderCommandWithUserInputType } =>
  Object.hasOwn(OrderCommandWithUserInputType, command.type);

const commandsWithLoadingIndicator = new Set<OrderCommand['type']>([
  'DO_ACCEPT',
  'DO_START_WAITING_FOR_PREP_CONFIRMATION',
  'DO_START_PREPARATION',
  'DO_FINISH_PREPARATION',
  'DO_PICKED_UP',
  'DO_DELIVERED',
  'DO_CONFIRM_COURIER_CASH',
  'DO_REJECT_COURIER_CASH',
  'DO_CONFIRM_TAKEAWAY_CASH',
  'DO_CONFIRM_OWN_DELIVERY_CASH',
  'DO_DELAY',
  'DO_REJECT',
]);

/** True for commands that wait for the platform. */
export const checkOrderCommandHasLoadingIndicator = ({ type }: OrderCommand) => commandsWithLoadingIndicator.has(type);

/** True for commands that open a dialog about cash. Their buttons show the amount. */
export const checkIsCashCommand = ({ type }: OrderCommand) =>
  type === 'OPEN_RECEIVE_COURIER_CASH' ||
  type === 'OPEN_RECEIVE_TAKEAWAY_CASH' ||
  type === 'OPEN_RECEIVE_OWN_DELIVERY_CASH';
