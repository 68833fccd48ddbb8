/*
 * Checks that the app gets as far as ringing for an order even if one member of a response is
 * faulty. First the app runs against a sandbox, and its valid responses are recorded by path. Then
 * it starts anew for each faulty variant of each recorded response, served from memory under fake
 * timers. Both phases share `start` and `describeOutcome`, and differ in how `pass` lets time go
 * by.
 */
import { isDeepStrictEqual } from 'node:util';
import { createFaultyVariants } from '@/api/contract/testing/createFaultyVariants';
import { HttpClientTarvServer } from '@/api/http/HttpClientTarvServer';
import type { Operation } from '@/api/http/HttpRequestTarvServer';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { logger } from '@/foundation/logger';
import { allEpics } from '@/rdx/allEpics';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { selectIsAppWarm } from '@/rdx/app/selectors';
import { selectIsOrderAlertVisible, selectOrdersMap } from '@/rdx/order/selectors';
import { getProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { authenticateAsync } from '@/rdx/session/actions';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { followRequests } from '@/rdx/testing/followRequests';
import { startApp } from '@/rdx/testing/startApp';
import { type Sandbox, startSandbox } from '../sandbox/startSandbox';

/**
 * Taken before the spy replaces the method; otherwise the recording below would call itself.
 */
const { sendRequest } = HttpClientTarvServer.prototype;
const send = jest.spyOn(HttpClientTarvServer.prototype, 'sendRequest');

let sandbox: Sandbox;
/** The platform's valid responses to all requests that the app sends until it shows an order, by the operation's path. */
const responses = new Map<string, unknown>();

const epics = combineEpics(...allEpics);
const NOW = 1_700_000_000_000;

type Pass = (time: number) => Promise<void>;
interface Login {
  username: string;
  password: string;
}

/** Signs in if necessary, and waits until the app rings. */
const signIn = async (app: ReturnType<typeof startApp>, login: Login, pass: Pass) => {
  // A repeated call may find the user signed in already, and then only waits.
  if (!selectIsUserLoggedIn(app.getState())) {
    app.dispatch(authenticateAsync.request(login));
    await pass(1000);
    app.dispatch(getProviderProfileAsyncAction.request({ isAutomaticFetch: false }));
  }
  await pass(45_000);
};

const start = async (url: string, login: Login, pass: Pass) => {
  const app = startApp(url, epics);
  app.dispatch(warmUpProviderAppAsyncAction.request(TarvAdjustedDate.now()));
  await pass(1000);
  await signIn(app, login, pass);
  return app;
};

/**
 * Orders without a positive `provider_id` don't count, so an order that lost its provider shows up
 * as a difference.
 */
const describeOutcome = ({ getState }: ReturnType<typeof startApp>) => ({
  isWarm: selectIsAppWarm(getState()),
  isSignedIn: selectIsUserLoggedIn(getState()),
  orders: Object.values(selectOrdersMap(getState())).filter((order) => order.provider_id > 0).length,
  isRinging: selectIsOrderAlertVisible(getState()),
});

const good = { isWarm: true, isSignedIn: true, orders: 1, isRinging: true };

beforeAll(async () => {
  // Keeps the many expected complaints about faulty responses out of the output.
  for (const level of ['info', 'warn', 'error'] as const) jest.spyOn(logger, level).mockReturnValue(undefined);
  sandbox = await startSandbox({ clock: { now: () => NOW } });
  const { provider_ids, ...login } = sandbox.operator.addAccount();
  sandbox.operator.addOrder({ provider_id: provider_ids[0] ?? 0 });
  const pass = followRequests();
  // The functions listed stay real, so that requests to the sandbox can proceed while the clock is
  // faked.
  jest.useFakeTimers({ now: NOW, doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  // A `function` rather than an arrow, because the original method needs the client as `this`. A
  // later response for the same path replaces the earlier one.
  send.mockImplementation(async function (this: HttpClientTarvServer, operation: Operation, ...request) {
    const response = await sendRequest.call(this, operation, ...request);
    responses.set(operation.path, response);
    return response;
  });
  // If the app doesn't reach the good state with valid responses, the recording is no use as a
  // baseline, so this fails first.
  expect(describeOutcome(await start(sandbox.url, login, pass))).toEqual(good);
  await sandbox.close();
}, 60_000);

/**
 * Faults in these members can't be repaired: they tell who is signed in, and which orders there are. The app retries
 * then, and has to recover once the response is valid.
 */
const REQUIRED = [
  /refresh_token|access_token/,
  /polling orders( |\.0 |\.0\.order_id )/,
  /getOrdersByIdsForProviders orders( |\.0 |\.0\.order_id too long)/,
];

test('the app shows its order, whichever member of a response is faulty', async () => {
  // The asynchronous variant lets promises settle between timers, which chains of requests and
  // retries need.
  const pass = async (time: number) => void (await jest.advanceTimersByTimeAsync(time));
  const login = { username: 'kitchen', password: 'secret' };
  const failures: string[] = [];
  for (const [path, response] of responses) {
    for (const [fault, faulty] of createFaultyVariants(response)) {
      let isFaulty = true;
      const name = `${path} ${fault}`;
      // Reads `isFaulty` at the time of each request, so clearing it below repairs the responses
      // for the app that is already running.
      const choose = (requested: string) => (isFaulty && requested === path ? faulty : responses.get(requested));
      // Each request gets its own copy, so nothing the app does to a response can change the
      // recorded one.
      send.mockImplementation(async (operation) => structuredClone(choose(operation.path)));
      // The previous run moved the clock on by at least 46 seconds, while the recorded responses
      // belong to `NOW`.
      jest.setSystemTime(NOW);
      const app = await start('http://127.0.0.1', login, pass);
      // Only these faults get a second chance with valid responses; with all others the app must
      // already be in the good state.
      if (REQUIRED.some((pattern) => pattern.test(name))) {
        isFaulty = false;
        await signIn(app, login, pass);
      }
      const outcome = describeOutcome(app);
      // Collected instead of asserted at once, so one run names every variant that fails.
      if (!isDeepStrictEqual(outcome, good)) failures.push(`${name}: ${JSON.stringify(outcome)}`);
      // Timers left by this app would otherwise fire during the next run.
      jest.clearAllTimers();
    }
  }
  expect(failures).toEqual([]);
}, 300_000);
