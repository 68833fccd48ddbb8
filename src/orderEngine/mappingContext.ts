import type { ProviderIcon } from '@/api/contract/enums/DeliveryProviderAppService';
import type { ApiOrderDetails } from '@/api/contract/records/order';
import type { ProviderSettings } from '@/api/contract/records/provider';
import type { AudioName } from '@/foundation/sounds/AudioName';
import type { LocalisedString } from '@/foundation/texts/localisedString';
import type { RootState } from '@/rdx/allReducers';
import { selectNewOrderSoundAudioName } from '@/rdx/order/selectors';
import { type AppLocalOrderState, guardIsDineInOrder, isScheduledOrder } from '@/rdx/order/types';
import * as providers from '@/rdx/provider/selectors';
import { Settings } from '@/rdx/settings/slice';
import { checkIfProviderHaveToTakeCash } from './prices';

/** What mapping an order needs to know about its provider. */
export interface OrderInfoMappingConfig {
  order_flow_settings: ProviderSettings['order_flow_settings'] | null;
  is_instant_parallel_flow_enabled_for_provider: boolean;
  is_non_instant_parallel_flow_enabled_for_provider: boolean;
  is_any_parallel_flow_enabled_for_provider: boolean;
  is_delay_enabled_for_provider: boolean;
  is_own_delivery_enabled_for_provider: boolean;
  provider_name?: LocalisedString;
  provider_icon?: ProviderIcon;
  /** In seconds. */
  provider_average_cooking_time?: number;
  /** The marks that the app has stored about this provider's orders, by full order id. */
  app_local_order_state_map: Record<string, AppLocalOrderState>;
  is_long_start_prep_sound_enabled: boolean;
  new_order_audio_name: AudioName;
}

/** The kind of an order. Derived once, because much of the mapping depends on it. */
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

export const createOrderInfoMappingConfigGetter =
  (state: RootState) =>
  (id: number): OrderInfoMappingConfig => {
    const info = providers.selectProviderInfoByProviderId(state, id);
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

const getOrderFlags = (order: ApiOrderDetails, config: OrderInfoMappingConfig): OrderFlags => {
  const isParallel = order.order_type === 'parallel';
  const isDineIn = guardIsDineInOrder(order);
  return {
    is_delivery_type_takeaway: order.delivery_type === 'takeaway',
    is_delivery_type_own_delivery: order.delivery_type === 'own_delivery',
    is_own_delivery_enabled_for_order: isParallel && config.is_own_delivery_enabled_for_provider,
    does_provider_need_to_take_cash: checkIfProviderHaveToTakeCash(order),
    is_instant_parallel_enabled_for_order: isParallel && config.is_instant_parallel_flow_enabled_for_provider,
    is_non_instant_parallel_enabled_for_order: isParallel && config.is_non_instant_parallel_flow_enabled_for_provider,
    is_any_parallel_flow_enabled_for_order: isParallel && config.is_any_parallel_flow_enabled_for_provider,
    is_dispatch_type_scheduled: isScheduledOrder(order),
    is_dine_in: isDineIn,
    is_delay_allowed: !isDineIn,
  };
};

export const getOrderInfoMappingContext = (
  order: ApiOrderDetails,
  config: OrderInfoMappingConfig,
): OrderInfoMappingContext => ({ config, flags: getOrderFlags(order, config) });
