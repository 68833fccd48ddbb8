import type { ApiOrderDetails } from '@/api/contract/records/order';
import type { OrdersPerProvider } from '@/api/contract/records/polling';
import { isHttpClientRequestError } from '@/api/http/errors';
import type { RootState } from '@/rdx/allReducers';
import { selectOrdersMap, selectPollingOrdersMap } from '@/rdx/order/selectors';
import type { PollingOrdersMap } from '@/rdx/order/types';
import type { AppServices } from '@/services/AppServices';
import { createOrderInfoMappingConfigGetter } from './createOrderInfoMappingConfigGetter';
import { generateOrdersMap, type MappedOrders } from './generateOrdersMap';

/** The state as it is whenever it is looked at, such as the state stream of an effect handler. */
interface LiveState {
  readonly value: RootState;
}

type Services = Pick<AppServices, 'apiClient'>;

interface FetchOptions {
  /** Maps the stored records anew and asks the platform nothing. */
  isOSMMapperRerunRequest?: boolean;
  /** Milliseconds to wait for the records. */
  timeout?: number;
}

const findStoredRecords = (state: RootState, ordersPerProvider: OrdersPerProvider): ApiOrderDetails[] => {
  const wanted = new Set(ordersPerProvider.flatMap(({ order_ids }) => order_ids));
  return Object.values(selectOrdersMap(state)).flatMap(({ order_id, initial_order_details }) =>
    wanted.has(order_id) ? initial_order_details : [],
  );
};

interface Fetched {
  records: ApiOrderDetails[];
  /** The orders that the platform refused to tell. */
  refusals: MappedOrders['failures'];
}

/** A record may not tell its provider; the request does, and commands have to reach the right one. */
const fetchTogether = async (
  ordersPerProvider: OrdersPerProvider,
  { apiClient }: Services,
  timeout?: number,
): Promise<Fetched> => {
  const { deliveryProviderApp } = apiClient.deliveryProviderClient;
  const request = { requests_per_provider: ordersPerProvider };
  const { orders } = await deliveryProviderApp.getOrdersByIdsForProviders(request, { timeout });
  const findProvider = (id: number) =>
    ordersPerProvider.find(({ order_ids }) => order_ids.includes(id))?.provider_id ?? 0;
  const records = orders.map((order) =>
    order.provider_id ? order : { ...order, provider_id: findProvider(order.order_id) },
  );
  return { records, refusals: [] };
};

/**
 * One order that the platform can't tell must not hide the others: after a refusal each is asked for alone. A line that is
 * down refuses nobody: so many requests more would only hold up the polls.
 */
const fetchRecords = async (
  ordersPerProvider: OrdersPerProvider,
  services: Services,
  timeout?: number,
): Promise<Fetched> => {
  try {
    return await fetchTogether(ordersPerProvider, services, timeout);
  } catch (error) {
    const orders = ordersPerProvider.flatMap(({ provider_id, order_ids }) =>
      order_ids.map((orderId) => ({ provider_id, orderId })),
    );
    if (orders.length < 2 || isHttpClientRequestError(error)) throw error;
    const fetchAlone = ({ provider_id, orderId }: (typeof orders)[number]) =>
      fetchTogether([{ provider_id, order_ids: [orderId] }], services).catch(
        (refusal: unknown): Fetched => ({ records: [], refusals: [{ orderId, error: refusal }] }),
      );
    const answers = await Promise.all(orders.map(fetchAlone));
    const refusals = answers.flatMap((answer) => answer.refusals);
    if (refusals.length === orders.length) throw error;
    return { records: answers.flatMap(({ records }) => records), refusals };
  }
};

/** Gets the orders with these numbers and maps all that can be mapped. */
export const fetchAndMapOrders = async (
  ordersPerProvider: OrdersPerProvider,
  state$: LiveState,
  services: Services,
  { isOSMMapperRerunRequest, timeout }: FetchOptions = {},
  pollingOrdersMap: PollingOrdersMap = selectPollingOrdersMap(state$.value),
): Promise<MappedOrders> => {
  const { records, refusals } = isOSMMapperRerunRequest
    ? { records: findStoredRecords(state$.value, ordersPerProvider), refusals: [] }
    : await fetchRecords(ordersPerProvider, services, timeout);
  const getConfig = (providerId: number) => createOrderInfoMappingConfigGetter(state$.value)(providerId);
  const mapped = await generateOrdersMap(records, getConfig, services.apiClient, pollingOrdersMap);
  return { ...mapped, failures: [...refusals, ...mapped.failures] };
};

/** For those who need every order that they ask for: one that is refused or cannot be mapped is a failure. */
export const fetchAndMapOrdersByIds = async (...request: Parameters<typeof fetchAndMapOrders>) => {
  const {
    ordersMap,
    failures: [failure],
  } = await fetchAndMapOrders(...request);
  if (failure) throw failure.error;
  return ordersMap;
};
