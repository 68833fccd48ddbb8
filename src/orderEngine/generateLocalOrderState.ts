import { ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { ApiOrderDetails } from '@/api/contract/records/order';
import { isAdjustedLocalTimeAtOrAfterDeadline } from '@/foundation/time/comparisons';
import { isTakeawayScheduledOrder } from '@/rdx/order/types';
import type { OrderInfoMappingConfig } from './OrderInfoMapping';

const knownStates = new Set<string>(Object.values(ExtendedProviderOrderState));

/** Of a scheduled takeaway order, by how long the provider cooks; of any other order, the platform tells it. */
export const isTimeToPrepare = (order: ApiOrderDetails, averageCookingTime?: number) => {
  const deadline = order.expected_timestamp_when_preparation_is_ready;
  if (!isTakeawayScheduledOrder(order) || !averageCookingTime || !deadline) return false;
  return isAdjustedLocalTimeAtOrAfterDeadline({ deadline, adjustmentSeconds: averageCookingTime });
};

/** The platform leaves a scheduled takeaway order in "accepted"; when its preparation begins is for the app to say. */
export const generateLocalOrderState = (
  order: ApiOrderDetails,
  config: OrderInfoMappingConfig,
): ExtendedProviderOrderState => {
  const state = order.provider_state_for_app;
  if (!knownStates.has(state)) throw new Error(`Unknown order state: ${state}`);
  if (state !== 'accepted' || !isTimeToPrepare(order, config.provider_average_cooking_time)) return state;
  const isConfirmed =
    config.app_local_order_state_map[order.full_order_id]?.is_scheduled_order_preparation_confirmed === true;
  return isConfirmed ? 'preparing' : 'waiting_preparing_confirmation';
};
