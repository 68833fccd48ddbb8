import type { ApiOrderDetails } from '@/api/contract/records/order';
import {
  AuthTokenExpiredError,
  HttpRequestNetworkError,
  HttpStatusError,
  ServerResponseError,
} from '@/api/http/errors';
import { logger } from '@/foundation/logger';
import { cleanupStoreAction } from '@/rdx/system/slice';
import {
  dismissOrderAction,
  fetchOrdersAsyncAction,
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

/** One order is known and waits to be accepted. */
const startWithOrder = async () => {
  const engine = startOrderEngine();
  engine.platform.put();
  await engine.nextAnswer();
  return engine;
};

test('a new order is fetched with the answer that lists it, and announced', async () => {
  const { platform, order, getState } = await startWithOrder();
  expect(platform.fetchOrders.mock.calls.map(([request]) => request)).toEqual([
    { requests_per_provider: [{ provider_id: 42, order_ids: [500] }] },
  ]);
  expect(order()).toMatchObject({ state: 'waiting_confirmation', is_new: true, is_visible: false });
  expect(selectVisibleOrderAlertType(getState())).toBe('incomingOrder');
});

describe('whatever a fetch did not bring is asked for again, although the next answer changes nothing', () => {
  test.each<[string, () => Promise<never> | Promise<{ orders: [] }>]>([
    ['it failed', () => Promise.reject(new Error('offline'))],
    ['it got lost', never],
    ['it came late', () => after(20_000, { orders: [] })],
    ['it lacked the order', async () => ({ orders: [] })],
  ])('%s', async (_case, answer) => {
    const { platform, nextAnswer, order } = await startWithOrder();
    platform.fetchOrders.mockImplementationOnce(answer);
    platform.put({ provider_state: 'accepted', provider_state_for_app: 'accepted' });
    await nextAnswer();
    expect(order()?.state).not.toBe('accepted');
    await nextAnswer();
    expect(order()?.state).toBe('accepted');
    await nextAnswer();
    expect(platform.fetchOrders).toHaveBeenCalledTimes(3);
    await jest.advanceTimersByTimeAsync(20_000);
    expect(order()?.state).toBe('accepted');
  });
});

test.each([
  ['at once', 0, 1],
  ['after a while', 2500, 6],
])(
  'orders that the platform refuses %s hide no other one, and are asked for until they come',
  async (_case, delay, polls) => {
    const { platform, nextAnswer, getState } = startOrderEngine();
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
    for (let poll = 0; poll < polls; poll++) await nextAnswer();
    expect(list()).toEqual(['500', '506']);
    if (answer) platform.fetchOrders.mockImplementation(answer);
    for (let poll = 0; poll < polls; poll++) await nextAnswer();
    expect(list()).toHaveLength(7);
  },
);

test('an order whose record hangs holds up no other, neither those that came with it nor later ones', async () => {
  const { platform, nextAnswer, getState } = startOrderEngine();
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
  await nextAnswer();
  // Whoever sets the tablet's clock back makes nothing younger.
  jest.setSystemTime(Date.now() - 3_600_000);
  await nextAnswer();
  const expected = ['500'];
  for (let id = 502; id < 522; id++) {
    expect([Object.keys(getState().order.ordersMap), hanging]).toEqual([expected, expect.any(Number)]);
    // Devices open a handful of connections to one host, and the polls need theirs.
    expect(hanging).toBeLessThan(4);
    place(id);
    await nextAnswer();
    expected.push(`${id}`);
  }
});

describe('forty orders that the platform does not tell', () => {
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
    ['are asked for together while it is busy', refuse(1005, 'TOO_MANY_REQUESTS'), 1],
    ['are asked for together while the session is away', refuse(503, 'NOT_AUTHORIZED'), 1],
    ['are asked for together while there is no new access token', new AuthTokenExpiredError(0), 1],
    ['are asked for together while the line is down', new HttpRequestNetworkError('No connection'), 1],
    ['are asked for together while a gateway finds nobody behind it', answerWith(503), 1],
    ['are asked for together while a gateway lets no more requests through', answerWith(429), 1],
    ['are asked for one by one after an error that may be about one of them', answerWith(500), 41],
    ['are asked for one by one when one of them may be to blame', refuse(1, 'SERVER_ERROR'), 41],
  ])('%s', async (_case, error, expected) => {
    const { platform, nextAnswer } = startOrderEngine();
    const { most, hang } = countHanging();
    platform.fetchOrders.mockImplementation(() => hang(20, error));
    for (let order_id = 500; order_id < 540; order_id++) platform.put({ order_id });
    await nextAnswer();
    await jest.advanceTimersByTimeAsync(1000);
    expect(platform.fetchOrders).toHaveBeenCalledTimes(expected);
    expect(most()).toBeLessThan(3);
  });

  test('are no longer asked for one by one once it has become busy', async () => {
    const { platform, nextAnswer } = startOrderEngine();
    platform.fetchOrders.mockRejectedValue(answerWith(429)).mockRejectedValueOnce(answerWith(500));
    for (let order_id = 500; order_id < 540; order_id++) platform.put({ order_id });
    await nextAnswer();
    await jest.advanceTimersByTimeAsync(1000);
    expect(platform.fetchOrders.mock.calls.length).toBeLessThan(4);
  });

  test('leave the polls their connections while their records hang, and a new order comes in at once', async () => {
    const { platform, nextAnswer, order } = startOrderEngine();
    const answer = platform.fetchOrders.getMockImplementation();
    const { most, hang } = countHanging();
    platform.fetchOrders.mockImplementation(async (request, { timeout = 10_000 } = {}) => {
      const isNew = request.requests_per_provider.every(({ order_ids }) => order_ids.every((id) => id === 600));
      if (isNew && answer) return answer(request);
      return hang(timeout, answerWith(504));
    });
    for (let order_id = 500; order_id < 540; order_id++) platform.put({ order_id });
    for (let poll = 0; poll < 15; poll++) await nextAnswer();
    platform.put({ order_id: 600 });
    await nextAnswer();
    expect(order('600')).toBeDefined();
    expect(most()).toBeLessThan(3);
  });
});

test.each([
  [4500, 7],
  [20_000, 25],
])('forty orders come in where answers take %i ms, also when the first one gets lost', async (slowness, polls) => {
  const { platform, nextAnswer, getState } = startOrderEngine();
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
  for (let poll = 0; poll < polls; poll++) await nextAnswer();
  expect(Object.keys(getState().order.ordersMap)).toHaveLength(40);
});

test('orders come in one after the other on a line where every answer takes longer than the pause between two polls', async () => {
  const { platform, nextAnswer, getState } = startOrderEngine();
  const answer = platform.fetchOrders.getMockImplementation();
  platform.fetchOrders.mockImplementation(async (request, { timeout = 30_000 } = {}) => {
    await after(Math.min(timeout, 10_000), null);
    if (timeout < 10_000) throw new HttpRequestNetworkError('No complete reply');
    return answer?.(request) ?? { orders: [] };
  });
  for (const order_id of [500, 501]) {
    platform.put({ order_id });
    await nextAnswer();
  }
  for (const expected of [0, 0, 1, 2]) {
    expect(Object.keys(getState().order.ordersMap)).toHaveLength(expected);
    await nextAnswer();
  }
});

test.each<[string, () => Promise<{ orders: [] }>, string[]]>([
  ['is asked for anew when the second answer got lost', never, ['accepted', 'accepted', 'preparing']],
  ['keeps what the second answer said', () => after(0, { orders: [] }), ['gone', 'gone', 'preparing']],
])('an order that changes again while its answer is on its way %s', async (_case, secondAnswer, expected) => {
  const { platform, nextAnswer, order } = await startWithOrder();
  const accepted = { provider_state: 'accepted', provider_state_for_app: 'accepted' } as const;
  platform.fetchOrders.mockImplementationOnce(() => after(5000, { orders: [makeApiOrder(accepted)] }));
  platform.put(accepted);
  await nextAnswer();
  platform.fetchOrders.mockImplementationOnce(secondAnswer);
  platform.put({ provider_state: 'preparing', provider_state_for_app: 'preparing' });
  await nextAnswer();
  const states: string[] = [];
  for (const wait of [1500, 500, 2000]) {
    await jest.advanceTimersByTimeAsync(wait);
    states.push(order()?.state ?? 'gone');
  }
  expect(states).toEqual(expected);
});

const courier = { courier_id: 77, partial_name: 'Carl', phone_number: '', estimated_time_to_provider_in_seconds: 300 };

/** Polls tell neither of the last two: an order is asked for once more, a while after it changed. */
test.each<[string, Partial<ApiOrderDetails>, number]>([
  ['its state', { provider_state: 'failed', provider_state_for_app: 'failed' }, 2],
  ['its courier', { courier: { ...courier, state: 'arrived_to_provider' } }, 2],
  ['a payment', { payment_info_list: [{ action: 'pickup', payment_method: 'cash', state: 'in_progress' }] }, 4],
  ['a table', { delivery_type: 'dine_in', user_baskets: [] }, 4],
])(
  'a record that is older than the answer which called for it is asked for again: %s',
  async (_case, change, answers) => {
    const { platform, nextAnswer, order } = await startWithOrder();
    platform.put({ courier: { ...courier, state: 'accepted' } });
    await nextAnswer();
    platform.delayRecords(5000);
    platform.put(change);
    await nextAnswer();
    expect(order()?.initial_order_details).not.toMatchObject(change);
    for (let answer = 1; answer < answers; answer++) await nextAnswer();
    expect(order()?.initial_order_details).toMatchObject(change);
  },
);

test('an order whose record never agrees with the polls is asked for less and less', async () => {
  const { platform, nextAnswer } = await startWithOrder();
  platform.delayRecords(3_600_000);
  platform.put({ provider_state: 'preparing', provider_state_for_app: 'preparing' });
  const countRequests = async (answers: number) => {
    const before = platform.fetchOrders.mock.calls.length;
    for (let answer = 0; answer < answers; answer++) await nextAnswer();
    return platform.fetchOrders.mock.calls.length - before;
  };
  expect(await countRequests(15)).toBeGreaterThanOrEqual(15);
  expect(await countRequests(150)).toBe(10);
});

test('an order that the platform does not return leaves the list, and comes back as a new one', async () => {
  const { platform, nextAnswer, order, getState } = await startWithOrder();
  platform.fetchOrders.mockResolvedValueOnce({ orders: [] });
  platform.put();
  await nextAnswer();
  expect(order()).toBeUndefined();
  expect(getState().order.dismissedOrders).toEqual({});
  await nextAnswer();
  expect(order()).toMatchObject({ is_new: true, has_new_state: true });
});

test('a table whose groups the platform leaves out is asked for again', async () => {
  const { platform, nextAnswer, order } = startOrderEngine();
  const table: Partial<ApiOrderDetails> = { delivery_type: 'dine_in' };
  platform.put(table, { full_order_id: '500-1' });
  platform.fetchOrders.mockResolvedValueOnce({ orders: [makeApiOrder(table)] });
  await nextAnswer();
  expect([order()?.state, order('500-1')]).toEqual(['waiting_confirmation', undefined]);
  await nextAnswer();
  expect(order('500-1')?.state).toBe('waiting_confirmation');
});

test('an order that looks for a courier first shows once it waits for the kitchen', async () => {
  const { platform, nextAnswer, order } = startOrderEngine();
  platform.put({ provider_state: 'dispatch_first_init', provider_state_for_app: 'dispatch_first_init' });
  await nextAnswer();
  expect(order()).toBeUndefined();
  platform.put();
  await nextAnswer();
  expect(order()?.state).toBe('waiting_confirmation');
});

test('an order in a state that nobody knows holds up no other, keeps its record and is asked for again', async () => {
  const log = jest.spyOn(logger, 'error');
  const { platform, nextAnswer, order } = await startWithOrder();
  platform.put(JSON.parse('{"provider_state": "levitating", "provider_state_for_app": "levitating"}'));
  platform.put({ order_id: 501 });
  await nextAnswer();
  expect([order()?.state, order('501')?.state]).toEqual(['waiting_confirmation', 'waiting_confirmation']);
  expect(log).toHaveBeenCalledWith(
    'Failed to fetch order 500.',
    new Error('Unknown order state: levitating'),
    'xhrRes',
  );
  await nextAnswer();
  expect(platform.fetchOrders.mock.lastCall?.[0]).toEqual({
    requests_per_provider: [{ provider_id: 42, order_ids: [500] }],
  });
});

test('an order rings without its cooking times, which follow with the next answer', async () => {
  const { platform, nextAnswer, order, getState } = startOrderEngine();
  platform.fetchDurations.mockRejectedValueOnce(new Error('offline'));
  platform.put();
  await nextAnswer();
  expect(selectVisibleOrderAlertType(getState())).toBe('incomingOrder');
  expect(order()?.commands[0]?.payload.cooking_durations).toBeNull();
  await nextAnswer();
  expect(order()?.commands[0]?.payload.cooking_durations).toEqual([600]);
});

test('after an outage all orders are fetched and their automatic commands run, also when the first try fails', async () => {
  const { platform, nextAnswer, dispatch, actions } = await startWithOrder();
  platform.fetchOrders.mockRejectedValueOnce(new Error('offline'));
  dispatch(
    fetchOrdersAsyncAction.request({
      ordersPerProvider: [{ provider_id: 42, order_ids: [500] }],
      shouldIgnoreNewStateCheckOnSuccess: true,
    }),
  );
  await nextAnswer();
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

  test('moves on without a word to the platform, and leaves a running fetch alone', async () => {
    const { platform, nextAnswer, order } = startOrderEngine();
    platform.put(due);
    await nextAnswer();
    expect(order()?.state).toBe('accepted');
    platform.fetchOrders.mockImplementationOnce(never);
    platform.put({ order_id: 501 });
    await nextAnswer();
    await nextAnswer();
    expect(order()?.state).toBe('waiting_preparing_confirmation');
    expect(platform.fetchOrders.mock.calls.map(([request]) => request.requests_per_provider[0]?.order_ids)).toEqual([
      [500],
      [501],
      [501],
    ]);
    expect(order('501')).toBeDefined();
  });
});

test('what staff do while an answer is on its way outlives the answer', async () => {
  const { platform, nextAnswer, order, dispatch } = await startWithOrder();
  const reply = await platform.fetchOrders.mock.results[0]?.value;
  platform.fetchOrders.mockImplementationOnce(() => after(1000, reply));
  platform.put();
  await nextAnswer();
  dispatch(sortOrdersAction({ shouldSelectFirstIncomingOrder: true }));
  await jest.advanceTimersByTimeAsync(1000);
  expect(order()).toMatchObject({ is_visible: true, is_new: false });
});

test('the fetch after a command is not undone by an answer from before it', async () => {
  const { platform, client, nextAnswer, order, dispatch } = await startWithOrder();
  const reply = await platform.fetchOrders.mock.results[0]?.value;
  platform.fetchOrders.mockImplementationOnce(() => after(1000, reply));
  platform.put();
  await nextAnswer();
  jest.spyOn(client, 'acceptOrder2').mockImplementation(async () => {
    platform.put({ provider_state: 'preparing', provider_state_for_app: 'preparing' });
    return {};
  });
  dispatch(runOrderCommandAction({ type: 'DO_ACCEPT', payload: { order_id: '500' } }));
  await jest.advanceTimersByTimeAsync(0);
  expect(order()?.state).toBe('preparing');
  await jest.advanceTimersByTimeAsync(1000);
  expect(order()?.state).toBe('preparing');
});

test('an accepted group of a table does not go back with a late record while another one waits', async () => {
  const { platform, nextAnswer, order } = startOrderEngine();
  const put = (state: 'waiting_confirmation' | 'preparing') =>
    platform.put(
      { delivery_type: 'dine_in' },
      { full_order_id: '500-1', provider_state: state, provider_state_for_app: state },
      { full_order_id: '500-2' },
    );
  put('waiting_confirmation');
  await nextAnswer();
  const early = await platform.fetchOrders.mock.results[0]?.value;
  put('preparing');
  await nextAnswer();
  platform.fetchOrders.mockResolvedValueOnce(early);
  put('preparing');
  await nextAnswer();
  expect(order('500-1')?.state).toBe('preparing');
});

test('an answer from before a command does not end the wait for it', async () => {
  const { platform, client, nextAnswer, dispatch, getState } = await startWithOrder();
  jest.spyOn(client, 'acceptOrder2').mockImplementation(never);
  platform.fetchOrders.mockImplementationOnce(() => after(1000, { orders: [makeApiOrder()] }));
  platform.put();
  await nextAnswer();
  dispatch(runOrderCommandAction({ type: 'DO_ACCEPT', payload: { order_id: '500' } }));
  await jest.advanceTimersByTimeAsync(1000);
  expect(getState().order.pendingActions).toEqual({ 500: 1 });
});

describe('an order that is done with', () => {
  const failed = { provider_state: 'failed', provider_state_for_app: 'failed' } as const;

  test('stays away while the platform lists it, also when it was being fetched', async () => {
    const { platform, nextAnswer, order, dispatch } = startOrderEngine();
    platform.put(failed);
    await nextAnswer();
    const reply = await platform.fetchOrders.mock.results[0]?.value;
    platform.fetchOrders.mockImplementationOnce(() => after(1000, reply));
    platform.put(failed);
    platform.put({ ...failed, order_id: 501 });
    await nextAnswer();
    dispatch(dismissOrderAction({ orderId: '500' }));
    for (let answer = 0; answer < 3; answer++) {
      await nextAnswer();
      expect([order(), order('501')?.state]).toEqual([undefined, 'failed']);
    }
  });

  test('leaves by itself when it was picked up', async () => {
    const { platform, nextAnswer, order, getState } = await startWithOrder();
    platform.put({ provider_state: 'picked_up', provider_state_for_app: 'picked_up' });
    await nextAnswer();
    expect([order(), getState().order.dismissedOrders]).toEqual([undefined, { 500: 500 }]);
    platform.remove(500);
    await nextAnswer();
    expect(getState().order.dismissedOrders).toEqual({});
  });

  test('at a table leaves the other groups where they are', async () => {
    const { platform, nextAnswer, order, dispatch } = startOrderEngine();
    const groups = [{ full_order_id: '700-1' }, { full_order_id: '700-2' }];
    platform.put({ order_id: 700, delivery_type: 'dine_in', ...failed }, ...groups);
    await nextAnswer();
    dispatch(dismissOrderAction({ orderId: '700-1' }));
    await nextAnswer();
    await nextAnswer();
    expect(['700', '700-1', '700-2'].map((id) => order(id)?.is_visible)).toEqual([false, undefined, true]);
  });
});

test('the last order leaves with the answer that lists none', async () => {
  const { platform, nextAnswer, getState } = await startWithOrder();
  platform.remove(500);
  await nextAnswer();
  const { ordersMap, pollingOrdersMap, owedOrders } = getState().order;
  expect([ordersMap, pollingOrdersMap, owedOrders]).toEqual([{}, {}, {}]);
});

test('no answer brings an order back that left, or one of an account that signed out', async () => {
  const { platform, nextAnswer, getState, dispatch } = await startWithOrder();
  const reply = await platform.fetchOrders.mock.results[0]?.value;
  platform.fetchOrders.mockImplementation(() => after(6000, reply));
  platform.put();
  await nextAnswer();
  platform.remove(500);
  await nextAnswer();
  await jest.advanceTimersByTimeAsync(3000);
  expect(getState().order.ordersMap).toEqual({});

  platform.fetchOrders.mockImplementation(async () => {
    await after(5000, null);
    throw new Error('offline');
  });
  platform.put();
  await nextAnswer();
  dispatch(stopPollingAction());
  dispatch(cleanupStoreAction());
  await jest.advanceTimersByTimeAsync(3000);
  const { ordersMap, owedOrders } = getState().order;
  expect([ordersMap, owedOrders]).toEqual([{}, {}]);
});
