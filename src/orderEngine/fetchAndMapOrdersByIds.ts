import type { ApiOrderDetails } from '@/api/contract/records/order';
import type { OrdersPerProvider } from '@/api/contract/records/polling';
import type { RootState } from '@/rdx/allReducers';
import { selectNewOrderSoundAudioName, selectOrdersMap, selectPollingOrdersMap } from '@/rdx/order/selectors';
import type { PollingOrdersMap } from '@/rdx/order/types';
import * as providers from '@/rdx/provider/selectors';
import { Settings } from '@/rdx/settings/slice';
import type { AppServices } from '@/services/AppServices';
import { generateOrdersMap, type MappedOrders } from './generateOrdersMap';
import type { OrderInfoMappingConfig } from './OrderInfoMapping';

/** Tells the settings of each provider for the mapping of its orders. */
const createOrderInfoMappingConfigGetter =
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

/** The state as it is whenever it is looked at, such as the state stream of an effect handler. */
interface LiveState {
  readonly value: RootState;
}

type Services = Pick<AppServices, 'apiClient'>;

interface FetchOptions {
  /** Maps the stored records anew and asks the platform nothing. */
  isForMockTransition?: boolean;
  /** Milliseconds to wait for the records. */
  timeout?: number;
}

const findStoredRecords = (state: RootState, ordersPerProvider: OrdersPerProvider): ApiOrderDetails[] => {
  const wanted = new Set(ordersPerProvider.flatMap(({ order_ids }) => order_ids));
  return Object.values(selectOrdersMap(state)).flatMap(({ order_id, initial_order_details }) =>
    wanted.has(order_id) ? initial_order_details : [],
  );
};

/** A record may not tell its provider; the request does, and commands have to reach the right one. */
const fetchRecords = async (
  ordersPerProvider: OrdersPerProvider,
  { apiClient }: Services,
  timeout?: number,
): Promise<ApiOrderDetails[]> => {
  const { deliveryProviderApp } = apiClient.deliveryProviderClient;
  const request = { requests_per_provider: ordersPerProvider };
  const { orders } = await deliveryProviderApp.getOrdersByIdsForProviders(request, { timeout });
  const findProvider = (id: number) =>
    ordersPerProvider.find(({ order_ids }) => order_ids.includes(id))?.provider_id ?? 0;
  return orders.map((order) => (order.provider_id ? order : { ...order, provider_id: findProvider(order.order_id) }));
};

/** Gets the orders with these numbers and maps all that can be mapped. */
export const fetchAndMapOrdersByIds = async (
  ordersPerProvider: OrdersPerProvider,
  state$: LiveState,
  services: Services,
  { isForMockTransition, timeout }: FetchOptions = {},
  pollingOrdersMap: PollingOrdersMap = selectPollingOrdersMap(state$.value),
): Promise<MappedOrders> => {
  const records = isForMockTransition
    ? findStoredRecords(state$.value, ordersPerProvider)
    : await fetchRecords(ordersPerProvider, services, timeout);
  const getConfig = (providerId: number) => createOrderInfoMappingConfigGetter(state$.value)(providerId);
  return generateOrdersMap(records, getConfig, services.apiClient, pollingOrdersMap);
};
