import type { ApiOrderDetails } from '@/api/contract/records/order';
import {
  AuthTokenExpiredError,
  HttpRequestNetworkError,
  HttpStatusError,
  ServerResponseError,
} from '@/api/http/errors';
import { logger } from '@/foundation/logger';
import type { RootState } from '@/rdx/allReducers';
import { internetRestored } from '@/rdx/network/slice';
import { restoreSessionAsync } from '@/rdx/session/actions';
import { cleanupStoreAction } from '@/rdx/system/slice';
import {
  dismissOrderAction,
  fetchOrdersAsyncAction,
  playSoundAction,
  runOrderCommandAction,
  sortOrdersAction,
  stopPollingAction,
} from '../actions';
import { selectVisibleOrderAlertType } from '../selectors';
import { makeApiOrder } from '../testing/orders';
import { startOrderEngine } from '../testing/startOrderEngine';

const never = () => new Promise<never>(() => {});
const after = <Reply>(ms: number, reply: Reply) =>
  new Promise<Reply>((resolve) => setTimeout(() => resolve(reply), ms));

beforeEach(() => jest.useFakeTimers({ now: 1_700_000_000_000 }));
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/** Starts with one order that waits to be accepted. */
const startWithOrder = async () => {
  const engine = startOrderEngine();
  engine.platform.put();
  await engine.nextPoll();
  return engine;
};

test('a new order is fetched after the first poll that lists it, and announced', async () => {
  const { platform, order, getState } = await startWithOrder();
  expect(platform.fetchOrders.mock.calls.map(([request]) => request)).toEqual([
    { requests_per_provider: [{ provider_id: 42, order_ids: [500] }] },
  ]);
  expect(order()).toMatchObject({ state: 'waiting_confirmation', is_new: true, is_visible: false });
  expect(selectVisibleOrderAlertType(getState())).toBe('incomingOrder');
});

describe('an order that was not fetched is requested again after the next poll', () => {
  test.each<[string, () => Promise<never> | Promise<{ orders: [] }>]>([
    ['the request failed', () => Promise.reject(new Error('offline'))],
    ['the response got lost', never],
    ['the response was late', () => after(20_000, { orders: [] })],
    ['the response lacked the order', async () => ({ orders: [] })],
  ])('%s', async (_case, answer) => {
    const { platform, nextPoll, order } = await startWithOrder();
    platform.fetchOrders.mockImplementationOnce(answer);
    platform.put({ provider_state: 'accepted', provider_state_for_app: 'accepted' });
    await nextPoll();
    expect(order()?.state).not.toBe('accepted');
    await nextPoll();
    expect(order()?.state).toBe('accepted');
    await nextPoll();
    expect(platform.fetchOrders).toHaveBeenCalledTimes(3);
    await jest.advanceTimersByTimeAsync(20_000);
    expect(order()?.state).toBe('accepted');
  });
});

test.each([
  ['at once', 0, 1],
  ['after a while', 2500, 6],
])(
  'orders whose request fails %s do not hide others, and are requested until they arrive',
  async (_case, delay, polls) => {
    const { platform, nextPoll, getState } = startOrderEngine();
    const list = () => Object.keys(getState().order.ordersMap);
    const answer = platform.fetchOrders.getMockImplementation();
    platform.fetchOrders.mockImplementation(async (request) => {
      if (delay) await after(delay, null);
      if (request.requests_per_provider.some(({ order_ids }) => order_ids.some((id) => id > 500 && id < 506))) {
        throw new Error('refused');
      }
      return answer?.(request) ?? { orders: [] };
    });
    for (let order_id = 500; order_id < 507; order_id++) platform.put({ order_id });
    for (let poll = 0; poll < polls; poll++) await nextPoll();
    expect(list()).toEqual(['500', '506']);
    if (answer) platform.fetchOrders.mockImplementation(answer);
    for (let poll = 0; poll < polls; poll++) await nextPoll();
    expect(list()).toHaveLength(7);
  },
);

test('an order whose request hangs delays no other orders', async () => {
  const { platform, nextPoll, getState } = startOrderEngine();
  const answer = platform.fetchOrders.getMockImplementation();
  let hanging = 0;
  platform.fetchOrders.mockImplementation(async (request, { timeout = 30_000 } = {}) => {
    if (!request.requests_per_provider.some(({ order_ids }) => order_ids.includes(501)))
      return answer?.(request) ?? { orders: [] };
    hanging += 1;
    await after(timeout, null);
    hanging -= 1;
    throw new Error('No complete reply');
  });
  const place = (...ids: number[]) => {
    for (const order_id of ids) platform.put({ order_id, full_order_id: `${order_id}` });
  };
  place(500, 501);
  await nextPoll();
  // A change of the tablet's clock has no effect on timeouts.
  jest.setSystemTime(Date.now() - 3_600_000);
  await nextPoll();
  const expected = ['500'];
  for (let id = 502; id < 522; id++) {
    expect([Object.keys(getState().order.ordersMap), hanging]).toEqual([expected, expect.any(Number)]);
    // Devices open about five connections to a host, and the polls need one of them.
    expect(hanging).toBeLessThan(4);
    place(id);
    await nextPoll();
    expected.push(`${id}`);
  }
});

describe('forty orders that cannot be fetched', () => {
  const countHanging = () => {
    let hanging = 0;
    let most = 0;
    return {
      most: () => most,
      async hang(time: number, error: Error): Promise<never> {
        hanging += 1;
        most = Math.max(most, hanging);
        await after(time, null);
        hanging -= 1;
        throw error;
      },
    };
  };
  const answerWith = (status: number) => new HttpStatusError({ status, headers: new Headers(), body: '' });
  const refuse = (code: number, message: string) => new ServerResponseError({ code, message }, '');

  test.each([
    ['are requested together while the platform is busy', refuse(1005, 'TOO_MANY_REQUESTS'), 1],
    ['are requested together while the session has expired', refuse(503, 'NOT_AUTHORIZED'), 1],
    ['are requested together while there is no new access token', new AuthTokenExpiredError(0), 1],
    ['are requested together while there is no connection', new HttpRequestNetworkError('No connection'), 1],
    ['are requested together while a gateway reports 503', answerWith(503), 1],
    ['are requested together while a gateway reports 429', answerWith(429), 1],
    ['are requested one by one after any other HTTP error', answerWith(500), 41],
    ['are requested one by one after any other error of the platform', refuse(1, 'SERVER_ERROR'), 41],
  ])('%s', async (_case, error, expected) => {
    const { platform, nextPoll } = startOrderEngine();
    const { most, hang } = countHanging();
    platform.fetchOrders.mockImplementation(() => hang(20, error));
    for (let order_id = 500; order_id < 540; order_id++) platform.put({ order_id });
    await nextPoll();
    await jest.advanceTimersByTimeAsync(1000);
    expect(platform.fetchOrders).toHaveBeenCalledTimes(expected);
    expect(most()).toBeLessThan(3);
  });

  test('are no longer requested one by one once the platform is busy', async () => {
    const { platform, nextPoll } = startOrderEngine();
    platform.fetchOrders.mockRejectedValue(answerWith(429)).mockRejectedValueOnce(answerWith(500));
    for (let order_id = 500; order_id < 540; order_id++) platform.put({ order_id });
    await nextPoll();
    await jest.advanceTimersByTimeAsync(1000);
    expect(platform.fetchOrders.mock.calls.length).toBeLessThan(4);
  });

  test('arrive and ring between two polls if a gateway refuses requests close to a poll', async () => {
    const { platform, nextPoll, getState } = startOrderEngine();
    platform.fetchOrders.mockRejectedValueOnce(answerWith(429));
    for (let order_id = 500; order_id < 540; order_id++) platform.put({ order_id });
    await nextPoll();
    await jest.advanceTimersByTimeAsync(2000);
    expect(Object.keys(getState().order.ordersMap)).toHaveLength(40);
    expect(selectVisibleOrderAlertType(getState())).toBe('incomingOrder');
  });

  test('leave connections for the polls while their requests hang, and a new order arrives at once', async () => {
    const { platform, nextPoll, order } = startOrderEngine();
    const answer = platform.fetchOrders.getMockImplementation();
    const { most, hang } = countHanging();
    platform.fetchOrders.mockImplementation(async (request, { timeout = 10_000 } = {}) => {
      const isNew = request.requests_per_provider.every(({ order_ids }) => order_ids.every((id) => id === 600));
      if (isNew && answer) return answer(request);
      return hang(timeout, answerWith(504));
    });
    for (let order_id = 500; order_id < 540; order_id++) platform.put({ order_id });
    for (let poll = 0; poll < 15; poll++) await nextPoll();
    platform.put({ order_id: 600 });
    await nextPoll();
    expect(order('600')).toBeDefined();
    expect(most()).toBeLessThan(3);
  });
});

test.each([
  [4500, 7],
  [20_000, 25],
])('forty orders arrive if responses take %i ms, even when the first one gets lost', async (slowness, polls) => {
  const { platform, nextPoll, getState } = startOrderEngine();
  const answer = platform.fetchOrders.getMockImplementation();
  const answerAfter =
    (ms: number): NonNullable<typeof answer> =>
    async (request, { timeout = 30_000 } = {}) => {
      await after(Math.min(timeout, ms), null);
      if (timeout < ms) throw new HttpRequestNetworkError('No complete reply');
      return answer?.(request) ?? { orders: [] };
    };
  platform.fetchOrders.mockImplementation(answerAfter(slowness));
  platform.fetchOrders.mockImplementationOnce(answerAfter(Infinity));
  for (let order_id = 500; order_id < 540; order_id++) platform.put({ order_id });
  for (let poll = 0; poll < polls; poll++) await nextPoll();
  expect(Object.keys(getState().order.ordersMap)).toHaveLength(40);
});

test('orders arrive although every response takes longer than the pause between two polls', async () => {
  const { platform, nextPoll, getState } = startOrderEngine();
  const answer = platform.fetchOrders.getMockImplementation();
  platform.fetchOrders.mockImplementation(async (request, { timeout = 30_000 } = {}) => {
    await after(Math.min(timeout, 10_000), null);
    if (timeout < 10_000) throw new HttpRequestNetworkError('No complete reply');
    return answer?.(request) ?? { orders: [] };
  });
  for (const order_id of [500, 501]) {
    platform.put({ order_id });
    await nextPoll();
  }
  for (const expected of [0, 0, 1, 2]) {
    expect(Object.keys(getState().order.ordersMap)).toHaveLength(expected);
    await nextPoll();
  }
});

test.each<[string, () => Promise<{ orders: [] }>, string[]]>([
  ['is requested again if the second response gets lost', never, ['accepted', 'accepted', 'preparing']],
  ['is not replaced by the late first response', () => after(0, { orders: [] }), ['gone', 'gone', 'preparing']],
])('an order that changes again during a request %s', async (_case, secondAnswer, expected) => {
  const { platform, nextPoll, order } = await startWithOrder();
  const accepted = { provider_state: 'accepted', provider_state_for_app: 'accepted' } as const;
  platform.fetchOrders.mockImplementationOnce(() => after(5000, { orders: [makeApiOrder(accepted)] }));
  platform.put(accepted);
  await nextPoll();
  platform.fetchOrders.mockImplementationOnce(secondAnswer);
  platform.put({ provider_state: 'preparing', provider_state_for_app: 'preparing' });
  await nextPoll();
  const states: string[] = [];
  for (const wait of [1500, 500, 2000]) {
    await jest.advanceTimersByTimeAsync(wait);
    states.push(order()?.state ?? 'gone');
  }
  expect(states).toEqual(expected);
});

const courier = { courier_id: 77, partial_name: 'Carl', phone_number: '', estimated_time_to_provider_in_seconds: 300 };

/** The polls don't contain the last two, so every order is fetched once more, a while after it changed. */
test.each<[string, Partial<ApiOrderDetails>, number]>([
  ['its state', { provider_state: 'failed', provider_state_for_app: 'failed' }, 2],
  ['its courier', { courier: { ...courier, state: 'arrived_to_provider' } }, 2],
  ['a payment', { payment_info_list: [{ action: 'pickup', payment_method: 'cash', state: 'in_progress' }] }, 4],
  ['a table', { delivery_type: 'dine_in', user_baskets: [] }, 4],
])('a record that is older than the polls is requested again: %s', async (_case, change, answers) => {
  const { platform, nextPoll, order } = await startWithOrder();
  platform.put({ courier: { ...courier, state: 'accepted' } });
  await nextPoll();
  platform.delayRecords(5000);
  platform.put(change);
  await nextPoll();
  expect(order()?.initial_order_details).not.toMatchObject(change);
  for (let answer = 1; answer < answers; answer++) await nextPoll();
  expect(order()?.initial_order_details).toMatchObject(change);
});

test('an order whose record never agrees with the polls is requested less often after a minute', async () => {
  const { platform, nextPoll } = await startWithOrder();
  platform.delayRecords(3_600_000);
  platform.put({ provider_state: 'preparing', provider_state_for_app: 'preparing' });
  const countRequests = async (answers: number) => {
    const before = platform.fetchOrders.mock.calls.length;
    for (let answer = 0; answer < answers; answer++) await nextPoll();
    return platform.fetchOrders.mock.calls.length - before;
  };
  expect(await countRequests(15)).toBeGreaterThanOrEqual(15);
  expect(await countRequests(150)).toBe(10);
});

test('an order that the response lacks leaves the list, and comes back as a new one', async () => {
  const { platform, nextPoll, order, getState } = await startWithOrder();
  platform.fetchOrders.mockResolvedValueOnce({ orders: [] });
  platform.put();
  await nextPoll();
  expect(order()).toBeUndefined();
  expect(getState().order.dismissedOrders).toEqual({});
  await nextPoll();
  expect(order()).toMatchObject({ is_new: true, has_new_state: true });
});

test('a table is requested again if the response lacks its groups', async () => {
  const { platform, nextPoll, order } = startOrderEngine();
  const table: Partial<ApiOrderDetails> = { delivery_type: 'dine_in' };
  platform.put(table, { full_order_id: '500-1' });
  platform.fetchOrders.mockResolvedValueOnce({ orders: [makeApiOrder(table)] });
  await nextPoll();
  expect([order()?.state, order('500-1')]).toEqual(['waiting_confirmation', undefined]);
  await nextPoll();
  expect(order('500-1')?.state).toBe('waiting_confirmation');
});

test('an order appears only after the platform has searched for a courier', async () => {
  const { platform, nextPoll, order } = startOrderEngine();
  platform.put({ provider_state: 'dispatch_first_init', provider_state_for_app: 'dispatch_first_init' });
  await nextPoll();
  expect(order()).toBeUndefined();
  platform.put();
  await nextPoll();
  expect(order()?.state).toBe('waiting_confirmation');
});

test('an order with an unknown state delays no others, keeps its old record and is requested again', async () => {
  const log = jest.spyOn(logger, 'error');
  const { platform, nextPoll, order } = await startWithOrder();
  platform.put(JSON.parse('{"provider_state": "levitating", "provider_state_for_app": "levitating"}'));
  platform.put({ order_id: 501 });
  await nextPoll();
  expect([order()?.state, order('501')?.state]).toEqual(['waiting_confirmation', 'waiting_confirmation']);
  expect(log).toHaveBeenCalledWith(
    'Failed to fetch order 500.',
    new Error('Unknown order state: levitating'),
    'xhrRes',
  );
  await nextPoll();
  expect(platform.fetchOrders.mock.lastCall?.[0]).toEqual({
    requests_per_provider: [{ provider_id: 42, order_ids: [500] }],
  });
});

test('an order rings without its cooking times, which follow with the next poll', async () => {
  const { platform, nextPoll, order, getState } = startOrderEngine();
  platform.fetchDurations.mockRejectedValueOnce(new Error('offline'));
  platform.put();
  await nextPoll();
  expect(selectVisibleOrderAlertType(getState())).toBe('incomingOrder');
  expect(order()?.commands[0]?.payload.cooking_durations).toBeNull();
  await nextPoll();
  expect(order()?.commands[0]?.payload.cooking_durations).toEqual([600]);
});

test('a busy platform is not asked for the cooking times of each order', async () => {
  const { platform, nextPoll, getState } = startOrderEngine();
  platform.fetchDurations.mockRejectedValue(new ServerResponseError({ code: 1005, message: 'TOO_MANY_REQUESTS' }, ''));
  for (let order_id = 500; order_id < 540; order_id++) platform.put({ order_id });
  await nextPoll();
  expect(Object.keys(getState().order.ordersMap)).toHaveLength(40);
  expect(platform.fetchDurations).toHaveBeenCalledTimes(1);
});

test('after an outage all orders are fetched and their automatic commands run, even if the first request fails', async () => {
  const { platform, nextPoll, dispatch, actions } = await startWithOrder();
  platform.fetchOrders.mockRejectedValueOnce(new Error('offline'));
  dispatch(restoreSessionAsync.success({ refreshToken: 'refresh', accessToken: 'access' }));
  dispatch(internetRestored(60));
  await nextPoll();
  const successes = actions.filter(fetchOrdersAsyncAction.success.match);
  expect(successes.map(({ payload }) => payload.shouldIgnoreNewStateCheckOnSuccess)).toEqual([false, true]);
});

describe('a scheduled takeaway order whose time has come', () => {
  const due = {
    delivery_type: 'takeaway',
    dispatch_type: 'scheduled',
    provider_state: 'accepted',
    provider_state_for_app: 'accepted',
    expected_timestamp_when_preparation_is_ready: 1_700_000_910,
  } as const;

  test('changes its state without a request, and does not cancel one in flight', async () => {
    const { platform, nextPoll, order } = startOrderEngine();
    platform.put(due);
    await nextPoll();
    expect(order()?.state).toBe('accepted');
    platform.fetchOrders.mockImplementationOnce(never);
    platform.put({ order_id: 501 });
    await nextPoll();
    await nextPoll();
    expect(order()?.state).toBe('waiting_preparing_confirmation');
    expect(platform.fetchOrders.mock.calls.map(([request]) => request.requests_per_provider[0]?.order_ids)).toEqual([
      [500],
      [501],
      [501],
    ]);
    expect(order('501')).toBeDefined();
  });

  test.each<[string, number, Partial<RootState>, number]>([
    ['rings once', 0, {}, 1],
    ['rings although the app was not running', 60_000, {}, 1],
    ['is silent once staff have started it', 60_000, { startedOrders: { orderIds: ['500'] } }, 0],
  ])('%s', async (_case, delay, saved, sounds) => {
    jest.setSystemTime(Date.now() + delay);
    const { platform, nextPoll, count } = startOrderEngine([42], saved);
    platform.put(due);
    for (let poll = 0; poll < 10; poll++) await nextPoll();
    expect(count(playSoundAction.type)).toBe(sounds);
  });
});

test('a response does not undo what staff have changed in the meantime', async () => {
  const { platform, nextPoll, order, dispatch } = await startWithOrder();
  const reply = await platform.fetchOrders.mock.results[0]?.value;
  platform.fetchOrders.mockImplementationOnce(() => after(1000, reply));
  platform.put();
  await nextPoll();
  dispatch(sortOrdersAction({ shouldSelectFirstIncomingOrder: true }));
  await jest.advanceTimersByTimeAsync(1000);
  expect(order()).toMatchObject({ is_visible: true, is_new: false });
});

test('outdated responses do not undo the fetch after a command', async () => {
  const { platform, client, nextPoll, order, dispatch } = await startWithOrder();
  const reply = await platform.fetchOrders.mock.results[0]?.value;
  platform.fetchOrders.mockImplementationOnce(() => after(1000, reply));
  platform.put();
  await nextPoll();
  jest.spyOn(client, 'acceptOrder2').mockImplementation(async () => {
    platform.put({ provider_state: 'preparing', provider_state_for_app: 'preparing' });
    return {};
  });
  dispatch(runOrderCommandAction({ type: 'DO_ACCEPT', payload: { order_id: '500' } }));
  await jest.advanceTimersByTimeAsync(0);
  expect(order()?.state).toBe('preparing');
  await jest.advanceTimersByTimeAsync(1000);
  expect(order()?.state).toBe('preparing');

  platform.delayRecords(5000);
  dispatch(fetchOrdersAsyncAction.request({ ordersPerProvider: [{ provider_id: 42, order_ids: [500] }] }));
  await jest.advanceTimersByTimeAsync(0);
  expect(order()?.state).toBe('preparing');
});

test('an outdated record does not reset an accepted group of a table while another group waits', async () => {
  const { platform, nextPoll, order } = startOrderEngine();
  const put = (state: 'waiting_confirmation' | 'preparing') =>
    platform.put(
      { delivery_type: 'dine_in' },
      { full_order_id: '500-1', provider_state: state, provider_state_for_app: state },
      { full_order_id: '500-2' },
    );
  put('waiting_confirmation');
  await nextPoll();
  const early = await platform.fetchOrders.mock.results[0]?.value;
  put('preparing');
  await nextPoll();
  platform.fetchOrders.mockResolvedValueOnce(early);
  put('preparing');
  await nextPoll();
  expect(order('500-1')?.state).toBe('preparing');
});

test('an outdated response does not finish a pending command', async () => {
  const { platform, client, nextPoll, dispatch, getState } = await startWithOrder();
  jest.spyOn(client, 'acceptOrder2').mockImplementation(never);
  platform.fetchOrders.mockImplementationOnce(() => after(1000, { orders: [makeApiOrder()] }));
  platform.put();
  await nextPoll();
  dispatch(runOrderCommandAction({ type: 'DO_ACCEPT', payload: { order_id: '500' } }));
  await jest.advanceTimersByTimeAsync(1000);
  expect(getState().order.pendingActions).toEqual({ 500: 1 });
});

describe('a dismissed order', () => {
  const failed = { provider_state: 'failed', provider_state_for_app: 'failed' } as const;

  test('stays hidden while the polls list it, even if it was being fetched', async () => {
    const { platform, nextPoll, order, dispatch } = startOrderEngine();
    platform.put(failed);
    await nextPoll();
    const reply = await platform.fetchOrders.mock.results[0]?.value;
    platform.fetchOrders.mockImplementationOnce(() => after(1000, reply));
    platform.put(failed);
    platform.put({ ...failed, order_id: 501 });
    await nextPoll();
    dispatch(dismissOrderAction({ orderId: '500' }));
    for (let answer = 0; answer < 3; answer++) {
      await nextPoll();
      expect([order(), order('501')?.state]).toEqual([undefined, 'failed']);
    }
  });

  test('is dismissed automatically when it was picked up', async () => {
    const { platform, nextPoll, order, getState } = await startWithOrder();
    platform.put({ provider_state: 'picked_up', provider_state_for_app: 'picked_up' });
    await nextPoll();
    expect([order(), getState().order.dismissedOrders]).toEqual([undefined, { 500: 500 }]);
    platform.remove(500);
    await nextPoll();
    expect(getState().order.dismissedOrders).toEqual({});
  });

  test('at a table does not hide the other groups', async () => {
    const { platform, nextPoll, order, dispatch } = startOrderEngine();
    const groups = [{ full_order_id: '700-1' }, { full_order_id: '700-2' }];
    platform.put({ order_id: 700, delivery_type: 'dine_in', ...failed }, ...groups);
    await nextPoll();
    dispatch(dismissOrderAction({ orderId: '700-1' }));
    await nextPoll();
    await nextPoll();
    expect(['700', '700-1', '700-2'].map((id) => order(id)?.is_visible)).toEqual([false, undefined, true]);
  });
});

test('the last order leaves with the poll that lists none', async () => {
  const { platform, nextPoll, getState } = await startWithOrder();
  platform.remove(500);
  await nextPoll();
  const { ordersMap, pollingOrdersMap, ordersToFetch } = getState().order;
  expect([ordersMap, pollingOrdersMap, ordersToFetch]).toEqual([{}, {}, {}]);
});

test('a late response brings back no order that left the polls, or that belongs to the last account', async () => {
  const { platform, nextPoll, getState, dispatch } = await startWithOrder();
  const reply = await platform.fetchOrders.mock.results[0]?.value;
  platform.fetchOrders.mockImplementation(() => after(6000, reply));
  platform.put();
  await nextPoll();
  platform.remove(500);
  await nextPoll();
  await jest.advanceTimersByTimeAsync(3000);
  expect(getState().order.ordersMap).toEqual({});

  platform.fetchOrders.mockImplementation(async () => {
    await after(5000, null);
    throw new Error('offline');
  });
  platform.put();
  await nextPoll();
  dispatch(stopPollingAction());
  dispatch(cleanupStoreAction());
  await jest.advanceTimersByTimeAsync(3000);
  const { ordersMap, ordersToFetch } = getState().order;
  expect([ordersMap, ordersToFetch]).toEqual([{}, {}]);
});
