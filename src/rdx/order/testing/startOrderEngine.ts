// The app's store with all order handlers, over a platform whose orders and faults a test decides.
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

/** Lets a test answer, and mends its answers as the client does with all that the platform says. */
const script = <Asked extends unknown[], Reply>(
  operation: jest.SpyInstance<Promise<Reply>, Asked>,
  endpoint: Endpoint<RecordSchema, Schema<Reply>>,
  answer: NoInfer<(...asked: Asked) => Promise<Reply>>,
) => {
  const scripted = jest.fn<Promise<Reply>, Asked>(answer);
  operation.mockImplementation(async (...asked) => readReplyData(endpoint, await scripted(...asked)));
  return scripted;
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
    /** Places an order or moves it on. Several changes make several records with one number, as at a table. */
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
    /** From now on, records tell how an order was so many milliseconds ago, while polls tell how it is. */
    delayRecords(milliseconds: number) {
      lag = milliseconds;
    },
    remove: (orderId: number) => orders.delete(orderId),
    polling: script(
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
    pollForProviders: script(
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
    fetchOrders: script(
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

/**
 * Polls from the start. Time is the test's: the next answer comes `config.pollingInterval` after the last one. `saved` are
 * slices that the last run left.
 */
export const startOrderEngine = (providerIds = [42], saved?: Partial<RootState>) => {
  const app = startApp('http://127.0.0.1', epics, { saved });
  const platform = openPlatform(app.apiClient);
  app.dispatch(getProviderInfosAsyncAction.success(makeProviderInfos(providerIds)));
  app.dispatch(startPollingAction());
  return {
    ...app,
    platform,
    /** For the operations that a test answers itself. */
    client: app.apiClient.deliveryProviderClient.deliveryProviderApp,
    /** The next answer, and what follows from it at once. */
    nextPoll: () => jest.advanceTimersByTimeAsync(config.pollingInterval),
    order: (orderId = '500') => app.getState().order.ordersMap[orderId],
    count: (type: string) => app.actions.filter((action) => action.type === type).length,
  };
};
