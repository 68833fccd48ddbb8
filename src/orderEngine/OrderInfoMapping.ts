import type { ProviderIcon } from '@/api/contract/enums/DeliveryProviderAppService';
import type { ProviderSettings } from '@/api/contract/records/provider';
import type { AudioName } from '@/foundation/sounds/AudioName';
import type { LocalisedString } from '@/foundation/texts/localisedString';
import type { AppLocalOrderState } from '@/rdx/order/types';

/** What the mapping of an order needs to know of its provider. */
export interface OrderInfoMappingConfig {
  order_flow_settings: ProviderSettings['order_flow_settings'] | null;
  is_instant_parallel_flow_enabled_for_provider: boolean;
  is_non_instant_parallel_flow_enabled_for_provider: boolean;
  is_any_parallel_flow_enabled_for_provider: boolean;
  is_delay_enabled_for_provider: boolean;
  is_own_delivery_enabled_for_provider: boolean;
  provider_name?: LocalisedString;
  provider_icon?: ProviderIcon;
  /** Seconds. */
  provider_average_cooking_time?: number;
  /** The marks already noted on this provider's orders, by full order id. */
  app_local_order_state_map: Record<string, AppLocalOrderState>;
  is_long_start_prep_sound_enabled: boolean;
  new_order_audio_name: AudioName;
}

/** What kind of order it is, worked out once for all that is derived from it. */
export interface OrderFlags {
  is_delivery_type_takeaway: boolean;
  is_delivery_type_own_delivery: boolean;
  is_own_delivery_enabled_for_order: boolean;
  does_provider_need_to_take_cash: boolean;
  is_instant_parallel_enabled_for_order: boolean;
  is_non_instant_parallel_enabled_for_order: boolean;
  is_any_parallel_flow_enabled_for_order: boolean;
  is_dispatch_type_scheduled: boolean;
  is_dine_in: boolean;
  is_delay_allowed: boolean;
}

export interface OrderInfoMappingContext {
  config: OrderInfoMappingConfig;
  flags: OrderFlags;
}
