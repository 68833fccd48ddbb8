import {
  DeliveryDispatchType,
  DeliveryType,
  ExtendedProviderOrderState,
  ProviderActivityStatusForPolling,
  ProviderRejectReason,
} from '../enums/DeliveryProviderAppService';
import { DeliveryProviderRestaurantAppEventType as Type } from '../enums/EventService';
import {
  bool,
  byType,
  enumOf,
  type Fields,
  findProblems,
  type Infer,
  int,
  intFrom,
  list,
  num,
  oneOf,
  optional,
  orNull,
  record,
  text,
  undefinedIfMissing,
} from '../schema';

const identity = record({
  entity_id: record({ type: oneOf('provider'), value: int }),
  provider_id: int,
  provider_ids: list(int),
  group_account_id: optional(int),
});

/** The provider that an event is about, and the event's own fields. */
const ofProvider = <const F extends Fields>(fields: F) => ({ identity, ...fields });

const count = intFrom(0);
const counts = { active_order_count: count, pending_acceptance_order_count: count };
const deliveryType = enumOf(DeliveryType);

const ofOrder = <const F extends Fields>(fields: F) =>
  ofProvider({
    order_id: int,
    full_order_id: text,
    ...counts,
    dispatch_type: enumOf(DeliveryDispatchType),
    delivery_type: deliveryType,
    total_item_price_before_discount_value: undefinedIfMissing(num),
    total_item_price_before_discount_currency: text,
    ...fields,
  });

const fee = { value: optional(num), currency: optional(text) };
const tappedSource = ofProvider({ source: text });
const menuItem = { source: text, stable_id: text, item_id: int, item_name: text, item_type: text };
const unansweredOrder = ofProvider({ order_id: int });
const supportPush = ofProvider({ support_case_id: optional(text), is_case_count_polling_enabled: bool });
const notification = { notification_id: int, notification_type: text };
const status = enumOf(ProviderActivityStatusForPolling);

/** In the statistics, a missing value, null and 0 have different meanings. */
const event = byType({
  [Type.ACCOUNT_RECOVERY_ALREADY_HAVE_PIN_TAPPED]: {},
  [Type.ACCOUNT_RECOVERY_DONT_KNOW_PASSWORD_TAPPED]: {},
  [Type.ACCOUNT_RECOVERY_LOGGED_IN_VIA_PIN]: ofProvider({}),
  [Type.RESTAURANT_APP_OPENED]: ofProvider({
    ...counts,
    app_open_type: oneOf('ui_mounted', 'log_in', 'return_from_background'),
  }),
  [Type.RESTAURANT_APP_CLOSED]: ofProvider({
    ...counts,
    app_close_type: oneOf('close_app_button', 'log_out_button', 'moved_to_background'),
  }),

  [Type.NEW_ORDER_RECEIVED]: ofOrder({
    small_order_fee_value: fee.value,
    small_order_fee_currency: fee.currency,
    delivery_price_value: fee.value,
    delivery_price_currency: fee.currency,
    service_fee_value: fee.value,
    service_fee_currency: fee.currency,
  }),
  [Type.NEW_ORDER_ROW_TAPPED]: ofOrder({}),
  [Type.NEW_ORDER_ACCEPTED]: ofOrder({ original_cooking_time_seconds: num }),
  [Type.NEW_ORDER_ACCEPTED_WITH_COOKING_TIME_ADJUSTMENT]: ofOrder({
    original_cooking_time_seconds: num,
    selected_cooking_time_seconds: num,
    cooking_time_seconds_delta: num,
  }),
  [Type.NEW_ORDER_REJECTION_REQUESTED]: ofOrder({ rejection_reason: enumOf(ProviderRejectReason) }),
  [Type.ETA_SHOWN_TO_PROVIDER_FOR_ORDER]: ofOrder({
    eta_computed_at_order_state: enumOf(ExtendedProviderOrderState),
    expected_preparation_duration_seconds: num,
  }),
  [Type.ETA_INITIALLY_SHOWN_TO_PROVIDER_FOR_SCHEDULED_ORDER]: ofOrder({ expected_pickup_timestamp: num }),
  [Type.NEW_ORDER_OVERLAY_SHOWN]: ofProvider({ pending_acceptance_order_count: count }),
  [Type.NEW_ORDER_COUNT_TAPPED]: ofProvider({ pending_acceptance_order_count: count }),
  [Type.NEW_ORDER_OVERLAY_TAPPED]: ofProvider({
    pending_acceptance_order_count: count,
    delivery_type: deliveryType,
    dispatch_type: enumOf(DeliveryDispatchType),
    focused_order_id: int,
  }),
  [Type.SHOW_PHONE_NUMBER_BUTTON_TAPPED]: ofProvider({
    eater_id: optional(int),
    order_status: enumOf(ExtendedProviderOrderState),
    delivery_type: deliveryType,
    order_id: int,
  }),
  [Type.DID_NOT_RESPOND_ORDER_ROW_TAPPED]: unansweredOrder,
  [Type.DID_NOT_RESPOND_ORDER_HELP_REQUESTED]: unansweredOrder,
  [Type.DID_NOT_RESPOND_ORDER_DISMISSED]: unansweredOrder,

  [Type.ACTIVITY_STATUS_BUTTON_TAPPED]: ofProvider({ source: text, is_busy_mode_on: bool, current_status: status }),
  [Type.ACTIVITY_STATUS_CHANGED]: ofProvider({
    from_status: status,
    to_status: status,
    duration_selected_s: orNull(num),
    inactive_reason: optional(text),
    ...counts,
  }),
  [Type.BUSY_MODE_OPTION_TAPPED]: ofProvider({ current_status: text, duration_selected_s: num }),
  [Type.BUSY_MODE_DESCRIPTION_TAPPED]: tappedSource,
  [Type.HALT_OPERATIONS_BUTTON_TAPPED]: tappedSource,
  [Type.HALT_OPERATIONS_APPLIED]: tappedSource,

  [Type.SHOW_SOLD_OUT_AND_HIDDEN_ITEMS_TAPPED]: tappedSource,
  [Type.MENU_ITEM_TAPPED]: ofProvider(menuItem),
  [Type.MENU_ITEM_AVAILABILITY_OPENED]: ofProvider(menuItem),
  [Type.MENU_ITEM_AVAILABILITY_UPDATED]: ofProvider({ ...menuItem, from_state: text, to_state: text }),
  [Type.MENU_SEARCH_OPENED]: ofProvider({}),
  [Type.MENU_SEARCH_SUBMITTED]: ofProvider({ query: text }),
  [Type.MENU_SEARCH_RESULTS_SHOWN]: ofProvider({ query: text, result_count: count }),

  [Type.SUPPORT_ENTRY_POINT_LAUNCHED]: ofProvider({
    entry_point_type: oneOf('General', 'ActiveOrder', 'PastOrder'),
    active_order_id: orNull(int),
    active_order_state: orNull(enumOf(ExtendedProviderOrderState)),
    is_case_count_polling_enabled: bool,
  }),
  [Type.SUPPORT_PUSH_RECEIVED]: supportPush,
  [Type.SUPPORT_PUSH_TAPPED]: supportPush,
  [Type.NOTIFICATION_BELL_TAPPED]: ofProvider({ has_unread_notifications: bool }),
  [Type.NOTIFICATION_ROW_TAPPED]: ofProvider({ ...notification, is_unread: bool }),
  [Type.NOTIFICATION_PUSH_RECEIVED]: ofProvider(notification),
  [Type.NOTIFICATION_DIALOG_CTA_TAPPED]: ofProvider({ ...notification, notification_cta_type: text }),
  [Type.AIR_ALERT_MODAL_SHOWN]: ofProvider({ air_alert_action_id: int, affected_orders_count: count }),
  [Type.AIR_ALERT_MODAL_CLICKED]: ofProvider({ air_alert_action_id: int }),
});
/** An event without the device properties, which the app adds before it sends the event. */
export type AnalyticsEvent = Infer<typeof event>;

const withDevice = record({
  device_properties: record({
    version: text,
    verbose_app_version: text,
    device_os_version: text,
    session_id: text,
    language: text,
    device_local_epoch_timestamp_millis: int,
  }),
});
export type DeviceProperties = Infer<typeof withDevice>['device_properties'];

/** The platform stores any event, but can't evaluate those with problems. */
export const findEventProblems = (sent: unknown) =>
  [...findProblems(event, sent), ...findProblems(withDevice, sent)].map(({ message }) => message);
