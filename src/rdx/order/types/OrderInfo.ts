import type {
  CourierOrderState,
  ExtendedProviderOrderState,
  ProviderIcon,
} from '@/api/contract/enums/DeliveryProviderAppService';
import { asWritten, type ValueOf } from '@/api/contract/enums/named';
import type { ApiOrderDetails, Basket, OwnDeliveryInfo } from '@/api/contract/records/order';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { LocalisedString } from '@/foundation/texts/localisedString';
import type { IconName } from '@/uikit/tokens/iconGlyphs';
import type { OrderCommand } from './OrderCommand';
import type { OrderId } from './orderIds';

/** The theme maps these to actual colours. */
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

/** Kinds of pins, with which the order list calls attention to an order. */
export const OrderNotificationPinType = asWritten('UNACCEPTED', 'START_PREPARING', 'FAILED');
export type OrderNotificationPinType = ValueOf<typeof OrderNotificationPinType>;

/** How the time left is shown: counting down, as a time of day, or not at all. */
export const OrderETAType = { COUNTDOWN: 'countdown', SCHEDULED_TIME: 'scheduledTime', EMPTY: 'empty' } as const;
export type OrderETAType = ValueOf<typeof OrderETAType>;

export interface TextHighlight {
  highlight_background?: boolean;
  color?: ColorType;
  icons?: IconName[];
}

/** A text as it is, or a translated message with its values. */
export interface OrderDisplayText {
  text?: string;
  intl_props?: { intl_id: MessageId; intl_values?: Record<string, string | number> };
  highlight?: TextHighlight;
  /** Replaces `highlight` while the row is selected. */
  highlight_on_focus?: TextHighlight;
}

interface PlainText {
  text: string;
}

export interface OrderClientInfo {
  /** Only for the provider's own driver. */
  address?: Omit<OwnDeliveryInfo, 'delivery_address_second_line'> & { address2?: string };
  partial_name: PlainText;
  phone_number: PlainText;
  vat_code?: PlainText;
  postal_code?: PlainText;
}

/** Who picks up the order. Only the text is set if there is no courier. */
export interface OrderCourierInfo {
  partial_name: OrderDisplayText;
  courier_state?: CourierOrderState;
  eta_highlight?: ColorType;
  phone_number?: PlainText;
  courier_id?: number;
}

export interface ShortDeliveryInfo {
  partial_name: OrderDisplayText;
  eta_highlight?: ColorType;
  eta_highlight_on_focus?: ColorType;
  courier_state?: CourierOrderState;
}

/** The order as a row of the list. */
export interface ShortOrderInfo {
  order_state_timestamps: Pick<
    ApiOrderDetails,
    'created_at' | 'timestamp_when_preparation_was_started' | 'expected_timestamp_when_preparation_is_ready'
  >;
  type: ShortOrderType;
  delivery_info: ShortDeliveryInfo;
  status_label?: OrderDisplayText;
  should_start_progress_bar: boolean;
  eta_type: OrderETAType;
}

export interface HeaderEta {
  value_intl_id: MessageId;
}

export interface InfoEta extends HeaderEta {
  text_intl_id: MessageId;
  client_name: string | null;
  should_hide_eta_value: boolean;
}

/** Prices, already formatted by the platform. */
export interface TotalPriceBreakdownTexts {
  final_price: string;
  final_price_secondary_currency?: string;
  delivery_fee?: string;
  small_order_fee?: string;
  service_fee?: string;
}

export interface TotalDiscount {
  value?: number;
  currency: string;
  price_str: string;
  /** The discount is shown once for the whole order, and items at their full price. */
  is_capped?: boolean;
}

/** What the app itself stores about an order. These marks are kept when the order is fetched again. */
export interface OrderClientMarks {
  /** The order was not known before its last fetch. */
  is_new: boolean;
  has_new_state: boolean;
  /** Two whole numbers with a point between them, not a decimal number: 20.5 comes before 20.45. */
  full_sorting_key: string;
  is_visible: boolean;
  should_show_start_preparation_alert: boolean;
  is_start_preparation_alert_dismissed: boolean;
  is_scheduled_order_preparation_confirmed: boolean;
  is_instant_start_preparation_order?: boolean;
  /** False once staff have seen the failure; undefined if the order hasn't failed. */
  should_show_failure_alert?: boolean;
}

type CopiedField =
  | 'order_id'
  | 'full_order_id'
  | 'order_reference_id'
  | 'provider_id'
  | 'payment_info_list'
  | 'total_item_price'
  | 'should_start_preparation_immediately'
  | 'delivery_type'
  | 'dispatch_type'
  | 'timestamp_when_preparation_was_finished'
  | 'expected_timestamp_when_waiting_confirmation_expires';

/** An order, derived from the platform's record and the provider's settings. */
export interface MappedOrderInfo extends Pick<ApiOrderDetails, CopiedField> {
  /** The platform's record, unchanged. */
  initial_order_details: ApiOrderDetails;
  provider_name?: LocalisedString;
  provider_icon?: ProviderIcon;
  /** The platform's state, except for scheduled takeaway orders, whose preparation starts only in the app. */
  state: ExtendedProviderOrderState;
  /** Finished: nothing more is to be done with the order. */
  should_be_dismissed: boolean;
  can_be_rejected: boolean;
  eater: OrderClientInfo;
  courier: OrderCourierInfo;
  scheduled_order: { pick_up_timestamp?: number; is_preparing_stage: boolean } | null;
  fail_reason?: OrderDisplayText;
  items: Basket[];
  total: OrderDisplayText;
  total_secondary_currency?: string;
  total_price_breakdown?: TotalPriceBreakdownTexts;
  total_discount?: TotalDiscount;
  /** The secondary command, then the primary one if there is any. */
  commands: OrderCommand[];
  /** Commands that the app runs by itself. */
  automatic_commands?: OrderCommand[];
  additional_notes: OrderDisplayText[];
  printer?: { order_type_intl_id: MessageId };
  short: ShortOrderInfo;
  details: { is_footer_fixed: boolean };
  show_info_eta: InfoEta | null;
  /** The order's group in the list. The lowest number comes first. */
  sorting_key: number;
  delay_panel: { show_delay_panel: boolean };
  notification_pin: { type: OrderNotificationPinType } | null;
  header_eta: HeaderEta | null;
  /** Seconds. */
  average_cooking_time?: number;
  item_group_id: number | null;
  version: number | null;
  dine_in_table_info: NonNullable<ApiOrderDetails['dine_in_table_info']> | null;
  waiter_tip: string | null;
  is_instant_parallel_order: boolean;
}

/** An order in the store. */
export interface OrderInfo extends MappedOrderInfo, OrderClientMarks {
  /** In seconds, as agreed when staff accepted the order. The next fetch removes it: by then, the polls have the time. */
  client_stored_agreed_preparation_duration_seconds?: number;
}

export type OrdersMap = Record<OrderId, OrderInfo>;

/** The marks that are used when the order is mapped again. */
export type AppLocalOrderState = Pick<
  OrderInfo,
  | 'is_scheduled_order_preparation_confirmed'
  | 'is_start_preparation_alert_dismissed'
  | 'is_instant_start_preparation_order'
>;
