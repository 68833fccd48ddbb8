/*
 * Runs the app's store and its real API client against a sandbox server instead of mocked
 * endpoints. Each start adds an account, builds a store for it, signs in, requests the provider's
 * profile and returns once polling is on. The steps wait for each other by watching the store's
 * state. All stores share one signal, which stops their epics when a test ends.
 */
import { Subject, takeUntil } from 'rxjs';
import { AnalyticsService } from '@/analytics/AnalyticsService';
import { AppApiClient } from '@/api/AppApiClient';
import { createCredentialsSessionEpicDependencies } from '@/api/session/createCredentialsSessionEpicDependencies';
import { config } from '@/config';
import { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { flagsService } from '@/foundation/flags';
import type { AppEpic } from '@/rdx/AppEpic';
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
import type { Sandbox } from '../../../../sandbox/startSandbox';
import { orderEpics } from '../effects';

/** Neither polls nor timers of one test may run on into the next. */
const testEnded$ = new Subject<void>();
// Registered on import. The signal ends the epics of every store made so far, so a store created
// in `beforeAll` stops working after the first test.
afterEach(() => testEnded$.next());

const createStore = (url: string) => {
  const apiClient = new AppApiClient({ apiBaseUrl: url });
  const epics = combineEpics(sessionEpic, providerEpics, startPollingEpic, fetchFeatureFlagsAuthEpic, orderEpics);
  // Wraps the combined output, so that one signal unsubscribes from all epics at once.
  const untilTestEnds: AppEpic = (...tools) => epics(...tools).pipe(takeUntil(testEnded$));
  // The short interval of 20 milliseconds goes to the epics only; the client below gets the
  // unchanged `config`.
  const store = startStore(untilTestEnds, {
    apiClient,
    config: { ...config, pollingInterval: 20 },
    appLog: new AppLogService(),
    analytics: new AnalyticsService(),
    featureFlags: flagsService,
    taskService: new TaskService(),
    sessionDependencies: createCredentialsSessionEpicDependencies(apiClient),
  });
  // The store needs the client and the client needs the store, so the client is completed here,
  // before anything is dispatched.
  apiClient.init({ appConfig: config, appStore: store, appDeveloperSettings: developerSettings });
  return store;
};

/** Signs a new account in at the sandbox and polls for its orders, more often than the app does in a kitchen. */
export const startOnSandbox = async (sandbox: Sandbox, kind: 'test' | 'group' = 'test') => {
  const { username, password, provider_ids } = sandbox.operator.addAccount({ kind });
  const store = createStore(sandbox.url);
  // Never rejects: if the state isn't reached, the promise stays pending until the test times out.
  const until = (isReached: (state: RootState) => boolean) =>
    new Promise<void>((resolve) => {
      const check = () => {
        if (!isReached(store.getState())) return;
        unsubscribe();
        resolve();
      };
      // Must come before the first `check()`, which calls `unsubscribe` if the state is already
      // reached.
      const unsubscribe = store.subscribe(check);
      // Without this, a state reached earlier would go unnoticed until some later action.
      check();
    });
  store.dispatch(authenticateAsync.request({ username, password }));
  await until(selectIsUserLoggedIn);
  store.dispatch(getProviderProfileAsyncAction.request({ isAutomaticFetch: false }));
  await until(({ order }) => order.isPolling);
  return { ...store, until, providerIds: provider_ids };
};
