// Orders for tests. The default is a new order for a courier, which waits to be accepted.
import type { ApiOrderDetails } from '@/api/contract/records/order';
import type { PollingOrder } from '@/api/contract/records/polling';
import type { OrderInfo } from '../types';

/**
 * One object for all records made here: `total_item_price` refers to it and `makeOrderInfo` shows
 * its `price_str`. A test that changes `total_item_price` must therefore pass its own `total` as
 * well.
 */
const price = { value: 21, currency: 'EUR', price_str: '€21.00' };

/**
 * `full_order_id` follows the number in `changes`: 7 gives "7". A group of a table must pass its
 * own, such as "500-1". The changes are spread last and only at the top level, so a nested object
 * such as `eater` is replaced as a whole.
 */
export const makeApiOrder = (changes: Partial<ApiOrderDetails> = {}): ApiOrderDetails => ({
  order_id: 500,
  full_order_id: String(changes.order_id ?? 500),
  order_reference_id: 'A1B2',
  provider_id: 42,
  provider_state: 'waiting_confirmation',
  provider_state_for_app: 'waiting_confirmation',
  order_type: 'parallel',
  delivery_type: 'platform',
  dispatch_type: 'instant',
  should_start_preparation_immediately: true,
  payment_info_list: [],
  warnings: { alco_items: false, takeaway_order: false, tarv_payment: false, cash_payment: false },
  eater: { user_id: 9001, partial_name: 'Ann B.', phone_number: '+3725550101' },
  is_eater_phone_number_masked: false,
  eater_address_details: {},
  courier: null,
  created_at: 1_700_000_000,
  timestamp_when_preparation_was_started: null,
  timestamp_when_preparation_was_finished: null,
  expected_timestamp_when_preparation_is_ready: 1_700_000_900,
  expected_timestamp_when_waiting_confirmation_expires: 1_700_000_300,
  total_item_price: price,
  user_baskets: [{ user_basket_id: 1, items: [] }],
  ...changes,
});

/**
 * Of the changes, only `order_id` reaches the platform's record. With `provider_id: 7`, the order
 * has 7, but `initial_order_details` still has 42. Changing `state` likewise leaves `short.type`
 * and `notification_pin` those of an unaccepted order.
 */
export const makeOrderInfo = (changes: Partial<OrderInfo> = {}): OrderInfo => {
  // Built with the changed number, so that `order_id`, `full_order_id` and the record inside
  // agree: 7 and "7".
  const details = makeApiOrder({ order_id: changes.order_id ?? 500 });
  // The record is spread first, because the fields below replace some of its values with another
  // shape, such as `eater` and `courier`.
  return {
    ...details,
    initial_order_details: details,
    state: 'waiting_confirmation',
    should_be_dismissed: false,
    can_be_rejected: true,
    eater: { partial_name: { text: 'Ann B.' }, phone_number: { text: '' } },
    courier: { partial_name: { text: '' } },
    scheduled_order: null,
    items: details.user_baskets,
    total: { text: price.price_str },
    total_price_breakdown: undefined,
    commands: [],
    additional_notes: [],
    short: {
      order_state_timestamps: details,
      type: 'NotAccepted',
      delivery_info: { partial_name: { text: '' } },
      should_start_progress_bar: false,
      eta_type: 'countdown',
    },
    details: { is_footer_fixed: false },
    show_info_eta: null,
    sorting_key: 10,
    delay_panel: { show_delay_panel: false },
    notification_pin: { type: 'UNACCEPTED' },
    header_eta: null,
    item_group_id: null,
    version: 1,
    dine_in_table_info: null,
    waiter_tip: null,
    is_instant_parallel_order: false,
    is_new: true,
    has_new_state: true,
    full_sorting_key: '10.0',
    is_visible: true,
    should_show_start_preparation_alert: false,
    is_start_preparation_alert_dismissed: false,
    is_scheduled_order_preparation_confirmed: false,
    ...changes,
  };
};

/** By full id, as in the store. */
export const mapOrders = (...orders: OrderInfo[]) =>
  Object.fromEntries(orders.map((order) => [order.full_order_id, order]));

/**
 * Matches the defaults of `makeApiOrder`: order 500 of provider 42, with 900 seconds left. The
 * states don't follow each other: a changed `provider_state` leaves `order_state` and
 * `eta_computed_at_state` as they are, so `shouldTreatAsEtaUpdate` sees no new estimate between
 * two such polls.
 */
export const makePollingOrder = (changes: Partial<PollingOrder> = {}): PollingOrder => ({
  order_id: 500,
  provider_id: 42,
  provider_state: 'waiting_confirmation',
  order_state: 'waiting_acceptance',
  version: 1,
  courier: null,
  order_preparation_eta: {
    eta_computed_at_state: 'waiting_confirmation',
    remaining_preparation_duration_seconds: 900,
    total_preparation_duration_seconds: 900,
  },
  order_preparation_eta_behaviour: { do_hide_order: false },
  ...changes,
});
