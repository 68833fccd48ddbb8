import { isDeepStrictEqual } from 'node:util';
import { spoil } from '@/api/contract/testing/spoil';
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

const { sendRequest } = HttpClientTarvServer.prototype;
const send = jest.spyOn(HttpClientTarvServer.prototype, 'sendRequest');

let sandbox: Sandbox;
/** The platform's right answers to all that the app asks on its way to an order, by the operation's address. */
const answers = new Map<string, unknown>();

const epics = combineEpics(...allEpics);
const NOW = 1_700_000_000_000;

type Pass = (time: number) => Promise<void>;
interface Login {
  username: string;
  password: string;
}

/** Staff sign in, if they have to, and leave the app alone until it rings. */
const signIn = async (app: ReturnType<typeof startApp>, login: Login, pass: Pass) => {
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

const describeOutcome = ({ getState }: ReturnType<typeof startApp>) => ({
  isWarm: selectIsAppWarm(getState()),
  isSignedIn: selectIsUserLoggedIn(getState()),
  orders: Object.values(selectOrdersMap(getState())).filter((order) => order.provider_id > 0).length,
  isRinging: selectIsOrderAlertVisible(getState()),
});

const good = { isWarm: true, isSignedIn: true, orders: 1, isRinging: true };

beforeAll(async () => {
  for (const level of ['info', 'warn', 'error'] as const) jest.spyOn(logger, level).mockReturnValue(undefined);
  sandbox = await startSandbox({ clock: { now: () => NOW } });
  const { provider_ids, ...login } = sandbox.operator.addAccount();
  sandbox.operator.addOrder({ provider_id: provider_ids[0] ?? 0 });
  const pass = followRequests();
  jest.useFakeTimers({ now: NOW, doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  send.mockImplementation(async function (this: HttpClientTarvServer, operation: Operation, ...request) {
    const answer = await sendRequest.call(this, operation, ...request);
    answers.set(operation.path, answer);
    return answer;
  });
  expect(describeOutcome(await start(sandbox.url, login, pass))).toEqual(good);
  await sandbox.close();
}, 60_000);

/**
 * Without these there is nothing to go on with: who is signed in, and which orders there are. The app asks again, and has
 * to come through once the answer is right.
 */
const VITAL = [
  /refresh_token|access_token/,
  /polling orders( |\.0 |\.0\.order_id )/,
  /getOrdersByIdsForProviders orders( |\.0 |\.0\.order_id too long)/,
];

test('the app comes to its order, whichever member of an answer is odd', async () => {
  const pass = async (time: number) => void (await jest.advanceTimersByTimeAsync(time));
  const login = { username: 'kitchen', password: 'secret' };
  const failures: string[] = [];
  for (const [path, answer] of answers) {
    for (const [fault, spoiled] of spoil(answer)) {
      let isSpoiled = true;
      const name = `${path} ${fault}`;
      const choose = (asked: string) => (isSpoiled && asked === path ? spoiled : answers.get(asked));
      send.mockImplementation(async (operation) => structuredClone(choose(operation.path)));
      jest.setSystemTime(NOW);
      const app = await start('http://127.0.0.1', login, pass);
      if (VITAL.some((pattern) => pattern.test(name))) {
        isSpoiled = false;
        await signIn(app, login, pass);
      }
      const outcome = describeOutcome(app);
      if (!isDeepStrictEqual(outcome, good)) failures.push(`${name}: ${JSON.stringify(outcome)}`);
      jest.clearAllTimers();
    }
  }
  expect(failures).toEqual([]);
}, 300_000);
