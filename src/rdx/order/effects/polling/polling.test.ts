import { config } from '@/config';
import { flagsService } from '@/foundation/flags';
import { logger } from '@/foundation/logger';
import { internetRestored } from '@/rdx/network/slice';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import { makeProviderInfos } from '@/rdx/provider/testing/providers';
import { logoutAsync, restoreSessionAsync } from '@/rdx/session/actions';
import { cleanupStoreAction } from '@/rdx/system/slice';
import { makePollingAnnouncement } from '@/rdx/testing/makePollingAnnouncement';
import { startStore } from '@/rdx/testing/startStore';
import {
  announcePollingResponse,
  lostPollingConnectionAction,
  restoredPollingConnectionAction,
  sortOrdersAction,
  startPollingAction,
  startPollingIfPossibleAction,
  stopPollingAction,
} from '../../actions';
import { makePollingOrder } from '../../testing/orders';
import { startOrderEngine } from '../../testing/startOrderEngine';
import { startPollTimeout } from './pollingStream';
import { serverConnectivityEpics } from './serverConnectivityEpics';

const tokens = { refreshToken: 'refresh', accessToken: 'access' };
const ANNOUNCE = announcePollingResponse.type;

beforeEach(() => jest.useFakeTimers({ now: 1_700_000_000_000 }));
afterEach(() => {
  TarvAdjustedDate.reset();
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const start = (providerIds?: number[]) => {
  const engine = startOrderEngine(providerIds);
  const { polling } = engine.platform;
  const answer = polling.getMockImplementation() ?? fail;
  /** The duration of the next polls, in milliseconds; null for one that fails. */
  const script = (durations: (number | null)[]) => {
    for (const duration of durations) {
      polling.mockImplementationOnce(async (...request) => {
        if (duration === null) throw new Error('offline');
        await new Promise((resolve) => setTimeout(resolve, duration));
        return answer(...request);
      });
    }
  };
  return { ...engine, polling, script };
};

describe('the timeout of a poll', () => {
  const [SLOW, MIDDLING, FAST, FAILED] = [0.6, 0.3, 0.1, null];

  it.each([
    ['doubles after one slow response', [SLOW], [2, 4]],
    ['halves after two fast ones', [SLOW, FAST, FAST], [2, 4, 4, 2]],
    ['stays after a fast, a middling and a fast one', [SLOW, FAST, MIDDLING, FAST], [2, 4, 4, 4, 4]],
    [
      'doubles after a failure, which does not reset the count of fast ones',
      [SLOW, FAST, FAILED, FAST],
      [2, 4, 4, 8, 4],
    ],
    ['stays within its bounds', [FAST, FAST, ...Array(6).fill(FAILED), SLOW], [2, 2, 2, 4, 8, 16, 32, 64, 64, 64]],
  ])('%s', async (_case, shares, seconds) => {
    const { polling, script } = start();
    await jest.advanceTimersByTimeAsync(0);
    polling.mockClear();
    script(shares.map((share, index) => share && share * 1000 * (seconds[index] ?? 0)));
    await jest.advanceTimersByTimeAsync(200_000);
    const timeouts = polling.mock.calls.map(([, options]) => options?.timeout);
    expect(timeouts.slice(0, seconds.length)).toEqual(seconds.map((value) => value * 1000));
  });

  it('has bounds that are powers of two', () => {
    expect(() => startPollTimeout({ ...config, maxPollingTimeout: 60_000 })).toThrow(
      'maxPollingTimeout must be a power of 2 seconds.',
    );
  });
});

describe('the loop', () => {
  it('pauses only after the response', async () => {
    const { polling, script, nextPoll } = start();
    script([10_000]);
    await nextPoll();
    await jest.advanceTimersByTimeAsync(13_999);
    expect(polling).toHaveBeenCalledTimes(2);
    await jest.advanceTimersByTimeAsync(1);
    expect(polling).toHaveBeenCalledTimes(3);
  });

  it('is cancelled by a new start, which polls at once', async () => {
    const { polling, script, nextPoll, dispatch, count } = start();
    script([3000]);
    await nextPoll();
    dispatch(startPollingAction());
    expect(polling).toHaveBeenCalledTimes(3);
    await jest.advanceTimersByTimeAsync(3999);
    expect([polling.mock.calls.length, count(ANNOUNCE)]).toEqual([3, 2]);
  });

  it('ends with the session', async () => {
    const { polling, nextPoll, dispatch, count } = start();
    await nextPoll();
    dispatch(stopPollingAction());
    await jest.advanceTimersByTimeAsync(60_000);
    expect([polling.mock.calls.length, count(ANNOUNCE)]).toEqual([2, 2]);
  });

  it.each([
    ['never comes', () => new Promise<never>(() => {})],
    ['is empty', async () => JSON.parse('null')],
    ['has no list of orders', async () => JSON.parse('{"provider_status_for_polling": "active"}')],
    ['has no valid orders', async () => JSON.parse('{"orders": [null, {"order_id": "500"}]}')],
  ])('goes on after a response that %s, and all orders stay', async (_case, answer) => {
    const { platform, polling, nextPoll, order } = start();
    platform.put();
    await nextPoll();
    polling.mockImplementationOnce(answer);
    await nextPoll();
    expect(order()).toBeDefined();
    platform.put({ order_id: 501 });
    await jest.advanceTimersByTimeAsync(100_000);
    expect(order('501')).toBeDefined();
  });

  it('goes on after a store cleanup, but not without providers', async () => {
    const log = jest.spyOn(logger, 'error').mockReturnValue(undefined);
    const { polling, nextPoll, dispatch } = start();
    dispatch(cleanupStoreAction());
    await nextPoll();
    expect(polling).toHaveBeenCalledTimes(2);
    dispatch(logoutAsync.success());
    await nextPoll();
    await nextPoll();
    expect(log.mock.calls).toEqual([['ordersPerProvider is invalid'], ['ordersPerProvider is invalid']]);
    dispatch(getProviderInfosAsyncAction.success(makeProviderInfos()));
    await nextPoll();
    expect(polling).toHaveBeenCalledTimes(3);
  });
});

it('skips invalid entries of a response', async () => {
  const { platform, polling, nextPoll, order, getState } = start();
  platform.put();
  platform.put({ order_id: 501 });
  const { order_preparation_eta_behaviour, ...plain } = makePollingOrder();
  const orders = [
    null,
    {},
    plain,
    plain,
    makePollingOrder({ order_id: 501, order_preparation_eta_behaviour: { do_hide_order: true } }),
  ];
  polling.mockResolvedValueOnce(JSON.parse(JSON.stringify({ orders })));
  await nextPoll();
  expect([order()?.state, order('501')]).toEqual(['waiting_confirmation', undefined]);
  expect(Object.keys(getState().order.pollingOrdersMap)).toEqual(['500']);
  expect(TarvAdjustedDate.now()).toBe(Date.now());
});

it('polls for all providers of a group account together', async () => {
  const { platform, nextPoll, order, polling } = start([42, 43]);
  platform.put({ provider_id: 43 });
  await nextPoll();
  await nextPoll();
  expect(polling).not.toHaveBeenCalled();
  expect(platform.pollForProviders.mock.lastCall?.[0].requests_per_provider).toEqual([
    { provider_id: 42, order_ids: [] },
    { provider_id: 43, order_ids: [500] },
  ]);
  expect(order()?.provider_id).toBe(43);
});

it("corrects the clock by the platform's only while the flag is on", async () => {
  const { polling, nextPoll } = start();
  polling.mockResolvedValueOnce(JSON.parse('{"orders": [], "current_server_timestamp": 1700003604}'));
  await nextPoll();
  expect(TarvAdjustedDate.offset).toBe(3_600_000);
  const flags = { ...flagsService.getFlags(), enable_time_correction: false };
  jest.spyOn(flagsService, 'getFlags').mockReturnValue(flags);
  await nextPoll();
  expect(TarvAdjustedDate.offset).toBe(0);
});

it('lets the engine notice another time zone, which it only does for a date that it has not cached', async () => {
  const cached = new Set<string>();
  let offset = -120;
  let known = offset;
  jest.spyOn(Date.prototype, 'getTimezoneOffset').mockImplementation(function (this: Date) {
    const month = `${this.getFullYear()} ${this.getMonth()}`;
    if (!cached.has(month)) known = offset;
    cached.add(month);
    return known;
  });
  const { nextPoll } = start();
  await nextPoll();
  expect(new Date().getTimezoneOffset()).toBe(-120);
  offset = -240;
  for (let poll = 0; poll < 10; poll += 1) await nextPoll();
  expect(new Date().getTimezoneOffset()).toBe(-240);
});

it.each([
  ['the session is restored without polling', [stopPollingAction(), restoreSessionAsync.success(tokens)], 1],
  ['the session is restored during polling', [restoreSessionAsync.success(tokens)], 0],
  ['the connection is back, since the current poll may hang', [internetRestored(60)], 1],
])('restarts if necessary: %s', (_case, happened, expected) => {
  const { dispatch, count } = start();
  for (const action of happened) dispatch(action);
  expect(count(startPollingIfPossibleAction.type)).toBe(expected);
});

it('does not start before somebody signs in', () => {
  const { dispatch, actions } = start();
  dispatch(stopPollingAction());
  dispatch(startPollingIfPossibleAction());
  expect(actions.at(-1)).toMatchObject({
    type: '@order/POLLING_NOT_POSSIBLE',
    payload: { conditions: { isLoggedIn: false, isProviderInfoAvailable: true, isShardingKeyAvailable: false } },
  });
});

it("restarts when the connection is back, even without the providers' profile", () => {
  const { dispatch, count } = start();
  dispatch(internetRestored(60));
  expect(count(startPollingAction.type)).toBe(2);
});

it('reports a lost connection to the platform once, and its return', () => {
  const { dispatch, actions, getState } = startStore(serverConnectivityEpics, { config });
  const answer = announcePollingResponse(makePollingAnnouncement());
  const other = sortOrdersAction({});
  dispatch(startPollingAction());
  jest.advanceTimersByTime(29_999);
  dispatch(answer);
  jest.advanceTimersByTime(29_999);
  dispatch(other);
  expect(actions).toEqual([startPollingAction(), answer, other]);
  jest.advanceTimersByTime(1);
  dispatch(other);
  expect(getState().order.isServerReachableViaPolling).toBe(false);
  jest.advanceTimersByTime(100_000);
  dispatch(answer);
  dispatch(answer);
  const [lost, restored] = [lostPollingConnectionAction(), restoredPollingConnectionAction()];
  expect(actions.slice(3)).toEqual([lost, other, answer, restored, answer]);
});
