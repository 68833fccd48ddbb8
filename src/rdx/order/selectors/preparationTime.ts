/*
 * Derives an order's preparation times and progress from two records that oneOrder looks up: the
 * fetched order and its polled counterpart. The polled record carries the estimate together with
 * the state it was computed for, and an estimate for another state is treated as out of date where
 * that matters. Screens get minutes, while the receipt gets seconds and a flag that tells whether
 * the value came from a matching estimate.
 */
import { createSelector } from '@reduxjs/toolkit';
import { convertSecondsToMinutes } from '@/foundation/time/convertSecondsToMinutes';
import type { RootState } from '@/rdx/allReducers';
import { isTakeawayScheduledOrder } from '../types';
import { type OptionalOrderId, selectOrderById, selectOrderState, selectPollingOrderByFullOrderId } from './oneOrder';

/**
 * Undefined while the order isn't fetched, isn't polled or has no estimate yet; the selectors
 * below turn that into false or 0.
 */
const selectEta = (state: RootState, orderId: OptionalOrderId) =>
  selectPollingOrderByFullOrderId(state, orderId)?.order_preparation_eta;

const selectPolledState = (state: RootState, orderId: OptionalOrderId) =>
  selectPollingOrderByFullOrderId(state, orderId)?.provider_state;

export const selectShouldStartProgressBarPostAccept = (state: RootState, orderId: OptionalOrderId) => {
  const polledState = selectPolledState(state, orderId);
  return !!polledState && polledState !== 'dispatch_first_init' && polledState !== 'waiting_confirmation';
};

/** The platform has reckoned the time anew for the state that the order is in. */
export const selectIsOrderPreparationEtaAvailable = (state: RootState, orderId: OptionalOrderId) => {
  // Both states come from the same polled record, so this says nothing about a newer state that
  // the fetched order may already have.
  const eta = selectEta(state, orderId);
  return !!eta && eta.eta_computed_at_state === selectPolledState(state, orderId);
};

/**
 * Checks against the fetched order's state instead. The result is a new object, so it is memoized
 * to stay the same while both states do.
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
  if (!order || !polledOrder) return 0;
  // A scheduled takeaway order prefers its own average; 0 or a missing value falls through to the
  // polled total.
  if (isTakeawayScheduledOrder(order) && order.average_cooking_time) return order.average_cooking_time;
  return polledOrder.order_preparation_eta?.total_preparation_duration_seconds ?? 0;
};

/** The time left; negative when the order is late. */
export const selectExpectedTimeWhenPreparationIsReadyInSeconds = (state: RootState, orderId: OptionalOrderId) =>
  selectEta(state, orderId)?.remaining_preparation_duration_seconds ?? 0;

export const selectExpectedTimeWhenPreparationIsReadyInMinutes = (state: RootState, orderId: OptionalOrderId) =>
  convertSecondsToMinutes(selectExpectedTimeWhenPreparationIsReadyInSeconds(state, orderId));

/** Minutes: what is left once the order runs, the whole time before that. */
export const selectOrderETAToRender = (state: RootState, orderId: OptionalOrderId) => {
  const order = selectOrderById(state, orderId);
  if (!order) return 0;
  // The flag on the order itself decides, not the polled state that
  // selectShouldStartProgressBarPostAccept looks at.
  if (order.short.should_start_progress_bar) return selectExpectedTimeWhenPreparationIsReadyInMinutes(state, orderId);
  return convertSecondsToMinutes(selectTotalPreparationDurationSeconds(state, orderId));
};

/** The time for the receipt, which is printed before the polls can tell it. */
export const selectOptimisticReceiptPrintPreparationDurationData = (state: RootState, orderId: OptionalOrderId) => {
  const order = selectOrderById(state, orderId);
  const eta = selectEta(state, orderId);
  // An estimate for an earlier state would print an outdated time, so it is passed over here.
  if (eta && eta.eta_computed_at_state === order?.state) {
    return { remainingPreparationDurationSeconds: eta.remaining_preparation_duration_seconds, isClientStored: false };
  }
  return { remainingPreparationDurationSeconds: guessRemainingSeconds(order, eta), isClientStored: true };
};

const guessRemainingSeconds = (
  order: ReturnType<typeof selectOrderById>,
  eta: ReturnType<typeof selectEta>,
): number => {
  // Without a pick-up time to count towards, the duration agreed on this client is used. The
  // outdated estimate is not consulted, so an order without an agreed duration gives 0, as does a
  // missing order.
  if (order?.dispatch_type !== 'scheduled') return order?.client_stored_agreed_preparation_duration_seconds ?? 0;
  const pickUpTimestamp = order.scheduled_order?.pick_up_timestamp;
  // Seconds minus milliseconds turned into seconds: pick-up at 2000 with the clock at 1400000
  // gives 600. Past the pick-up time the result is negative.
  if (pickUpTimestamp) return pickUpTimestamp - TarvAdjustedDate.now() / 1000;
  // A scheduled order without a pick-up time falls back to the estimate, although it belongs to
  // another state.
  return eta?.remaining_preparation_duration_seconds ?? 0;
};
