/*
 * Condenses an order into what a list row shows: timestamps, type, delivery, status label and the
 * kind of time display. The order's state drives much of it, together with flags worked out
 * beforehand. Timestamps are passed on untouched; the time display is only a kind, such as
 * 'countdown', and no remaining time is computed here.
 */
import type { ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { ApiOrderDetails } from '@/api/contract/records/order';
import type { OrderDisplayText, OrderETAType, ShortOrderInfo, ShortOrderType } from '@/rdx/order/types';
import type { OrderFlags } from '../OrderInfoMapping';
import { getShortDeliveryInfo } from './getShortDeliveryInfo';
import { message } from './texts';

type State = ExtendedProviderOrderState;

/**
 * States not listed here, such as 'waiting_pickup', end up as 'empty' in `getEtaType`.
 */
const timesOfScheduledOrder: Partial<Record<State, OrderETAType>> = {
  waiting_confirmation: 'scheduledTime',
  accepted: 'scheduledTime',
  waiting_preparing_confirmation: 'countdown',
  preparing: 'countdown',
};

/** The kitchen's time runs from the moment when it has to do with the order. */
export const getEtaType = (
  state: State,
  isNonInstantParallel: boolean,
  isOwnDeliveryEnabled: boolean,
  isTakeaway: boolean,
  isScheduled: boolean,
  isDineIn: boolean,
): OrderETAType => {
  // The checks go from strongest to weakest: dine-in beats scheduled, and scheduled beats the
  // parallel flow. The five booleans are positional, so swapping two at a call still compiles.
  if (isDineIn) return 'empty';
  if (isScheduled) return timesOfScheduledOrder[state] ?? 'empty';
  const runsFromPreparation = isNonInstantParallel && !isOwnDeliveryEnabled && !isTakeaway;
  // If the time runs from preparation, 'accepted' gives 'empty' and 'preparing' gives 'countdown';
  // otherwise both give 'countdown'.
  const runningStates: State[] = runsFromPreparation
    ? ['preparing']
    : ['waiting_confirmation', 'accepted', 'preparing'];
  return runningStates.includes(state) ? 'countdown' : 'empty';
};

/** The platform's courier has no more to wait for. */
export const getStatusLabel = (order: ApiOrderDetails, flags: OrderFlags): OrderDisplayText | undefined =>
  flags.is_non_instant_parallel_enabled_for_order &&
  order.delivery_type !== 'own_delivery' &&
  order.provider_state_for_app === 'waiting_pickup'
    ? { ...message($tk.components.OrderRow.status.done), highlight: { color: 'green' } }
    : undefined;

/**
 * Accepted here means any state but 'waiting_confirmation', as the caller passes it.
 */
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
