import { Subject, takeUntil } from 'rxjs';
import { AnalyticsService } from '@/analytics/AnalyticsService';
import { AppApiClient } from '@/api/AppApiClient';
import { createCredentialsSessionEpicDependencies } from '@/api/session/createCredentialsSessionEpicDependencies';
import { config } from '@/config';
import { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { flagsService } from '@/foundation/flags';
import type { RootState } from '@/rdx/allReducers';
import { fetchFeatureFlagsAuthEpic } from '@/rdx/app/effects/flagEpics';
import { startPollingEpic } from '@/rdx/app/effects/startPollingEpic';
import { getProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { providerEpics } from '@/rdx/provider/effects';
import { authenticateAsync } from '@/rdx/session/actions';
import { sessionEpic } from '@/rdx/session/effects';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { startStore } from '@/rdx/testing/startStore';
import { developerSettings } from '@/services/developerSettings/developerSettings';
import { TaskService } from '@/services/tasks/TaskService';
import { type Sandbox, startSandbox } from '../../../sandbox/startSandbox';
import { runOrderCommandAction } from './actions';
import { orderEpics } from './effects';

let sandbox: Sandbox;

beforeAll(async () => {
  sandbox = await startSandbox();
});
afterAll(() => sandbox.close());

/** Neither a poll nor a timer may outlast its test. */
const testEnded$ = new Subject<void>();
afterEach(() => testEnded$.next());

const epics = combineEpics(sessionEpic, providerEpics, startPollingEpic, fetchFeatureFlagsAuthEpic, orderEpics);

/** The app's stores and effects against the platform, polling more often than it does in a kitchen. */
const start = () => {
  const apiClient = new AppApiClient({ apiBaseUrl: sandbox.url });
  const store = startStore((...tools) => epics(...tools).pipe(takeUntil(testEnded$)), {
    apiClient,
    config: { ...config, pollingInterval: 20 },
    appLog: new AppLogService(),
    analytics: new AnalyticsService(),
    featureFlags: flagsService,
    taskService: new TaskService(),
    sessionDependencies: createCredentialsSessionEpicDependencies(apiClient),
  });
  apiClient.init({ appConfig: config, appStore: store, appDeveloperSettings: developerSettings });
  const until = (isReached: (state: RootState) => boolean) =>
    new Promise<void>((resolve) => {
      const check = () => {
        if (!isReached(store.getState())) return;
        unsubscribe();
        resolve();
      };
      const unsubscribe = store.subscribe(check);
      check();
    });
  return { ...store, until };
};

const faults = [
  { answer: 'drop' },
  { http_status: 502 },
  { delay_ms: 100 },
  { answer: 'garbage' },
  { code: 1005 },
  { delay_ms: 60, http_status: 504 },
] as const;

test.each(['test', 'group'] as const)(
  'on a platform that often fails, every order of a %s account comes in, and every one is accepted',
  async (kind) => {
    const { username, password, provider_ids } = sandbox.operator.addAccount({ kind });
    const { dispatch, until, getState } = start();
    dispatch(authenticateAsync.request({ username, password }));
    await until(selectIsUserLoggedIn);
    dispatch(getProviderProfileAsyncAction.request({ isAutomaticFetch: false }));
    await until(({ order }) => order.isPolling);

    const orderIds: string[] = [];
    for (const fault of faults) {
      for (const operation of ['polling', 'pollForProviders', 'getOrdersByIdsForProviders'] as const) {
        sandbox.operator.addFault({ operation, times: 1, ...fault });
      }
      for (const provider_id of provider_ids) {
        orderIds.push(String(sandbox.operator.addOrder({ provider_id }).order_id));
      }
      await new Promise((resolve) => setTimeout(resolve, 30));
    }
    await until(({ order }) => orderIds.every((id) => order.ordersMap[id]));

    sandbox.operator.clearFaults();
    for (const order_id of orderIds) dispatch(runOrderCommandAction({ type: 'DO_ACCEPT', payload: { order_id } }));
    await until(({ order: { ordersMap, pendingActions } }) =>
      orderIds.every((id) => ordersMap[id]?.state === 'preparing' && !pendingActions[id]),
    );
    expect(getState().order.orderStateTransitionErrors).toEqual({});
  },
);
