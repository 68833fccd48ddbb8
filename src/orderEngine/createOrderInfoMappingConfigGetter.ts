/*
 * Binds a state and returns a function that reads one provider's settings out of it by id. All
 * values come from that one state, so a getter kept while the state moves on still answers from
 * the old one. Nothing is cached here: each call runs the selectors again.
 */
import type { RootState } from '@/rdx/allReducers';
import { selectNewOrderSoundAudioName } from '@/rdx/order/selectors';
import * as providers from '@/rdx/provider/selectors';
import { Settings } from '@/rdx/settings/slice';
import type { OrderInfoMappingConfig } from './OrderInfoMapping';

/** Tells the settings of each provider for the mapping of its orders. */
export const createOrderInfoMappingConfigGetter =
  (state: RootState) =>
  (id: number): OrderInfoMappingConfig => {
    // May be missing for a provider; name, icon and cooking time are then undefined, and the rest
    // is still filled in.
    const info = providers.selectProviderInfoByProviderId(state, id);
    // Without a known list of delivery types this is false, and own delivery stays off whatever
    // the provider's switch says.
    const isOwnDeliverySupported =
      providers.selectSupportedDeliveryTypesByProviderId(state, id)?.includes('own_delivery') ?? false;
    return {
      order_flow_settings: providers.selectOrderFlowSettingsByProviderId(state, id) ?? null,
      is_instant_parallel_flow_enabled_for_provider: providers.selectIsInstantParallelFlowByProviderId(state, id),
      is_non_instant_parallel_flow_enabled_for_provider: providers.selectIsNonInstantParallelFlowByProviderId(
        state,
        id,
      ),
      is_any_parallel_flow_enabled_for_provider: providers.selectIsAnyParallelFlowByProviderId(state, id),
      is_delay_enabled_for_provider: providers.selectCanProviderDelayOrdersByProviderId(state, id),
      is_own_delivery_enabled_for_provider:
        isOwnDeliverySupported && providers.selectIsOwnDeliveryEnabledByProviderId(state, id),
      provider_name: info?.provider_name,
      provider_icon: info?.icon || undefined,
      provider_average_cooking_time: info?.average_cooking_time,
      app_local_order_state_map: providers.selectAppLocalOrderStateForOSMByProviderId(state, id),
      is_long_start_prep_sound_enabled: Settings.enableLongerStartPrepSound.select(state),
      new_order_audio_name: selectNewOrderSoundAudioName(state),
    };
  };
