import { combineEpics } from '@/foundation/effects/combineEpics';
import { flagsService } from '@/foundation/flags';
import { logger } from '@/foundation/logger';
import { allEpics } from '@/rdx/allEpics';
import type { RootState } from '@/rdx/allReducers';
import { selectOrdersMap } from '@/rdx/order/selectors';
import { getProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { selectIsProviderInfoAvailable } from '@/rdx/provider/selectors';
import { authenticateAsync, restoreSessionAsync } from '@/rdx/session/actions';
import { followRequests } from '@/rdx/testing/followRequests';
import { startApp } from '@/rdx/testing/startApp';
import { type Sandbox, startSandbox } from '../../../sandbox/startSandbox';
import { warmUpProviderAppAsyncAction } from './actions';
import { selectIsAppWarm } from './selectors';

const pass = followRequests();
let sandbox: Sandbox;

beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  jest.spyOn(logger, 'error').mockReturnValue(undefined);
  sandbox = await startSandbox();
});
afterEach(async () => {
  jest.useRealTimers();
  await sandbox.close();
});

/** The app up to the first wishes of its screens, which show once it is warm. */
const start = (saved?: Partial<RootState>) => {
  const app = startApp(sandbox.url, combineEpics(...allEpics), { saved });
  flagsService.initFlagsService(app, app.apiClient, () => 0);
  app.dispatch(warmUpProviderAppAsyncAction.request(TarvAdjustedDate.now()));
  const ask = () => {
    app.dispatch(restoreSessionAsync.request());
    app.dispatch(getProviderProfileAsyncAction.request({ isAutomaticFetch: false }));
  };
  app.until(selectIsAppWarm).then(ask);
  return { ...app, ask };
};

test.each([
  ['the languages fail', { operation: 'getAppLocales2', http_status: 502 }],
  ['the languages hang', { operation: 'getAppLocales2', answer: 'never' }],
  ['the flags hang', { operation: 'targetGetDeliveryProviderAppParameters', answer: 'never' }],
  ['the profile fails', { operation: 'getProfileInfo2', http_status: 502 }],
  ["the providers' records fail", { operation: 'getProvidersInfo', http_status: 502 }],
] as const)('staff who are signed in have their orders seconds after a restart, though %s', async (_case, fault) => {
  const { username, password, provider_ids } = sandbox.operator.addAccount();
  const first = start();
  first.dispatch(authenticateAsync.request({ username, password }));
  await pass(2_000);
  first.ask();
  await pass(2_000);
  const { session } = first.getState();

  sandbox.operator.addFault(fault);
  const { order_id } = sandbox.operator.addOrder({ provider_id: provider_ids[0] ?? 0 });
  const { getState } = start({ session });
  await pass(7_000);
  expect(selectOrdersMap(getState())[order_id]).toMatchObject({ state: 'waiting_confirmation' });
  expect(selectIsAppWarm(getState())).toBe(true);
  sandbox.operator.clearFaults();
  await pass(20_000);
  expect(selectIsProviderInfoAvailable(getState())).toBe(true);
  // By now it is known whose order it is.
  expect(selectOrdersMap(getState())[order_id]?.provider_name).toBeDefined();
});
