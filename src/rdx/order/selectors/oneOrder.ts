/*
 * Reads one order from the store and works out its preparation times. Two records are joined: the
 * fetched order, found by its full id, and the polled one, found by the order number that the
 * fetched order carries. The estimate comes from the polled record, and most decisions below
 * depend on whether it was computed for the state that the order is in now. With no order
 * selected, the plain lookups give undefined and the durations 0.
 */
import { createSelector } from '@reduxjs/toolkit';
import { convertSecondsToMinutes } from '@/foundation/time/convertSecondsToMinutes';
import type { RootState } from '@/rdx/allReducers';
import { isTakeawayScheduledOrder, type OrderId } from '@/rdx/order/types';
import { selectProviderInfoByProviderId } from '@/rdx/provider/selectors/infos';

/** Screens also use these selectors while no order is selected. */
export type OptionalOrderId = OrderId | null | undefined;

/**
 * A null, undefined or empty id skips the lookup, so callers needn't check for a selected order
 * first.
 */
export const selectOrderById = ({ order }: RootState, orderId: OptionalOrderId) =>
  orderId ? order.ordersMap[orderId] : undefined;

export const selectIsOrderExist = (state: RootState, orderId: OptionalOrderId) =>
  selectOrderById(state, orderId) !== undefined;

export const selectOrderState = (state: RootState, orderId: OptionalOrderId) => selectOrderById(state, orderId)?.state;

/**
 * The order number, which is the key to the polled orders, as opposed to the full id that callers
 * pass in.
 */
export const selectOrderIdApiByOrderId = (state: RootState, orderId: OptionalOrderId) =>
  selectOrderById(state, orderId)?.order_id;

export const selectOrderVersionByOrderId = (state: RootState, orderId: OptionalOrderId) =>
  selectOrderById(state, orderId)?.version;

export const selectProviderIdForOrder = (state: RootState, orderId: OptionalOrderId) =>
  selectOrderById(state, orderId)?.provider_id;

/** The order with the current name and icon of its provider. */
export const selectOrderByIdWithExtendedProviderInfo = createSelector(
  [
    selectOrderById,
    (state: RootState, orderId: OptionalOrderId) =>
      selectProviderInfoByProviderId(state, selectProviderIdForOrder(state, orderId)),
  ],
  (order, providerInfo) =>
    order && { ...order, provider_name: providerInfo?.provider_name, provider_icon: providerInfo?.icon ?? undefined },
);

/** False for rejected orders and for those that nobody accepted in time. */
export const selectIsFailedOrder = (state: RootState, orderId: OptionalOrderId) =>
  selectOrderState(state, orderId) === 'failed';

/**
 * Takes the order number, not the full id; 0 counts as no id.
 */
export const selectPollingOrderById = ({ order }: RootState, id: number | null | undefined) =>
  id ? order.pollingOrdersMap[id] : undefined;

/**
 * The path leads through the fetched order, so an order that is polled but not fetched yet gives
 * undefined here.
 */
export const selectPollingOrderByFullOrderId = (state: RootState, orderId: OptionalOrderId) =>
  selectPollingOrderById(state, selectOrderIdApiByOrderId(state, orderId));

export const selectCourierEstimatedTimeToProvider = (state: RootState, orderId: OptionalOrderId) =>
  selectPollingOrderByFullOrderId(state, orderId)?.courier?.estimated_time_to_provider_in_seconds;

const selectEta = (state: RootState, orderId: OptionalOrderId) =>
  selectPollingOrderByFullOrderId(state, orderId)?.order_preparation_eta;

const selectPolledState = (state: RootState, orderId: OptionalOrderId) =>
  selectPollingOrderByFullOrderId(state, orderId)?.provider_state;

/**
 * Also false while the order has no polled record, so the bar waits for a poll that shows a state
 * past these two.
 */
export const selectShouldStartProgressBarPostAccept = (state: RootState, orderId: OptionalOrderId) => {
  const polledState = selectPolledState(state, orderId);
  return !!polledState && polledState !== 'dispatch_first_init' && polledState !== 'waiting_confirmation';
};

/** True once the platform has an estimate for the order's present state. */
export const selectIsOrderPreparationEtaAvailable = (state: RootState, orderId: OptionalOrderId) => {
  const eta = selectEta(state, orderId);
  return !!eta && eta.eta_computed_at_state === selectPolledState(state, orderId);
};

/**
 * Compares the estimate with the state of the fetched order, where
 * selectIsOrderPreparationEtaAvailable uses the polled state. If the order has moved on while the
 * estimate still belongs to 'waiting_confirmation', isDataLoaded is false. Two missing states
 * don't count as a match. Memoizing matters because the result is a new object: callers get the
 * same one while both states stay the same.
 */
export const selectIsOrderPreparationEtaMatchingOptimisticState = createSelector(
  [selectOrderState, (state: RootState, orderId: OptionalOrderId) => selectEta(state, orderId)?.eta_computed_at_state],
  (orderState, etaState) => ({
    isDataLoaded: etaState !== undefined && etaState === orderState,
    currentOrderState: orderState ?? null,
    preparationEtaComputedState: etaState ?? null,
  }),
);

export const selectTotalPreparationDurationSeconds = (state: RootState, orderId: OptionalOrderId) => {
  const order = selectOrderById(state, orderId);
  const polledOrder = selectPollingOrderByFullOrderId(state, orderId);
  // Both records are needed, even for a scheduled takeaway order whose duration comes from the
  // fetched order alone.
  if (!order || !polledOrder) return 0;
  // An average of 0 counts as not set and falls through to the polled duration.
  if (isTakeawayScheduledOrder(order) && order.average_cooking_time) return order.average_cooking_time;
  return polledOrder.order_preparation_eta?.total_preparation_duration_seconds ?? 0;
};

/** The remaining time; negative when the order is late. */
export const selectExpectedTimeWhenPreparationIsReadyInSeconds = (state: RootState, orderId: OptionalOrderId) =>
  selectEta(state, orderId)?.remaining_preparation_duration_seconds ?? 0;

export const selectExpectedTimeWhenPreparationIsReadyInMinutes = (state: RootState, orderId: OptionalOrderId) =>
  convertSecondsToMinutes(selectExpectedTimeWhenPreparationIsReadyInSeconds(state, orderId));

/** In minutes: the whole preparation time for a new order, the remaining time after that. */
export const selectOrderETAToRender = (state: RootState, orderId: OptionalOrderId) => {
  const order = selectOrderById(state, orderId);
  if (!order) return 0;
  if (order.short.should_start_progress_bar) return selectExpectedTimeWhenPreparationIsReadyInMinutes(state, orderId);
  return convertSecondsToMinutes(selectTotalPreparationDurationSeconds(state, orderId));
};

/** For the receipt, which may print before the polls have the new preparation time. */
export const selectOptimisticReceiptPrintPreparationDurationData = (state: RootState, orderId: OptionalOrderId) => {
  const order = selectOrderById(state, orderId);
  const eta = selectEta(state, orderId);
  // An estimate for another state is out of date. If order and estimate are both missing, the two
  // undefined states are equal, but the duration is undefined too, so the next line still passes
  // on to the estimate made here.
  const polled = eta?.eta_computed_at_state === order?.state ? eta?.remaining_preparation_duration_seconds : undefined;
  if (polled !== undefined) return { remainingPreparationDurationSeconds: polled, isClientStored: false };
  return { remainingPreparationDurationSeconds: estimateRemainingSeconds(order, eta), isClientStored: true };
};

/**
 * Works without a matching estimate. An unscheduled order takes the duration agreed on this
 * client, then the outdated polled one, then 0. With 900 agreed and 700 polled, the result is 900.
 * A missing order ends up at 0.
 */
const estimateRemainingSeconds = (
  order: ReturnType<typeof selectOrderById>,
  eta: ReturnType<typeof selectEta>,
): number => {
  const polled = eta?.remaining_preparation_duration_seconds ?? 0;
  if (order?.dispatch_type !== 'scheduled') return order?.client_stored_agreed_preparation_duration_seconds ?? polled;
  const pickUpTimestamp = order.scheduled_order?.pick_up_timestamp;
  // The pick-up timestamp is in seconds and the clock in milliseconds, hence the division. Pick-up
  // at 2000 with the clock at 1400000 leaves 600 seconds. The result may have a fraction, and is
  // negative once the pick-up time has passed.
  return pickUpTimestamp ? pickUpTimestamp - TarvAdjustedDate.now() / 1000 : polled;
};
