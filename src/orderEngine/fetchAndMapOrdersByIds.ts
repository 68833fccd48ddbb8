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
import { concernsAllOrders } from './concernsAllOrders';
import { mapOrder } from './mapOrder';
import { createOrderInfoMappingConfigGetter, type OrderInfoMappingConfig } from './mappingContext';

/** The `state$` of an epic, and not its value, because that may change while the requests are in flight. */
interface LiveState {
  readonly value: RootState;
}

type Services = Pick<AppServices, 'apiClient'>;

interface FetchOptions {
  /** Map the stored records again, without a request to the platform. */
  isForMockTransition?: boolean;
  /** In milliseconds, for the request for the records. */
  timeout?: number;
}

const findStoredRecords = (state: RootState, ordersPerProvider: OrdersPerProvider): ApiOrderDetails[] => {
  const wanted = new Set(ordersPerProvider.flatMap(({ order_ids }) => order_ids));
  return Object.values(selectOrdersMap(state)).flatMap(({ order_id, initial_order_details }) =>
    wanted.has(order_id) ? initial_order_details : [],
  );
};

/** Records may lack their provider, which commands need. It is then taken from the request. */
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

/** All orders of a response wait for these requests, and a new order has to ring within seconds. */
const LIMIT_IN_MS = 5000;

/**
 * Fetches the cooking times that staff can choose from, for each order that waits to be accepted, one after another. They stay
 * undefined for orders whose request fails or takes too long.
 */
const fetchCookingDurations = async (orders: readonly ApiOrderDetails[], apiClient: AppApiClient) => {
  const { deliveryProviderApp } = apiClient.deliveryProviderClient;
  let end = performance.now() + LIMIT_IN_MS;
  const durations = new Map<ApiOrderDetails, CookingDurations | undefined>();
  for (const order of orders) {
    if (order.provider_state_for_app !== 'waiting_confirmation') continue;
    durations.set(order, undefined);
    const timeout = end - performance.now();
    if (timeout <= 0) continue;
    const { order_id, provider_id } = order;
    const request = { order_id, provider_id, can_provider_decrease_cooking_duration: true };
    try {
      durations.set(order, await deliveryProviderApp.getAllowedCookingDurations2(request, { timeout }));
    } catch (error) {
      logger.error('Failed to fetch the cooking durations of an order.', error, 'xhrRes');
      if (concernsAllOrders(error)) end = 0;
    }
  }
  return durations;
};

export interface MappedOrders {
  /** Without the marks that the app itself stores about orders. */
  ordersMap: Record<OrderId, MappedOrderInfo>;
  /** Orders that could not be mapped. */
  failures: { orderId: OrderNumber; error: unknown }[];
  /** Order numbers. These orders were mapped without the cooking times that staff can choose from. */
  orderIdsWithoutDurations: number[];
}

const memoizeConfig = (getConfig: (providerId: number) => OrderInfoMappingConfig) => {
  const configs = new Map<number, OrderInfoMappingConfig>();
  return (providerId: number) => {
    const config = configs.get(providerId) ?? getConfig(providerId);
    configs.set(providerId, config);
    return config;
  };
};

/**
 * Maps the platform's records to the app's. `getConfig` is called only after all requests, because the app's marks in the
 * config may change while they are in flight.
 */
export const generateOrdersMap = async (
  records: readonly ApiOrderDetails[],
  getConfig: (providerId: number) => OrderInfoMappingConfig,
  apiClient: AppApiClient,
  pollingOrdersMap: PollingOrdersMap,
): Promise<MappedOrders> => {
  const orders = records.filter((order) => order.provider_state_for_app !== 'dispatch_first_init');
  const durations = await fetchCookingDurations(orders, apiClient);
  const getMemoizedConfig = memoizeConfig(getConfig);
  const result: MappedOrders = { ordersMap: {}, failures: [], orderIdsWithoutDurations: [] };
  for (const order of orders) {
    const { order_id: orderId, provider_id } = order;
    try {
      const version = pollingOrdersMap[orderId]?.version ?? null;
      const mapped = mapOrder(order, getMemoizedConfig(provider_id), durations.get(order), version);
      result.ordersMap[mapped.full_order_id] = mapped;
      if (durations.has(order) && !durations.get(order)) result.orderIdsWithoutDurations.push(orderId);
    } catch (error) {
      result.failures.push({ orderId, error });
    }
  }
  return result;
};

/** A new order is hidden until staff tap its alert or pin. Visible orders stay visible. */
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
 * Copies the app's own marks from the stored orders to the fetched ones. Call it right before storing them: staff may change a
 * mark while a request is in flight.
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
