/*
 * Maps one order record from the platform to the record that the app keeps, with the texts to show
 * and the commands on offer. The flags are derived from the record as it came. A working copy then
 * carries the app's own view of the state, and the sorting key, commands, texts and dismissal are
 * derived from that copy. The incoming record is not changed and travels along in the result. The
 * outcome also depends on the clock, so the same record can map to another state later.
 */
import { type DeliveryType, ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { ApiOrderDetails, CookingDurations, OwnDeliveryInfo } from '@/api/contract/records/order';
import { replaceGeorgianUppercaseChars } from '@/foundation/texts/replaceGeorgianUppercaseChars';
import { isAdjustedLocalTimeAtOrAfterDeadline } from '@/foundation/time/comparisons';
import {
  isScheduledOrder,
  isTakeawayScheduledOrder,
  type MappedOrderInfo,
  type OrderClientInfo,
  toOrderId,
} from '@/rdx/order/types';
import { canRejectOrder, generateAutomaticCommands, generateCommandsForOrder, shouldShowDelayPanel } from './commands';
import { getDeliveryInfo } from './deliveryInfo';
import {
  getOrderInfoMappingContext,
  type OrderFlags,
  type OrderInfoMappingConfig,
  type OrderInfoMappingContext,
} from './mappingContext';
import {
  generateAdditionalNotes,
  getFailedReason,
  getHeaderEta,
  getNotificationPin,
  getPrinterInfo,
  getShortOrderInfo,
  getShowInfoETA,
  getTotal,
} from './orderTexts';
import { getTotalDiscount, getTotalPriceBreakdownWithFlags } from './prices';

const getAddress = ({ delivery_address_second_line, ...info }: OwnDeliveryInfo): OrderClientInfo['address'] => ({
  ...info,
  address2: delivery_address_second_line,
});

/**
 * For an empty text there is no object at all, so a check for the object is enough.
 */
const optionalText = (text: string | undefined) => (text ? { text } : undefined);

/** The customer. The address is only included for orders that the provider delivers itself. */
const getEaterInfo = (
  { eater, eater_address_details }: ApiOrderDetails,
  { is_own_delivery_enabled_for_order }: OrderFlags,
): OrderClientInfo => ({
  address:
    is_own_delivery_enabled_for_order && eater.own_delivery_info ? getAddress(eater.own_delivery_info) : undefined,
  partial_name: { text: eater.partial_name },
  phone_number: { text: eater.phone_number },
  vat_code: optionalText(eater.vat_code),
  postal_code: optionalText(eater_address_details.postal_code),
});

/** The groups of the order list. The lowest number comes first. */
const groups: Record<ExtendedProviderOrderState, number> = {
  dispatch_first_init: 10,
  waiting_confirmation: 10,
  waiting_preparing_confirmation: 20,
  preparing: 20,
  accepted: 20,
  waiting_pickup: 30,
  failed: 40,
  rejected: 40,
  did_not_respond: 40,
  picked_up: 40,
  delivered: 50,
};

/** Accepted orders are further down where the platform decides when to start the preparation. */
const getSortingKey = ({ provider_state_for_app: state }: ApiOrderDetails, flags: OrderFlags) => {
  // Takeaway is left out because the app itself times scheduled takeaway orders, through the local
  // state.
  const isPlatformTiming = flags.is_non_instant_parallel_enabled_for_order && !flags.is_delivery_type_takeaway;
  // The state is the local one here. With the non-instant flow on, an accepted order for own
  // delivery gets 30 and stands level with those waiting for pickup, while an accepted takeaway
  // order keeps 20.
  return state === 'accepted' && isPlatformTiming ? 30 : groups[state];
};

/**
 * Own delivery is absent because the provider still has to bring the order after pickup; it is
 * dismissed at "delivered" instead. A type in neither place, such as "dine_out", is not dismissed
 * by this calculation.
 */
const finishedOncePickedUp: DeliveryType[] = ['robot', 'platform', 'takeaway', 'dine_in'];

/** Finished orders are dismissed automatically. */
const calculateShouldBeDismissed = ({ provider_state_for_app: state, delivery_type }: ApiOrderDetails) =>
  state === 'picked_up'
    ? finishedOncePickedUp.includes(delivery_type)
    : state === 'delivered' && delivery_type === 'own_delivery';

/**
 * Returns a copy, since the person belongs to the record that is kept unchanged as
 * initial_order_details. The type parameter lets eater and courier keep their own types.
 */
const makeNameDisplayable = <Person extends { partial_name: string }>(person: Person): Person => ({
  ...person,
  partial_name: replaceGeorgianUppercaseChars(person.partial_name),
});

/** The record with the state that the app shows, and with names in letters that every tablet can display. */
const makeWorkingCopy = (record: ApiOrderDetails, config: OrderInfoMappingConfig): ApiOrderDetails => ({
  ...record,
  full_order_id: record.full_order_id || toOrderId(record.order_id),
  eater: makeNameDisplayable(record.eater),
  courier: record.courier ? makeNameDisplayable(record.courier) : null,
  provider_state_for_app: generateLocalOrderState(record, config),
});

/**
 * Expects the working copy, in which an empty full_order_id has been filled in from order_id.
 * Optional details that are absent become null here, so the result has no undefined in their
 * place.
 */
const copyFields = (order: ApiOrderDetails) => ({
  order_id: order.order_id,
  full_order_id: order.full_order_id,
  order_reference_id: order.order_reference_id,
  provider_id: order.provider_id,
  payment_info_list: order.payment_info_list,
  total_item_price: order.total_item_price,
  should_start_preparation_immediately: order.should_start_preparation_immediately,
  delivery_type: order.delivery_type,
  dispatch_type: order.dispatch_type,
  timestamp_when_preparation_was_finished: order.timestamp_when_preparation_was_finished,
  expected_timestamp_when_waiting_confirmation_expires: order.expected_timestamp_when_waiting_confirmation_expires,
  items: order.user_baskets,
  item_group_id: order.item_group_id ?? null,
  dine_in_table_info: order.dine_in_table_info ?? null,
  waiter_tip: order.waiter_tip?.price_str ?? null,
});

const getScheduledDetails = (order: ApiOrderDetails): MappedOrderInfo['scheduled_order'] => {
  // This has to be the local state. For a scheduled takeaway order whose time has come, the
  // platform still says "accepted", and the raw record would give is_preparing_stage false.
  const state = order.provider_state_for_app;
  if (!isScheduledOrder(order)) return null;
  return {
    pick_up_timestamp: order.expected_timestamp_when_preparation_is_ready,
    is_preparing_stage: state === 'waiting_preparing_confirmation' || state === 'preparing',
  };
};

/**
 * The durations are undefined both for an order that is not waiting for confirmation and for one
 * whose request failed or came too late. The commands then get null and an empty list, and the
 * order is mapped all the same.
 */
const makeCommands = (
  order: ApiOrderDetails,
  context: OrderInfoMappingContext,
  durations: CookingDurations | undefined,
) => ({
  can_be_rejected: canRejectOrder(order),
  commands: generateCommandsForOrder(
    order.full_order_id,
    order,
    context,
    durations?.cooking_durations_seconds ?? null,
    durations?.cooking_duration_input_items ?? [],
  ),
  automatic_commands: generateAutomaticCommands(order, context),
  delay_panel: { show_delay_panel: shouldShowDelayPanel(order, context) },
});

const makeDisplayParts = (order: ApiOrderDetails, context: OrderInfoMappingContext) => {
  const { flags } = context;
  return {
    eater: getEaterInfo(order, flags),
    courier: getDeliveryInfo(order, flags),
    fail_reason: getFailedReason(order),
    total: getTotal(order, flags),
    total_secondary_currency: order.total_item_price.price_str_secondary_currency,
    total_price_breakdown: getTotalPriceBreakdownWithFlags(order.total_price_breakdown, flags),
    total_discount: getTotalDiscount(order.total_item_price),
    additional_notes: generateAdditionalNotes(order, flags),
    printer: getPrinterInfo(order),
    short: getShortOrderInfo(order, flags),
    details: { is_footer_fixed: order.provider_state_for_app !== 'waiting_confirmation' },
    show_info_eta: getShowInfoETA(order, flags),
    notification_pin: getNotificationPin(order, context),
    header_eta: getHeaderEta(order, flags),
  };
};

/** Maps an order, without the marks that the app itself stores. Throws if the order's state is unknown. */
export const mapOrder = (
  record: ApiOrderDetails,
  config: OrderInfoMappingConfig,
  durations: CookingDurations | undefined,
  version: number | null,
): MappedOrderInfo => {
  const context = getOrderInfoMappingContext(record, config);
  // Can throw on an unknown state, before any part of the result is built.
  const order = makeWorkingCopy(record, config);
  return {
    initial_order_details: record,
    ...copyFields(order),
    provider_name: config.provider_name,
    provider_icon: config.provider_icon,
    average_cooking_time: config.provider_average_cooking_time,
    state: order.provider_state_for_app,
    should_be_dismissed: calculateShouldBeDismissed(order),
    scheduled_order: getScheduledDetails(order),
    ...makeCommands(order, context, durations),
    ...makeDisplayParts(order, context),
    sorting_key: getSortingKey(order, context.flags),
    version,
    is_instant_parallel_order: context.flags.is_instant_parallel_enabled_for_order,
  };
};

/**
 * Held as plain strings so that a state outside the enum can be tested at all; the type of the
 * record alone does not keep one out at run time.
 */
const knownStates = new Set<string>(Object.values(ExtendedProviderOrderState));

/**
 * Only for scheduled takeaway orders: the platform starts all others. Without the provider's cooking time, the preparation
 * starts at the pickup time.
 */
export const isTimeToPrepare = (order: ApiOrderDetails, averageCookingTime = 0) => {
  // A missing time and a zero both count as no deadline, and the order then stays as the platform
  // reports it.
  const deadline = order.expected_timestamp_when_preparation_is_ready;
  if (!isTakeawayScheduledOrder(order) || !deadline) return false;
  // True from the moment when the remaining time equals the cooking time. With the order due in
  // 600 seconds, a cooking time of 600 gives true and 599 gives false; with 0 it turns true at the
  // due time itself.
  return isAdjustedLocalTimeAtOrAfterDeadline({ deadline, adjustmentSeconds: averageCookingTime });
};

/** For the platform, scheduled takeaway orders stay in "accepted". The app decides when their preparation starts. */
const generateLocalOrderState = (
  order: ApiOrderDetails,
  config: OrderInfoMappingConfig,
): ExtendedProviderOrderState => {
  const state = order.provider_state_for_app;
  // An unknown state would have no group in the list and so no sorting key. generateOrdersMap
  // catches the error for this one order, notes it among the failures and goes on with the next.
  if (!knownStates.has(state)) throw new Error(`Unknown order state: ${state}`);
  // Only "accepted" is ever replaced. Once the platform reports a later state, that one wins over
  // the clock and over the app's marks.
  if (state !== 'accepted' || !isTimeToPrepare(order, config.provider_average_cooking_time)) return state;
  // An order without a stored entry counts as not confirmed.
  const isConfirmed =
    config.app_local_order_state_map[order.full_order_id]?.is_scheduled_order_preparation_confirmed === true;
  return isConfirmed ? 'preparing' : 'waiting_preparing_confirmation';
};
