import { asWritten, type ValueOf } from '@/api/contract/enums/named';

/** Kinds of the full-screen order alert. */
export const OrderAlertType = asWritten('failedOrder', 'incomingOrder', 'scheduledOrder');
export type OrderAlertType = ValueOf<typeof OrderAlertType>;

/** What a colour means; the theme gives each of them a colour of its own. */
export const ColorType = asWritten('green', 'darkGreen', 'red', 'yellow', 'white', 'neutral', 'purple', 'gray');
export type ColorType = ValueOf<typeof ColorType>;

/** Kinds of rows in the order list. */
export const ShortOrderType = asWritten(
  'Normal',
  'NotAccepted',
  'Failed',
  'Scheduled',
  'ScheduledNotAccepted',
  'DineIn',
);
export type ShortOrderType = ValueOf<typeof ShortOrderType>;

/** What the order list calls attention to. */
export const OrderNotificationPinType = asWritten('UNACCEPTED', 'START_PREPARING', 'FAILED');
export type OrderNotificationPinType = ValueOf<typeof OrderNotificationPinType>;

/** Commands that carry what staff entered. */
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

/** How the time left is shown: counting down, as a time of day, or not at all. */
export const OrderETAType = { COUNTDOWN: 'countdown', SCHEDULED_TIME: 'scheduledTime', EMPTY: 'empty' } as const;
export type OrderETAType = ValueOf<typeof OrderETAType>;
