// The context for mapping orders in tests. By default, staff accept orders, and the preparation starts at once.
import type { ApiOrderDetails } from '@/api/contract/records/order';
import { getOrderInfoMappingContext, type OrderInfoMappingConfig } from '@/orderEngine/mappingContext';

export const makeConfig = (changes: Partial<OrderInfoMappingConfig> = {}): OrderInfoMappingConfig => ({
  order_flow_settings: { waiting_confirmation: { condition_type: 'by_actor' } },
  is_instant_parallel_flow_enabled_for_provider: true,
  is_non_instant_parallel_flow_enabled_for_provider: false,
  is_any_parallel_flow_enabled_for_provider: true,
  is_delay_enabled_for_provider: true,
  is_own_delivery_enabled_for_provider: false,
  app_local_order_state_map: {},
  is_long_start_prep_sound_enabled: false,
  new_order_audio_name: 'incomingOrderRing',
  ...changes,
});

/** For providers where the platform decides when the preparation starts. */
export const nonInstant: Partial<OrderInfoMappingConfig> = {
  is_instant_parallel_flow_enabled_for_provider: false,
  is_non_instant_parallel_flow_enabled_for_provider: true,
};

export const makeContext = (order: ApiOrderDetails, changes?: Partial<OrderInfoMappingConfig>) =>
  getOrderInfoMappingContext(order, makeConfig(changes));
