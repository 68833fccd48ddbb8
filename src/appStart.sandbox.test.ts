import { Subject, takeUntil } from 'rxjs';
import { config } from '@/config';
import { fileTransport } from '@/foundation/logger';
import { appLife } from '@/platform/appLife/index.fake';
import { files } from '@/platform/files/index.fake';
import { networkState } from '@/platform/network/index.fake';
import { allEpics } from '@/rdx/allEpics';
import type { RootState } from '@/rdx/allReducers';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { selectIsAppWarm } from '@/rdx/app/selectors';
import { selectActiveOrderIds } from '@/rdx/order/selectors';
import { getProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { authenticateAsync, restoreSessionAsync } from '@/rdx/session/actions';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { Settings } from '@/rdx/settings/slice';
import { followRequests } from '@/rdx/testing/followRequests';
import { ExitAppUtil } from '@/services/exitApp/ExitAppUtil';
import { type Sandbox, startSandbox } from '../sandbox/startSandbox';
import { buildApp } from './getApp';
import { restartAppAction, selectShouldSkipProviderCacheAfterRestart } from './rdx/system/slice';

/** In reality a restart ends the process. Here the next run starts in the same one, so its epics have to be stopped. */
const runEnds$ = new Subject<void>();
for (const [index, epic] of allEpics.entries()) {
  allEpics[index] = (...tools) => epic(...tools).pipe(takeUntil(runEnds$));
}
appLife.restart = () => {
  runEnds$.next();
  jest.clearAllTimers();
};

const pass = followRequests();
let sandbox: Sandbox;

/** Every connection to the platform breaks. */
const disconnect = () => sandbox.operator.addFault({ operation: '*', answer: 'drop' });
const reconnect = () => sandbox.operator.clearFaults();

beforeAll(async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  sandbox = await startSandbox();
  config.apiBaseUrl = sandbox.url;
});
afterAll(async () => {
  runEnds$.next();
  // Otherwise the app log would keep trying to send its remaining entries.
  await pass(60_000);
  await sandbox.close();
  jest.useRealTimers();
});

/** Starts the app as its process does, up to the first action of its first screen. */
const start = async () => {
  const { store } = await buildApp();
  const until = async (isReached: (state: RootState) => boolean) => {
    for (let minutes = 0; !isReached(store.getState()); minutes += 1 / 240) {
      if (minutes > 5) throw new Error(`Not reached in five minutes: ${isReached}`);
      await pass(250);
    }
  };
  const restored = store.getState();
  store.dispatch(warmUpProviderAppAsyncAction.request(TarvAdjustedDate.now()));
  return { ...store, until, restored };
};

test('the app starts by itself, and keeps its orders and state when the connection is lost and after a restart', async () => {
  disconnect();
  const app = await start();
  await pass(1000);
  expect(selectIsAppWarm(app.getState())).toBe(false);
  reconnect();
  await app.until(selectIsAppWarm);

  const { username, password, provider_ids } = sandbox.operator.addAccount();
  const [provider_id = 0] = provider_ids;
  app.dispatch(authenticateAsync.request({ username, password }));
  await app.until(selectIsUserLoggedIn);
  app.dispatch(getProviderProfileAsyncAction.request({ isAutomaticFetch: false }));
  await app.until(({ order }) => order.isPolling);

  disconnect();
  networkState.report(false);
  await pass(60_000);
  const { order_id } = sandbox.operator.addOrder({ provider_id });
  const hasOrder = (state: RootState) => selectActiveOrderIds(state).includes(order_id);
  await pass(10_000);
  expect(hasOrder(app.getState())).toBe(false);
  reconnect();
  networkState.report(true);
  await app.until(hasOrder);

  await fileTransport.configure();
  app.dispatch(restartAppAction());
  app.dispatch(Settings.enableMapSearchByAddress.set(true));
  // No time passes from here on, so only what the restart itself writes is saved.
  await ExitAppUtil.restartApp();
  expect([...files.contents.values()].join()).toContain(restartAppAction.type);

  const next = await start();
  const { session, settings, system } = app.getState();
  expect(next.restored).toMatchObject({ session, settings, system });
  expect(Settings.enableMapSearchByAddress.select(next.restored)).toBe(true);
  expect(selectShouldSkipProviderCacheAfterRestart(next.restored)).toBe(true);
  next.dispatch(restoreSessionAsync.request());
  next.dispatch(getProviderProfileAsyncAction.request({ isAutomaticFetch: false }));
  await next.until(hasOrder);
});
