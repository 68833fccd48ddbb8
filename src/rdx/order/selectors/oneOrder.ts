import { createSelector } from '@reduxjs/toolkit';
import { convertSecondsToMinutes } from '@/foundation/time/convertSecondsToMinutes';
import type { RootState } from '@/rdx/allReducers';
import { isTakeawayScheduledOrder, type OrderId } from '@/rdx/order/types';
import { selectProviderInfoByProviderId } from '@/rdx/provider/selectors/infos';

/** Screens ask before an order is chosen, too. */
export type OptionalOrderId = OrderId | null | undefined;

export const selectOrderById = ({ order }: RootState, orderId: OptionalOrderId) =>
  orderId ? order.ordersMap[orderId] : undefined;

export const selectIsOrderExist = (state: RootState, orderId: OptionalOrderId) =>
  selectOrderById(state, orderId) !== undefined;

export const selectOrderState = (state: RootState, orderId: OptionalOrderId) => selectOrderById(state, orderId)?.state;

export const selectOrderIdApiByOrderId = (state: RootState, orderId: OptionalOrderId) =>
  selectOrderById(state, orderId)?.order_id;

export const selectOrderVersionByOrderId = (state: RootState, orderId: OptionalOrderId) =>
  selectOrderById(state, orderId)?.version;

export const selectProviderIdForOrder = (state: RootState, orderId: OptionalOrderId) =>
  selectOrderById(state, orderId)?.provider_id;

/** The order with its provider's present name and icon. The copy lives as long as both records do. */
export const selectOrderByIdWithExtendedProviderInfo = createSelector(
  [
    selectOrderById,
    (state: RootState, orderId: OptionalOrderId) =>
      selectProviderInfoByProviderId(state, selectProviderIdForOrder(state, orderId)),
  ],
  (order, providerInfo) =>
    order && { ...order, provider_name: providerInfo?.provider_name, provider_icon: providerInfo?.icon ?? undefined },
);

/** Failed on its way; a rejected order, or one that nobody answered, did not. */
export const selectIsFailedOrder = (state: RootState, orderId: OptionalOrderId) =>
  selectOrderState(state, orderId) === 'failed';

/** Takes the platform's order number. */
export const selectPollingOrderById = ({ order }: RootState, id: number | null | undefined) =>
  id ? order.pollingOrdersMap[id] : undefined;

export const selectPollingOrderByFullOrderId = (state: RootState, orderId: OptionalOrderId) =>
  selectPollingOrderById(state, selectOrderIdApiByOrderId(state, orderId));

export const selectCourierEstimatedTimeToProvider = (state: RootState, orderId: OptionalOrderId) =>
  selectPollingOrderByFullOrderId(state, orderId)?.courier?.estimated_time_to_provider_in_seconds;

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
  const eta = selectEta(state, orderId);
  return !!eta && eta.eta_computed_at_state === selectPolledState(state, orderId);
};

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
  if (order.short.should_start_progress_bar) return selectExpectedTimeWhenPreparationIsReadyInMinutes(state, orderId);
  return convertSecondsToMinutes(selectTotalPreparationDurationSeconds(state, orderId));
};

/** The time for the receipt, which is printed before the polls can tell it. */
export const selectOptimisticReceiptPrintPreparationDurationData = (state: RootState, orderId: OptionalOrderId) => {
  const order = selectOrderById(state, orderId);
  const eta = selectEta(state, orderId);
  if (eta && eta.eta_computed_at_state === order?.state) {
    return { remainingPreparationDurationSeconds: eta.remaining_preparation_duration_seconds, isClientStored: false };
  }
  return { remainingPreparationDurationSeconds: guessRemainingSeconds(order, eta), isClientStored: true };
};

const guessRemainingSeconds = (
  order: ReturnType<typeof selectOrderById>,
  eta: ReturnType<typeof selectEta>,
): number => {
  if (order?.dispatch_type !== 'scheduled') return order?.client_stored_agreed_preparation_duration_seconds ?? 0;
  const pickUpTimestamp = order.scheduled_order?.pick_up_timestamp;
  if (pickUpTimestamp) return pickUpTimestamp - TarvAdjustedDate.now() / 1000;
  return eta?.remaining_preparation_duration_seconds ?? 0;
};
