import type { ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { ApiOrderDetails } from '@/api/contract/records/order';
import type { MessageId } from '@/foundation/keys/messageIds';
import {
  getAmountToPay,
  guardIsDineInOrder,
  type HeaderEta,
  type InfoEta,
  isOrderFailedReason,
  isOrderTransitionByApp,
  type OrderDisplayText,
  type OrderETAType,
  type OrderInfo,
  type OrderNotificationPinType,
  type ShortOrderInfo,
  type ShortOrderType,
} from '@/rdx/order/types';
import { failureReasonIntlIds } from './commandTexts';
import { getShortDeliveryInfo, message, onBackground } from './deliveryInfo';
import type { OrderFlags, OrderInfoMappingContext } from './mappingContext';
import { checkIfProviderHaveToTakeCash, getCashOnPickupPaymentInfo, getTotalPriceBreakdownWithFlags } from './prices';

type State = ExtendedProviderOrderState;

const { infoETA, warnings } = $tk.components.OrderCard;

const unaccepted: State[] = ['dispatch_first_init', 'waiting_confirmation'];
const unfinished: State[] = [...unaccepted, 'accepted', 'waiting_preparing_confirmation', 'preparing'];

/** Until the kitchen has to start, a scheduled order shows the agreed time of day. */
const isInScheduledStage = (state: State, flags: OrderFlags) =>
  flags.is_dispatch_type_scheduled && state !== 'waiting_preparing_confirmation' && state !== 'preparing';

const getValueIntlId = (state: State, flags: OrderFlags) =>
  isInScheduledStage(state, flags) ? infoETA.scheduledValue : infoETA.value;

const describeArrival = (order: ApiOrderDetails, flags: OrderFlags): Omit<InfoEta, 'value_intl_id'> => {
  const state = order.provider_state_for_app;
  const isScheduled = isInScheduledStage(state, flags);
  const unnamed = { client_name: null, should_hide_eta_value: false };
  if (flags.is_delivery_type_takeaway) {
    const text_intl_id = isScheduled ? infoETA.scheduledPickup : infoETA.pickup;
    return { text_intl_id, client_name: order.eater.partial_name, should_hide_eta_value: false };
  }
  if (flags.is_own_delivery_enabled_for_order) {
    return { text_intl_id: isScheduled ? infoETA.ownDeliveryScheduled : infoETA.ownDelivery, ...unnamed };
  }
  const isPreparationDeferred = order.should_start_preparation_immediately === false;
  if (state === 'waiting_confirmation' && isPreparationDeferred && !order.courier) {
    return { text_intl_id: infoETA.deferredPreparationNoCourierV2, client_name: null, should_hide_eta_value: true };
  }
  return { text_intl_id: isScheduled ? infoETA.scheduledRegular : infoETA.regular, ...unnamed };
};

/** When the order will be picked up. Shown on the order card before the preparation starts. */
export const getShowInfoETA = (order: ApiOrderDetails, flags: OrderFlags): InfoEta | null => {
  const state = order.provider_state_for_app;
  const isShown = unaccepted.includes(state) || (flags.is_dispatch_type_scheduled && state === 'accepted');
  if (flags.is_dine_in || !isShown) return null;
  return { ...describeArrival(order, flags), value_intl_id: getValueIntlId(state, flags) };
};

export const getHeaderEta = (order: ApiOrderDetails, flags: OrderFlags): HeaderEta | null => {
  const state = order.provider_state_for_app;
  const runsFromPreparation = flags.is_non_instant_parallel_enabled_for_order && !flags.is_delivery_type_takeaway;
  const isShown = runsFromPreparation ? state === 'preparing' : unfinished.includes(state);
  return isShown ? { value_intl_id: getValueIntlId(state, flags) } : null;
};

const timesOfScheduledOrder: Partial<Record<State, OrderETAType>> = {
  waiting_confirmation: 'scheduledTime',
  accepted: 'scheduledTime',
  waiting_preparing_confirmation: 'countdown',
  preparing: 'countdown',
};

/** The countdown starts when the order is the kitchen's job: at once, or only when the preparation starts. */
const getEtaType = (
  state: State,
  isNonInstantParallel: boolean,
  isOwnDeliveryEnabled: boolean,
  isTakeaway: boolean,
  isScheduled: boolean,
  isDineIn: boolean,
): OrderETAType => {
  if (isDineIn) return 'empty';
  if (isScheduled) return timesOfScheduledOrder[state] ?? 'empty';
  const runsFromPreparation = isNonInstantParallel && !isOwnDeliveryEnabled && !isTakeaway;
  const runningStates: State[] = runsFromPreparation
    ? ['preparing']
    : ['waiting_confirmation', 'accepted', 'preparing'];
  return runningStates.includes(state) ? 'countdown' : 'empty';
};

/** "Done", for orders that wait to be picked up. */
const getStatusLabel = (order: ApiOrderDetails, flags: OrderFlags): OrderDisplayText | undefined =>
  flags.is_non_instant_parallel_enabled_for_order &&
  order.delivery_type !== 'own_delivery' &&
  order.provider_state_for_app === 'waiting_pickup'
    ? { ...message($tk.components.OrderRow.status.done), highlight: { color: 'green' } }
    : undefined;

const getShortOrderType = (isScheduled: boolean, isAccepted: boolean): ShortOrderType => {
  if (isScheduled) return isAccepted ? 'Scheduled' : 'ScheduledNotAccepted';
  return isAccepted ? 'Normal' : 'NotAccepted';
};

/** The order as a row of the list. */
export const getShortOrderInfo = (order: ApiOrderDetails, flags: OrderFlags): ShortOrderInfo => {
  const state = order.provider_state_for_app;
  return {
    order_state_timestamps: {
      created_at: order.created_at,
      timestamp_when_preparation_was_started: order.timestamp_when_preparation_was_started,
      expected_timestamp_when_preparation_is_ready: order.expected_timestamp_when_preparation_is_ready,
    },
    type: getShortOrderType(flags.is_dispatch_type_scheduled, state !== 'waiting_confirmation'),
    delivery_info: getShortDeliveryInfo(order, flags.is_own_delivery_enabled_for_order),
    status_label: getStatusLabel(order, flags),
    should_start_progress_bar: state !== 'dispatch_first_init' && state !== 'waiting_confirmation',
    eta_type: getEtaType(
      state,
      flags.is_non_instant_parallel_enabled_for_order,
      flags.is_own_delivery_enabled_for_order,
      flags.is_delivery_type_takeaway,
      flags.is_dispatch_type_scheduled,
      flags.is_dine_in,
    ),
  };
};

const warningIntlIds: Record<string, MessageId> = {
  alco_items: warnings.alcoOrder,
  takeaway_order: warnings.pickupOrder,
  tarv_payment: warnings.tarvPayment,
  cash_payment: warnings.cashPayment,
};

/** Warnings that this version of the app doesn't know are left out. */
const getWarnings = (order: ApiOrderDetails): OrderDisplayText[] =>
  Object.entries(order.warnings).flatMap(([name, isGiven]) => {
    const intl_id = isGiven === true && warningIntlIds[name];
    return intl_id ? { intl_props: { intl_id }, highlight: { highlight_background: true, color: 'neutral' } } : [];
  });

const isWaitingForPlatform = (order: ApiOrderDetails, flags: OrderFlags) =>
  flags.is_non_instant_parallel_enabled_for_order &&
  !flags.is_own_delivery_enabled_for_order &&
  !flags.is_delivery_type_takeaway &&
  order.provider_state_for_app === 'accepted';

const isCashReceived = (order: ApiOrderDetails) =>
  order.provider_state_for_app === 'waiting_pickup' && getCashOnPickupPaymentInfo(order)?.state === 'finished';

export const generateAdditionalNotes = (order: ApiOrderDetails, flags: OrderFlags): OrderDisplayText[] => {
  const notes = getWarnings(order);
  if (isWaitingForPlatform(order, flags)) {
    const intl_props = { intl_id: $tk.screens.ParallelFlow.AcceptedOrders.actionTaken };
    notes.push({ intl_props, highlight: { color: 'neutral' } });
  }
  if (isCashReceived(order)) {
    const total_price_breakdown = getTotalPriceBreakdownWithFlags(order.total_price_breakdown, flags);
    const intl_values = { value: getAmountToPay({ total: getTotal(order, flags), total_price_breakdown }) };
    const intl_props = { intl_id: $tk.screens.ReadyOrders.receivedLabel, intl_values };
    notes.push({ intl_props, highlight: { color: 'neutral' } });
  }
  return notes;
};

/** True if the preparation has started without staff, so they still have to be told. */
const isStartUnnoticed = (order: ApiOrderDetails, { config, flags }: OrderInfoMappingContext) => {
  const marks = config.app_local_order_state_map[order.full_order_id];
  if (flags.is_dispatch_type_scheduled) return !marks?.is_scheduled_order_preparation_confirmed;
  return (
    !flags.is_own_delivery_enabled_for_order &&
    isOrderTransitionByApp('waiting_preparing_confirmation', config.order_flow_settings) &&
    !marks?.is_instant_start_preparation_order
  );
};

const getPinType = (order: ApiOrderDetails, context: OrderInfoMappingContext): OrderNotificationPinType | undefined => {
  const { flags } = context;
  switch (order.provider_state_for_app) {
    case 'waiting_confirmation':
      return 'UNACCEPTED';
    case 'waiting_preparing_confirmation': {
      const isStartedHere = flags.is_non_instant_parallel_enabled_for_order && !flags.is_own_delivery_enabled_for_order;
      return flags.is_dispatch_type_scheduled || isStartedHere ? 'START_PREPARING' : undefined;
    }
    case 'preparing':
      return isStartUnnoticed(order, context) ? 'START_PREPARING' : undefined;
    case 'failed':
      return 'FAILED';
    default:
      return undefined;
  }
};

export const getNotificationPin = (
  order: ApiOrderDetails,
  context: OrderInfoMappingContext,
): OrderInfo['notification_pin'] => {
  const type = getPinType(order, context);
  return type ? { type } : null;
};

export const getTotal = (
  order: ApiOrderDetails,
  { does_provider_need_to_take_cash }: OrderFlags,
): OrderDisplayText => ({
  text: order.total_item_price.price_str,
  highlight: does_provider_need_to_take_cash ? onBackground('cash-filled') : undefined,
});

export const getFailedReason = ({ provider_state_for_app: state }: ApiOrderDetails): OrderDisplayText | undefined =>
  isOrderFailedReason(state) ? { ...message(failureReasonIntlIds[state]), highlight: { color: 'red' } } : undefined;

/** The line on the receipt with the way of delivery. */
export const getPrinterInfo = (order: ApiOrderDetails): OrderInfo['printer'] => {
  if (guardIsDineInOrder(order)) return undefined;
  if (order.delivery_type !== 'takeaway') return { order_type_intl_id: $tk.receipt.delivery };
  const { cash, tarvPayment } = $tk.receipt.takeaway;
  return { order_type_intl_id: checkIfProviderHaveToTakeCash(order) ? cash : tarvPayment };
};
