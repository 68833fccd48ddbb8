import type { AppApiClient } from '@/api/AppApiClient';
import type { ApiOrderDetails, CookingDurations } from '@/api/contract/records/order';
import type { OrdersPerProvider } from '@/api/contract/records/polling';
import { logger } from '@/foundation/logger';
import type { RootState } from '@/rdx/allReducers';
import {
  generateFullSortingKey,
  selectDismissedOrderIds,
  selectExpectedTimeWhenPreparationIsReadyInSeconds,
  selectOrdersMap,
  selectPollingOrdersMap,
} from '@/rdx/order/selectors';
import {
  guardIsDineInOrder,
  isBaseVirtualOrder,
  type MappedOrderInfo,
  type OrderClientMarks,
  type OrderId,
  type OrderInfo,
  type OrderNumber,
  type OrdersMap,
  type PollingOrdersMap,
} from '@/rdx/order/types';
import { selectStartedOrderIds } from '@/rdx/startedOrders/slice';
import type { AppServices } from '@/services/AppServices';
import { mapOrder } from './mapOrder';
import { createOrderInfoMappingConfigGetter, type OrderInfoMappingConfig } from './mappingContext';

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

/** All orders of one answer wait for these calls, and a new order has to ring within seconds. */
const LIMIT_IN_MS = 5000;

/**
 * The cooking times that staff may choose from, for each order that waits to be accepted. They are asked for one after
 * another. An order whose times could not be had in time goes without.
 */
const fetchCookingDurations = async (orders: readonly ApiOrderDetails[], apiClient: AppApiClient) => {
  const end = performance.now() + LIMIT_IN_MS;
  const durations = new Map<ApiOrderDetails, CookingDurations | undefined>();
  for (const order of orders) {
    if (order.provider_state_for_app !== 'waiting_confirmation') continue;
    const timeout = end - performance.now();
    durations.set(order, timeout > 0 ? await fetchDurationsOf(order, apiClient, timeout) : undefined);
  }
  return durations;
};

const fetchDurationsOf = async (
  { order_id, provider_id }: ApiOrderDetails,
  { deliveryProviderClient }: AppApiClient,
  timeout: number,
) => {
  try {
    return await deliveryProviderClient.deliveryProviderApp.getAllowedCookingDurations2(
      { order_id, provider_id, can_provider_decrease_cooking_duration: true },
      { timeout },
    );
  } catch (error) {
    logger.error('Failed to fetch the cooking durations of an order.', error, 'xhrRes');
    return undefined;
  }
};

export interface MappedOrders {
  /** Without the app's own marks. */
  ordersMap: Record<OrderId, MappedOrderInfo>;
  /** What could not be mapped. */
  failures: { orderId: OrderNumber; error: unknown }[];
  /** The numbers of orders that were mapped without the cooking times to choose from. */
  orderIdsWithoutDurations: number[];
}

const makeConfigReader = (getConfig: (providerId: number) => OrderInfoMappingConfig) => {
  const configs = new Map<number, OrderInfoMappingConfig>();
  return (providerId: number) => {
    const config = configs.get(providerId) ?? getConfig(providerId);
    configs.set(providerId, config);
    return config;
  };
};

/**
 * Turns the platform's records into those that the app keeps. The settings are read at the end, when all else is there,
 * so that the marks among them are those of the moment.
 */
export const generateOrdersMap = async (
  records: readonly ApiOrderDetails[],
  getConfig: (providerId: number) => OrderInfoMappingConfig,
  apiClient: AppApiClient,
  pollingOrdersMap: PollingOrdersMap,
): Promise<MappedOrders> => {
  const orders = records.filter((order) => order.provider_state_for_app !== 'dispatch_first_init');
  const durations = await fetchCookingDurations(orders, apiClient);
  const readConfig = makeConfigReader(getConfig);
  const result: MappedOrders = { ordersMap: {}, failures: [], orderIdsWithoutDurations: [] };
  for (const order of orders) {
    const { order_id: orderId, provider_id } = order;
    try {
      const version = pollingOrdersMap[orderId]?.version ?? null;
      const mapped = mapOrder(order, readConfig(provider_id), durations.get(order), version);
      result.ordersMap[mapped.full_order_id] = mapped;
      if (durations.has(order) && !durations.get(order)) result.orderIdsWithoutDurations.push(orderId);
    } catch (error) {
      result.failures.push({ orderId, error });
    }
  }
  return result;
};

/** A new order stays off the list until its alert or pin was tapped. What was on the list stays there. */
const isVisible = (order: MappedOrderInfo, stored: OrderInfo | undefined, state: RootState) => {
  const isHidden = isBaseVirtualOrder(order) || selectDismissedOrderIds(state).includes(order.full_order_id);
  if (guardIsDineInOrder(order) && isHidden) return false;
  return stored?.is_visible === true || order.notification_pin?.type !== 'UNACCEPTED';
};

const getMarks = (order: MappedOrderInfo, stored: OrderInfo | undefined, state: RootState): OrderClientMarks => {
  const pin = order.notification_pin?.type;
  const isStartAlertDismissed = stored?.is_start_preparation_alert_dismissed ?? false;
  const secondsLeft = selectExpectedTimeWhenPreparationIsReadyInSeconds(state, order.full_order_id);
  return {
    is_new: !stored,
    has_new_state: stored?.state !== order.state,
    full_sorting_key: stored?.full_sorting_key ?? generateFullSortingKey(order.sorting_key, secondsLeft),
    is_visible: isVisible(order, stored, state),
    is_start_preparation_alert_dismissed: isStartAlertDismissed,
    should_show_start_preparation_alert: !isStartAlertDismissed && pin === 'START_PREPARING',
    is_scheduled_order_preparation_confirmed: selectStartedOrderIds(state).includes(order.full_order_id),
    is_instant_start_preparation_order:
      stored?.is_instant_start_preparation_order ?? order.should_start_preparation_immediately,
    should_show_failure_alert: stored?.should_show_failure_alert ?? (pin === 'FAILED' || undefined),
  };
};

/**
 * Carries the app's own marks over from the stored orders to their new records. Belongs right before the storing: staff
 * may set a mark while an answer is on its way.
 */
export const convertOrderInfoFromAPIToOrderInfo = (
  newOrders: Readonly<Record<string, MappedOrderInfo>>,
  storedOrders: OrdersMap,
  state: RootState,
): OrdersMap =>
  Object.fromEntries(
    Object.entries(newOrders).map(([fullId, order]) => [
      fullId,
      { ...order, ...getMarks(order, storedOrders[fullId], state) },
    ]),
  );
