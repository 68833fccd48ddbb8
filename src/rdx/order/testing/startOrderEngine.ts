// The app's store with all epics for orders, and a fake platform. Tests decide about its orders and errors.
import type { AppApiClient } from '@/api/AppApiClient';
import { readReplyData } from '@/api/clients/readReplyData';
import type { Endpoint } from '@/api/contract/endpoint';
import { endpoints } from '@/api/contract/endpoints';
import type { ApiOrderDetails } from '@/api/contract/records/order';
import type { PollingOrder, SinglePollingResponse } from '@/api/contract/records/polling';
import type { RecordSchema, Schema } from '@/api/contract/schema';
import { config } from '@/config';
import { combineEpics } from '@/foundation/effects/combineEpics';
import type { RootState } from '@/rdx/allReducers';
import { cashEpics } from '@/rdx/cash/effects';
import { orderEpics } from '@/rdx/order/effects';
import { ringEpics } from '@/rdx/order/effects/ringEpics';
import { automaticReceiptsEpic } from '@/rdx/printer/effects/automaticReceiptsEpic';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import { makeProviderInfos } from '@/rdx/provider/testing/providers';
import { startApp } from '@/rdx/testing/startApp';
import { startPollingAction } from '../actions';
import { makeApiOrder, makePollingOrder } from './orders';

/** Mocks an endpoint. Its responses are checked and repaired like those of the real client. */
const mockEndpoint = <Args extends unknown[], Reply>(
  operation: jest.SpyInstance<Promise<Reply>, Args>,
  endpoint: Endpoint<RecordSchema, Schema<Reply>>,
  answer: NoInfer<(...args: Args) => Promise<Reply>>,
) => {
  const mock = jest.fn<Promise<Reply>, Args>(answer);
  operation.mockImplementation(async (...args) => readReplyData(endpoint, await mock(...args)));
  return mock;
};

const openPlatform = (apiClient: AppApiClient) => {
  const { deliveryPolling, deliveryProviderApp } = apiClient.deliveryProviderClient;
  const orders = new Map<
    number,
    { polled: PollingOrder; records: ApiOrderDetails[]; formerRecords: ApiOrderDetails[]; changedAt: number }
  >();
  let lag = 0;
  const listOrders = () => [...orders.values()].map(({ polled }) => polled);
  const makeStamps = () => ({
    current_server_timestamp: Math.floor(Date.now() / 1000),
    critical_settings_change_timestamp: 1_690_000_000,
  });

  return {
    /** Adds or changes an order. With `groups`, it becomes a table: several records with one order number. */
    put(changes: Partial<ApiOrderDetails> = {}, ...groups: Partial<ApiOrderDetails>[]) {
      const record = makeApiOrder(changes);
      const { courier, order_id, provider_id, provider_state } = record;
      const former = orders.get(order_id);
      const version = (former?.polled.version ?? 0) + 1;
      const records = [record, ...groups.map((group) => makeApiOrder({ ...changes, ...group }))];
      orders.set(order_id, {
        polled: makePollingOrder({ order_id, provider_id, provider_state, version, courier }),
        records,
        formerRecords: former?.records ?? [],
        changedAt: performance.now(),
      });
    },
    /** From now on, fetched records are older than the polls by this many milliseconds. */
    delayRecords(milliseconds: number) {
      lag = milliseconds;
    },
    remove: (orderId: number) => orders.delete(orderId),
    polling: mockEndpoint(
      jest.spyOn(deliveryPolling, 'polling'),
      endpoints.deliveryPolling.polling,
      async (): Promise<SinglePollingResponse> => ({
        orders: listOrders(),
        provider_status_for_polling: 'active',
        scheduled_status_to_active_timestamp: null,
        active_triggered_action_ids: [],
        ...makeStamps(),
      }),
    ),
    pollForProviders: mockEndpoint(
      jest.spyOn(deliveryProviderApp, 'pollForProviders'),
      endpoints.deliveryProviderApp.pollForProviders,
      async () => ({
        orders: listOrders(),
        provider_activity_statuses_for_polling: {},
        scheduled_status_to_active_timestamps: {},
        provider_active_triggered_action_ids: {},
        ...makeStamps(),
      }),
    ),
    fetchOrders: mockEndpoint(
      jest.spyOn(deliveryProviderApp, 'getOrdersByIdsForProviders'),
      endpoints.deliveryProviderApp.getOrdersByIdsForProviders,
      async ({ requests_per_provider }) => ({
        orders: requests_per_provider.flatMap(({ order_ids }) =>
          order_ids.flatMap((id) => {
            const { records = [], formerRecords = [], changedAt = 0 } = orders.get(id) ?? {};
            return performance.now() - changedAt < lag ? formerRecords : records;
          }),
        ),
      }),
    ),
    fetchDurations: jest
      .spyOn(deliveryProviderApp, 'getAllowedCookingDurations2')
      .mockImplementation(async () => ({ cooking_durations_seconds: [600], cooking_duration_input_items: [] })),
  };
};

const epics = combineEpics(orderEpics, ringEpics, cashEpics, automaticReceiptsEpic);

/** Needs fake timers, and starts to poll at once. `saved`: slices that the last run of the app has saved. */
export const startOrderEngine = (providerIds = [42], saved?: Partial<RootState>) => {
  const app = startApp('http://127.0.0.1', epics, { saved });
  const platform = openPlatform(app.apiClient);
  app.dispatch(getProviderInfosAsyncAction.success(makeProviderInfos(providerIds)));
  app.dispatch(startPollingAction());
  return {
    ...app,
    platform,
    /** The order that staff look at. */
    getCurrentOrderId: jest.spyOn(app.navigation, 'getCurrentOrderId').mockReturnValue('500'),
    /** For endpoints that a test mocks itself. */
    client: app.apiClient.deliveryProviderClient.deliveryProviderApp,
    /** Waits for the next poll and everything that follows from it at once. */
    nextPoll: () => jest.advanceTimersByTimeAsync(config.pollingInterval),
    order: (orderId = '500') => app.getState().order.ordersMap[orderId],
    count: (type: string) => app.actions.filter((action) => action.type === type).length,
  };
};
