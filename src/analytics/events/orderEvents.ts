/*
 * Builds the analytics events about orders. Builders for one order take its id and look it up
 * through `describeOrder`, which gives both the order itself and a ready description. Most events
 * spread that description and add their own fields, while a few pick fields by hand to send less
 * or under other names. The events about unaccepted orders take no order id and go through the
 * providers instead.
 */
import type { ExtendedProviderOrderState, ProviderRejectReason } from '@/api/contract/enums/DeliveryProviderAppService';
import { DeliveryProviderRestaurantAppEventType as Type } from '@/api/contract/enums/EventService';
import type { RootState } from '@/rdx/allReducers';
import { selectTotalPreparationDurationSeconds } from '@/rdx/order/selectors';
import { countUnaccepted, describeOrder, describeProvider, type EventBuilder, forEachProvider } from './describe';

// Order ids are full ids, durations are in seconds, and timestamps in Unix seconds.

type OrderEvent<Details = unknown> = EventBuilder<[{ orderId: string } & Details]>;

/**
 * Keeps `unanswered` from being used with types whose events need more than the order's number.
 */
type UnansweredType =
  | typeof Type.DID_NOT_RESPOND_ORDER_ROW_TAPPED
  | typeof Type.DID_NOT_RESPOND_ORDER_HELP_REQUESTED
  | typeof Type.DID_NOT_RESPOND_ORDER_DISMISSED;

/** Events about unanswered orders only contain the order's number. */
const unanswered =
  (type: UnansweredType): OrderEvent =>
  (state, { orderId }) => {
    // Callers know just the order's id, so the provider is taken from the order. The full
    // description that `describeOrder` also returns is left out on purpose here, as the event is
    // to stay small.
    const { order } = describeOrder(state, orderId);
    return { type, ...describeProvider(state, order.provider_id), order_id: order.order_id };
  };

/**
 * Gives a list with one event for each provider that has orders waiting. With counts of 2, 0 and 1
 * for three providers, the second is filtered out and two events remain; if nobody has any, the
 * list is empty.
 */
const unacceptedOrders =
  (type: typeof Type.NEW_ORDER_OVERLAY_SHOWN | typeof Type.NEW_ORDER_COUNT_TAPPED) => (state: RootState) =>
    forEachProvider(state, (id) => ({ type, ...countUnaccepted(state, id), ...describeProvider(state, id) })).filter(
      ({ pending_acceptance_order_count }) => pending_acceptance_order_count > 0,
    );

const newOrderReceived: OrderEvent = (state, { orderId }) => {
  const { order, description } = describeOrder(state, orderId);
  // The price breakdown may be missing, and destructuring undefined would throw, hence the empty
  // object. A single fee may be missing as well, so the value and currency are read with `?.` and
  // become undefined together.
  const { small_order_fee, delivery_fee, service_fee } = order.initial_order_details.total_price_breakdown ?? {};
  return {
    type: Type.NEW_ORDER_RECEIVED,
    ...description,
    small_order_fee_value: small_order_fee?.value,
    small_order_fee_currency: small_order_fee?.currency,
    delivery_price_value: delivery_fee?.value,
    delivery_price_currency: delivery_fee?.currency,
    service_fee_value: service_fee?.value,
    service_fee_currency: service_fee?.currency,
  };
};

/**
 * Reports the preparation time that the state holds when the event is built.
 */
const newOrderAccepted: OrderEvent = (state, { orderId }) => ({
  type: Type.NEW_ORDER_ACCEPTED,
  ...describeOrder(state, orderId).description,
  original_cooking_time_seconds: selectTotalPreparationDurationSeconds(state, orderId),
});

const newOrderAcceptedWithCookingTimeAdjustment: OrderEvent<{ newCookingTimeSeconds: number }> = (
  state,
  { orderId, newCookingTimeSeconds },
) => {
  // Read once, so that the original time and the difference below agree. The difference is
  // positive when the provider asks for more time: 900 original and 1200 selected give 300,
  // whereas 600 selected gives -300.
  const original = selectTotalPreparationDurationSeconds(state, orderId);
  return {
    type: Type.NEW_ORDER_ACCEPTED_WITH_COOKING_TIME_ADJUSTMENT,
    ...describeOrder(state, orderId).description,
    original_cooking_time_seconds: original,
    selected_cooking_time_seconds: newCookingTimeSeconds,
    cooking_time_seconds_delta: newCookingTimeSeconds - original,
  };
};

const newOrderOverlayTapped: OrderEvent = (state, { orderId }) => {
  // Takes `order_id` out to send it as `focused_order_id`. The fields below are listed one by one,
  // so a field added to the description later does not reach this event by itself.
  const { identity, order_id, ...known } = describeOrder(state, orderId).description;
  return {
    type: Type.NEW_ORDER_OVERLAY_TAPPED,
    identity,
    pending_acceptance_order_count: known.pending_acceptance_order_count,
    delivery_type: known.delivery_type,
    dispatch_type: known.dispatch_type,
    focused_order_id: order_id,
  };
};

/**
 * Picks its fields from the order instead of spreading the description. The eater is given by user
 * id, and the phone number that was asked for is not among the fields added here.
 */
const showPhoneNumberButtonTapped: OrderEvent = (state, { orderId }) => {
  const { order } = describeOrder(state, orderId);
  return {
    type: Type.SHOW_PHONE_NUMBER_BUTTON_TAPPED,
    ...describeProvider(state, order.provider_id),
    eater_id: order.initial_order_details.eater.user_id,
    order_status: order.state,
    delivery_type: order.delivery_type,
    order_id: order.order_id,
  };
};

interface ShownEta {
  etaComputedAtOrderState: ExtendedProviderOrderState;
  expectedPreparationDurationInSeconds: number;
}

/**
 * The estimate and the order state it was computed for come from the caller, not from the store,
 * because the order may have moved on since the estimate was made. Take both from the same
 * estimate.
 */
const etaShownToProviderForOrder: OrderEvent<ShownEta> = (state, { orderId, ...eta }) => ({
  type: Type.ETA_SHOWN_TO_PROVIDER_FOR_ORDER,
  ...describeOrder(state, orderId).description,
  eta_computed_at_order_state: eta.etaComputedAtOrderState,
  expected_preparation_duration_seconds: eta.expectedPreparationDurationInSeconds,
});

/**
 * Here the caller passes a point in time, whereas `etaShownToProviderForOrder` passes a duration.
 */
const etaInitiallyShownToProviderForScheduledOrder: OrderEvent<{ expectedPickupTimestamp: number }> = (
  state,
  { orderId, expectedPickupTimestamp },
) => ({
  type: Type.ETA_INITIALLY_SHOWN_TO_PROVIDER_FOR_SCHEDULED_ORDER,
  ...describeOrder(state, orderId).description,
  expected_pickup_timestamp: expectedPickupTimestamp,
});

/**
 * The reason is passed in with the event and is not read from the order.
 */
const newOrderRejectionRequested: OrderEvent<{ rejectionReason: ProviderRejectReason }> = (
  state,
  { orderId, rejectionReason },
) => ({
  type: Type.NEW_ORDER_REJECTION_REQUESTED,
  ...describeOrder(state, orderId).description,
  rejection_reason: rejectionReason,
});

const newOrderRowTapped: OrderEvent = (state, { orderId }) => ({
  type: Type.NEW_ORDER_ROW_TAPPED,
  ...describeOrder(state, orderId).description,
});

/**
 * The two entries made by `unacceptedOrders` are called with the state alone and return lists; the
 * others also take an object with the `orderId`.
 */
export const orderEvents = {
  didNotRespondOrderDismissed: unanswered(Type.DID_NOT_RESPOND_ORDER_DISMISSED),
  didNotRespondOrderHelpRequested: unanswered(Type.DID_NOT_RESPOND_ORDER_HELP_REQUESTED),
  didNotRespondOrderRowTapped: unanswered(Type.DID_NOT_RESPOND_ORDER_ROW_TAPPED),
  newOrderAccepted,
  newOrderAcceptedWithCookingTimeAdjustment,
  newOrderCountTapped: unacceptedOrders(Type.NEW_ORDER_COUNT_TAPPED),
  newOrderOverlayShown: unacceptedOrders(Type.NEW_ORDER_OVERLAY_SHOWN),
  newOrderOverlayTapped,
  newOrderReceived,
  newOrderRejectionRequested,
  newOrderRowTapped,
  showPhoneNumberButtonTapped,
  etaShownToProviderForOrder,
  etaInitiallyShownToProviderForScheduledOrder,
};
