/*
 * Picks the texts for an order's expected time: one block for the card of an order not yet under
 * way, and one for a header. Both return null when no time is to be shown. Both also choose the
 * value's message by the same test, so they agree on whether an order counts as scheduled at that
 * moment.
 */
import type { ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { ApiOrderDetails } from '@/api/contract/records/order';
import type { HeaderEta, InfoEta } from '@/rdx/order/types';
import type { OrderFlags } from '../OrderInfoMapping';

type State = ExtendedProviderOrderState;

const { infoETA } = $tk.components.OrderCard;

const unaccepted: State[] = ['dispatch_first_init', 'waiting_confirmation'];
/**
 * Includes the unaccepted states, so a header time can show from the first state until the order
 * leaves preparation.
 */
const unfinished: State[] = [...unaccepted, 'accepted', 'waiting_preparing_confirmation', 'preparing'];

/** The agreed time of day counts, until the kitchen has to begin. */
const isInScheduledStage = (state: State, flags: OrderFlags) =>
  flags.is_dispatch_type_scheduled && state !== 'waiting_preparing_confirmation' && state !== 'preparing';

const getValueIntlId = (state: State, flags: OrderFlags) =>
  isInScheduledStage(state, flags) ? infoETA.scheduledValue : infoETA.value;

/**
 * The value's id is added by the caller. Takeaway is tested first, so its text wins over own
 * delivery, and it alone names the eater.
 */
const describeArrival = (order: ApiOrderDetails, flags: OrderFlags): Omit<InfoEta, 'value_intl_id'> => {
  const state = order.provider_state_for_app;
  const isScheduled = isInScheduledStage(state, flags);
  const nobody = { client_name: null, should_hide_eta_value: false };
  if (flags.is_delivery_type_takeaway) {
    const text_intl_id = isScheduled ? infoETA.scheduledPickup : infoETA.pickup;
    return { text_intl_id, client_name: order.eater.partial_name, should_hide_eta_value: false };
  }
  if (flags.is_own_delivery_enabled_for_order) {
    return { text_intl_id: isScheduled ? infoETA.ownDeliveryScheduled : infoETA.ownDelivery, ...nobody };
  }
  // Only an explicit false defers; a missing value doesn't, and the order falls through to the
  // regular text.
  const isPreparationDeferred = order.should_start_preparation_immediately === false;
  if (state === 'waiting_confirmation' && isPreparationDeferred && !order.courier) {
    return { text_intl_id: infoETA.deferredPreparationNoCourierV2, client_name: null, should_hide_eta_value: true };
  }
  return { text_intl_id: isScheduled ? infoETA.scheduledRegular : infoETA.regular, ...nobody };
};

/** When somebody comes for the order, as the card tells it before the order is under way. */
export const getShowInfoETA = (order: ApiOrderDetails, flags: OrderFlags): InfoEta | null => {
  const state = order.provider_state_for_app;
  // A scheduled order keeps its block after acceptance; any other loses it then.
  const isTold = unaccepted.includes(state) || (flags.is_dispatch_type_scheduled && state === 'accepted');
  if (flags.is_dine_in || !isTold) return null;
  return { ...describeArrival(order, flags), value_intl_id: getValueIntlId(state, flags) };
};

export const getHeaderEta = (order: ApiOrderDetails, flags: OrderFlags): HeaderEta | null => {
  const state = order.provider_state_for_app;
  // When this holds, the time shows only during preparation: an 'accepted' order gives null, while
  // the same order as takeaway gives a value.
  const runsFromPreparation = flags.is_non_instant_parallel_enabled_for_order && !flags.is_delivery_type_takeaway;
  const isShown = runsFromPreparation ? state === 'preparing' : unfinished.includes(state);
  return isShown ? { value_intl_id: getValueIntlId(state, flags) } : null;
};
