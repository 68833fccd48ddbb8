/*
 * Runs order commands through a started engine with scripted platform replies, and checks what the
 * store holds once polls and fetched records have come in. Most tests call `start`, which puts an
 * order and takes one poll, then send a command whose mocked request also changes the platform's
 * order, then take further polls. Results are read from the optimistic states, the pending marks,
 * the transition errors and the order's own state. The clock is faked, so a delayed reply arrives
 * only when a test moves time on, and the chosen delays decide which source speaks first.
 */
import type { ApiOrderDetails } from '@/api/contract/records/order';
import { setAutomaticPrintingEnabledInSettingsAction, setPrintingEnabledInSettingsAction } from '@/rdx/printer/slice';
import {
  fetchOrdersAsyncAction,
  runOrderCommandAction,
  setOptimisticOrderState,
  sortOrdersAction,
} from '../../actions';
import { selectVisibleOrders } from '../../selectors';
import { makeApiOrder } from '../../testing/orders';
import { startOrderEngine } from '../../testing/startOrderEngine';

type Changes = Partial<ApiOrderDetails>;

// Jest's fake timers replace `Date` and `performance.now` too, so the time at which
// `followCommand` notes a response follows the same clock as the mocked delays.
beforeEach(() => jest.useFakeTimers({ now: 1_700_000_000_000 }));
// Spies on the client and the log are undone here, so that one test's replies and recorded calls
// do not reach the next.
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/**
 * Both fields change together because they are read in different places: a polled order is judged
 * by `provider_state`, while a fetched record is also read through `provider_state_for_app`.
 */
const inState = (state: 'accepted' | 'preparing' | 'waiting_pickup' | 'picked_up' | 'failed'): Changes => ({
  provider_state: state,
  provider_state_for_app: state,
});

/**
 * A delay of 0 resolves without a timer, so the reply needs no movement of the clock. With any
 * other delay the promise stays open until the test has advanced that far.
 */
const after = <Reply>(delay: number, reply: Reply) =>
  new Promise<Reply>((resolve) => (delay ? setTimeout(resolve, delay, reply) : resolve(reply)));

/**
 * Each entry of `groups` describes one item group of the order. The poll comes before the return
 * because a command needs its order in the store: without it there is nothing to follow.
 */
const start = async (order: Changes = {}, ...groups: Changes[]) => {
  const engine = startOrderEngine();
  const { client, dispatch, getState, nextPoll, platform } = engine;
  platform.put(order, ...groups);
  await nextPoll();
  return {
    ...engine,
    updateError: jest.spyOn(engine.appLog, 'orderStatusUpdateError'),
    // Undefined means that no failure is stored. An object means that there is one, even if it
    // compares equal to `{}`, since `toEqual` ignores keys whose value is undefined.
    error: () => getState().order.orderStateTransitionErrors[500],
    // An order that waits for a command has an entry such as `{ 500: 1 }`; once it is free the key
    // is gone, so `{}` means that nothing is pending.
    pending: () => getState().order.pendingActions,
    /** The platform accepts the command. `change` decides what happens to the order. */
    accept(change: () => void = () => {}, orderId = '500', delay = 0) {
      jest.spyOn(client, 'acceptOrder2').mockImplementation(() => {
        // The change happens when the command is sent, before the delayed reply. Polls during the
        // delay can therefore show the new state while the response is still outstanding.
        change();
        return after(delay, {});
      });
      dispatch(runOrderCommandAction({ type: 'DO_ACCEPT', payload: { order_id: orderId } }));
      // Advancing by 0 lets the promise callbacks run without moving the clock. With a `delay`
      // above 0, the command is still unanswered when this returns.
      return jest.advanceTimersByTimeAsync(0);
    },
    async polls(count: number) {
      // Polls run one after the other, since the limit for an unconfirmed command is counted in
      // polls.
      for (let poll = 0; poll < count; poll++) await nextPoll();
    },
  };
};

test('a command that the polls confirm leaves nothing in the store', async () => {
  const { accept, polls, error, getState, order, pending, platform, updateError } = await start();
  // The response and the new record are not enough to free the order: it stays pending until a
  // poll agrees.
  await accept(() => platform.put(inState('preparing')));
  expect(getState().order.optimisticOrdersState).toEqual({ 500: 'preparing' });
  expect(pending()).toEqual({ 500: 1 });
  // Its place on the list changes at once.
  expect(order()?.full_sorting_key).toMatch(/^20/);
  await polls(1);
  expect([getState().order.optimisticOrdersState, pending(), error()]).toEqual([{}, {}, undefined]);
  // Goes past the limit of three polls, so a watch that was still running after the confirmation
  // would have reported an error by now.
  await polls(4);
  expect(updateError).not.toHaveBeenCalled();
});

describe('an order accepts the next command once its record shows the last one', () => {
  // Each row gives the name, how long a request hangs before it fails, and the number of polls to
  // take meanwhile.
  test.each([
    ['fails', 0, 5],
    ['hangs and then fails', 30_000, 9],
  ])('when the request for the record %s', async (_case, delay, count) => {
    const { accept, polls, getState, order, pending, platform } = await start();
    const waiting = () => getState().order.pendingOrderTransitionRequests;
    // Kept so that the working implementation can be put back later in the test, when the platform
    // is reachable again.
    const records = platform.fetchOrders.getMockImplementation();
    await accept(() => {
      platform.put(inState('preparing'));
      // A request without a `timeout` hangs for the whole `delay`; otherwise the shorter of the
      // two counts. With a delay of 30,000 and a timeout of 10,000 it fails after 10,000 ms, and
      // with a delay of 0 it fails at once.
      platform.fetchOrders.mockImplementation(async (_, { timeout = delay } = {}) => {
        await after(Math.min(delay, timeout), null);
        throw new Error('offline');
      });
    });
    // The polls already report `preparing` here, but without a record the order must stay pending,
    // or staff could send the acceptance a second time.
    await polls(count);
    // The order still shows the button for its acceptance.
    expect([order()?.state, pending(), waiting()]).toEqual(['waiting_confirmation', { 500: 1 }, { 500: 1 }]);
    if (records) platform.fetchOrders.mockImplementation(records);
    await polls(1);
    expect([order()?.state, pending(), waiting()]).toEqual(['preparing', {}, {}]);
  });

  test('when an outdated record arrives last', async () => {
    const { accept, polls, order, pending, platform } = await start();
    const old = [makeApiOrder()];
    await accept(() => {
      platform.put(inState('preparing'));
      // The two replies are used up in this order: the first request fails, the second brings the
      // record from before the command. Later requests get the usual answer again, and the old
      // record must not have the last word.
      platform.fetchOrders.mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce({ orders: old });
    });
    await polls(1);
    expect([order()?.state, pending()]).toEqual(['preparing', {}]);
  });

  test('when the polls bring the record, while the request for it hangs', async () => {
    const { accept, polls, count, dispatch, getState, platform } = await start();
    dispatch(setPrintingEnabledInSettingsAction(true));
    dispatch(setAutomaticPrintingEnabledInSettingsAction(true));
    await accept(() => {
      platform.put(inState('preparing'));
      // Only this one request never settles. Later requests work, so the record has to come by way
      // of the polls.
      platform.fetchOrders.mockReturnValueOnce(new Promise(() => {}));
    });
    // The receipt waits for the record, so none may start while the only request hangs. Afterwards
    // the count must be exactly 1, not one per source.
    expect(count('@printer/PRINT_ORDER_RECEIPT_START')).toBe(0);
    await polls(2);
    expect(count('@printer/PRINT_ORDER_RECEIPT_START')).toBe(1);
    expect([getState().order.pendingActions, getState().order.pendingOrderTransitionRequests]).toEqual([{}, {}]);
  });
});

test('when a command without a response finishes, the next one stays pending', async () => {
  const { polls, client, dispatch, order, pending, platform } = await start();
  // The platform carries out the command, but its response is an error, so only a record or a poll
  // can tell that it worked.
  jest.spyOn(client, 'acceptOrder2').mockImplementation(async () => {
    platform.put(inState('preparing'));
    throw new Error('lost');
  });
  // Never settles, so the second command is in flight until the end of the test.
  jest.spyOn(client, 'finishPreparation2').mockReturnValue(new Promise(() => {}));
  dispatch(runOrderCommandAction({ type: 'DO_ACCEPT', payload: { order_id: '500' } }));
  await jest.advanceTimersByTimeAsync(0);
  // This record shows `preparing` and frees the order without a response or a poll, which makes
  // room for the next command.
  dispatch(fetchOrdersAsyncAction.request({ ordersPerProvider: [{ provider_id: 42, order_ids: [500] }] }));
  await jest.advanceTimersByTimeAsync(0);
  expect([order()?.state, pending()]).toEqual(['preparing', {}]);
  dispatch(runOrderCommandAction({ type: 'DO_FINISH_PREPARATION', payload: { order_id: '500' } }));
  await polls(1);
  // Whatever the first command still does on this poll, it must leave the mark of the second one
  // alone. `followCommand` keeps to this by no longer touching the pending state once it has seen
  // a newer command.
  expect(pending()).toEqual({ 500: 1 });
});

test('the optimistic state of an earlier command does not confirm the next one', async () => {
  const { accept, dispatch, getState, platform } = await start();
  // Stands in the store as a leftover from before the acceptance, and happens to equal the state
  // the order is still in.
  dispatch(setOptimisticOrderState({ orderId: '500', state: 'waiting_confirmation' }));
  // The clock does not move during `accept`, so this reply never arrives within the test. The
  // `preparing` below can only come from the command itself.
  platform.fetchOrders.mockImplementationOnce(() => after(6000, { orders: [] }));
  await accept();
  expect(getState().order.optimisticOrdersState).toEqual({ 500: 'preparing' });
});

test('records that lag behind the polls never offer a command that has succeeded', async () => {
  const { accept, client, getState, order, pending, platform } = await start();
  platform.delayRecords(5000);
  await accept(() => platform.put(inState('preparing')));
  // Covers 100 steps of 100 ms, 10 seconds in all and twice the lag of the records, so that a
  // short gap between the pending mark and the new state is noticed too.
  for (let moment = 0; moment < 100; moment++) {
    // The old state alone is fine while the order is pending, because its buttons are then
    // blocked. Only the old state without a pending mark would let staff repeat the command.
    const isOffered = order()?.state === 'waiting_confirmation' && !pending()[500];
    expect(isOffered).toBe(false);
    await jest.advanceTimersByTimeAsync(100);
  }
  expect([order()?.state, pending(), getState().order.orderStateTransitionErrors]).toEqual(['preparing', {}, {}]);
  // Also rules out that the app itself sent the acceptance again during the lag.
  expect(client.acceptOrder2).toHaveBeenCalledTimes(1);
});

// Each row holds the order's fields, its groups and the id that commands use. For a table that id
// names the group, `500-7`, while the platform still knows the whole order as 500.
describe.each<[string, Changes, Changes[], string]>([
  ['an order', {}, [], '500'],
  ['a group of a table', { delivery_type: 'dine_in' }, [{ full_order_id: '500-7', item_group_id: 7 }], '500-7'],
])('%s that a single poll lacks while it is accepted', (_, changes, groups, orderId) => {
  // Makes the order miss one poll and return unchanged. Both checks inside are preconditions: it
  // must really have left the store, and it must come back in the state that offers the
  // acceptance.
  const leaveAndReturn = async ({ polls, order, platform }: Awaited<ReturnType<typeof start>>) => {
    platform.remove(500);
    await polls(1);
    expect(order(orderId)).toBeUndefined();
    await jest.advanceTimersByTimeAsync(2000);
    platform.put(changes, ...groups);
    await polls(1);
    expect(order(orderId)?.state).toBe('waiting_confirmation');
  };

  test('does not offer the same command again', async () => {
    const kitchen = await start(changes, ...groups);
    const { accept, polls, order, pending, platform } = kitchen;
    // The 12 seconds keep the response outstanding while the order leaves and returns, so the
    // pending mark has to outlive the order's absence.
    await accept(undefined, orderId, 12_000);
    await leaveAndReturn(kitchen);
    expect(pending()).toEqual({ [orderId]: 1 });
    platform.put({ ...changes, ...inState('preparing') }, ...groups);
    await polls(3);
    expect([order(orderId)?.state, pending()]).toEqual(['preparing', {}]);
  });

  test('accepts commands again if the acceptance fails, and staff see an error', async () => {
    const kitchen = await start(changes, ...groups);
    const { client, dispatch, getState, pending } = kitchen;
    // The timer starts when the command is sent. Nothing waits after `leaveAndReturn`, so the
    // failure has to arrive while that runs.
    const fail = () => new Promise<never>((_resolve, reject) => setTimeout(reject, 5000, new Error('lost')));
    jest.spyOn(client, 'acceptOrder2').mockImplementation(fail);
    dispatch(runOrderCommandAction({ type: 'DO_ACCEPT', payload: { order_id: orderId } }));
    await leaveAndReturn(kitchen);
    expect([pending(), getState().order.showOrderStateTransitionErrorModal]).toEqual([{}, { [orderId]: true }]);
  });
});

test('an order that is accepted with a longer preparation time moves down the list', async () => {
  const { polls, client, dispatch, getState, platform } = await start();
  // Read anew at each poll, so a change to an entry shows from the next poll on.
  const minutes: Record<number, number> = { 500: 15, 501: 20 };
  // Taken before the mock is replaced, because the replacement calls it; read later, it would be
  // the replacement itself.
  const poll = platform.polling.getMockImplementation() ?? fail;
  platform.polling.mockImplementation(async (...request) => {
    const answer = await poll(...request);
    const withTime = (order: (typeof answer.orders)[number]) => {
      // Order 500 starts with 60 * 15 = 900 seconds and order 501 with 60 * 20 = 1200. An order
      // without an entry gets 0.
      const seconds = 60 * (minutes[order.order_id] ?? 0);
      const time = { remaining_preparation_duration_seconds: seconds, total_preparation_duration_seconds: seconds };
      return {
        ...order,
        order_preparation_eta: { ...time, eta_computed_at_state: order.provider_state ?? 'preparing' },
      };
    };
    return { ...answer, orders: answer.orders.map(withTime) };
  });
  platform.put({ order_id: 501, ...inState('preparing') });
  await polls(1);
  jest.spyOn(client, 'acceptOrder2').mockImplementation(async () => {
    platform.put(inState('preparing'));
    // Matches the 1800 seconds that the command below asks for: 60 * 30.
    minutes[500] = 30;
    return {};
  });
  dispatch(runOrderCommandAction({ type: 'DO_DELAY', payload: { order_id: '500', delay_time_in_seconds: 1800 } }));
  await polls(1);
  // With 1800 seconds against 1200, order 500 now comes second. The remaining time is known only
  // from the polls, so the list has to be sorted again after the confirming poll.
  expect(selectVisibleOrders(getState()).map(({ order_id }) => order_id)).toEqual([501, 500]);
});

describe('a command that three polls do not confirm', () => {
  /** The record shows the new state, but the polls never do. */
  const startUnconfirmed = async (order: Changes = {}) => {
    const engine = await start(order);
    const records = engine.platform.fetchOrders.getMockImplementation();
    await engine.accept(() => {
      // Only the first fetched record claims `preparing`. Later requests return what the platform
      // really holds, which is how the order gets back to `waiting_confirmation` after the
      // failure.
      engine.platform.fetchOrders.mockImplementationOnce(async (request) => {
        const reply = await records?.(request);
        return { orders: (reply?.orders ?? []).map((record) => ({ ...record, ...inState('preparing') })) };
      });
    });
    // Two polls and then one more, to pin the limit: the second must not yet raise the error, the
    // third must.
    await engine.polls(2);
    expect(engine.error()).toBeUndefined();
    await engine.polls(1);
    return engine;
  };

  test('is shown as an error; the order is fetched again and accepts commands', async () => {
    const { error, order, pending, updateError } = await startUnconfirmed();
    expect(error()).toEqual({});
    // Comparing the whole list of calls also proves that the failure is logged once. The arguments
    // are the order, the state that was expected and the state that the polls gave.
    expect(updateError.mock.calls).toEqual([['500', 'preparing', 'waiting_confirmation']]);
    expect([order()?.state, pending()]).toEqual(['waiting_confirmation', {}]);
  });

  test('is no longer an error once a later poll confirms it', async () => {
    const { polls, error, getState, platform } = await startUnconfirmed();
    // A further poll that still disagrees must not remove the error; only the changed state after
    // it does.
    await polls(1);
    expect(error()).toEqual({});
    platform.put(inState('preparing'));
    await polls(1);
    expect([error(), getState().order.showOrderStateTransitionErrorModal]).toEqual([undefined, {}]);
  });
});

describe('a command has not failed, although the polls never show its state, if', () => {
  test.each<[string, Changes]>([
    ['the order has moved on', inState('waiting_pickup')],
    ['the order failed afterwards', inState('failed')],
  ])('%s', async (_case, next) => {
    const { accept, polls, error, platform } = await start({ delivery_type: 'own_delivery' });
    await accept(() => platform.put({ delivery_type: 'own_delivery', ...inState('preparing') }));
    // Follows without a poll in between, so `preparing` is never seen in the polls. They must
    // accept a later state, or a failure of the order, as the end of the command.
    platform.put({ delivery_type: 'own_delivery', ...next });
    await polls(4);
    expect(error()).toBeUndefined();
  });

  test('the order was delivered, which only `order_state` shows, and cannot be fetched', async () => {
    const atDoor: Changes = { delivery_type: 'own_delivery', ...inState('picked_up') };
    const { polls, client, dispatch, error, pending, platform } = await start(atDoor);
    const poll = platform.polling.getMockImplementation() ?? fail;
    jest.spyOn(client, 'setOrderAsDelivered2').mockImplementation(async () => {
      // Fails every request from the delivery on, so no record can ever show it.
      platform.fetchOrders.mockRejectedValue(new Error('offline'));
      platform.polling.mockImplementation(async (...request) => {
        const answer = await poll(...request);
        // `provider_state` stays at `picked_up`. The command counts as confirmed only because an
        // `order_state` of `delivered` takes precedence when the polled state is read.
        return { ...answer, orders: answer.orders.map((order) => ({ ...order, order_state: 'delivered' })) };
      });
      return {};
    });
    dispatch(runOrderCommandAction({ type: 'DO_DELIVERED', payload: { order_id: '500' } }));
    await polls(5);
    // No error, since the polls agree, but the order stays pending: without a record it would
    // still show the button for the delivery.
    expect([error(), pending()]).toEqual([undefined, { 500: 1 }]);
  });

  test('the order left the polls before it could be fetched; it does not come back', async () => {
    const { accept, polls, getState, order, platform, updateError } = await start();
    const orders = [makeApiOrder()];
    // The record is on its way for 6 seconds, during which the order disappears from the polls. It
    // must neither restore the order nor leave marks for it behind.
    await accept(() => platform.fetchOrders.mockImplementationOnce(() => after(6000, { orders })));
    platform.remove(500);
    await polls(4);
    const { optimisticOrdersState, pendingActions, pendingOrderTransitionRequests } = getState().order;
    expect([optimisticOrdersState, pendingActions, pendingOrderTransitionRequests]).toEqual([{}, {}, {}]);
    expect(order()).toBeUndefined();
    expect(updateError).not.toHaveBeenCalled();
  });

  test('the order could only be fetched much later', async () => {
    const { accept, polls, platform, updateError } = await start();
    await accept(() => {
      platform.put(inState('preparing'));
      // The first request answers after 20 seconds, and without the order. Such a slow answer must
      // not count as a failed command when the polls have agreed.
      platform.fetchOrders.mockImplementationOnce(() => after(20_000, { orders: [] }));
    });
    await polls(6);
    expect(updateError).not.toHaveBeenCalled();
  });

  test.each([
    ['', 0],
    [', and the polls came before the response', 6000],
  ])('one group of a table was accepted, the other waits%s', async (_case, delay) => {
    const table: Changes = { delivery_type: 'dine_in' };
    // Only the first group takes the given state, so the table as a whole has one accepted and one
    // waiting group.
    const groups = (state: Changes): [Changes, Changes] => [
      { full_order_id: '500-1', item_group_id: 1, ...state },
      { full_order_id: '500-2', item_group_id: 2 },
    ];
    const { accept, polls, order, platform, pending, updateError } = await start(table, ...groups({}));
    // Both groups share one polled state, which cannot tell that only `500-1` was accepted. A
    // polled version above the one from before the command serves as the sign instead.
    await accept(() => platform.put(table, ...groups(inState('preparing'))), '500-1', delay);
    await polls(6);
    expect([pending(), order('500-1')?.state, order('500-2')?.state]).toEqual([
      {},
      'preparing',
      'waiting_confirmation',
    ]);
    expect(updateError).not.toHaveBeenCalled();
  });
});

describe('the order that is fetched after a command', () => {
  test('keeps what staff changed while the request was in flight', async () => {
    const { accept, dispatch, order, platform } = await start();
    const orders = [makeApiOrder()];
    // Carries the record as it was before the staff's change, and arrives after it.
    platform.fetchOrders.mockImplementationOnce(() => after(1000, { orders }));
    await accept();
    // Makes sure that the sorting below is what turns the order visible, and not the acceptance.
    expect(order()?.is_visible).toBe(false);
    dispatch(sortOrdersAction({ shouldSelectFirstIncomingOrder: true }));
    await jest.advanceTimersByTimeAsync(1000);
    expect(order()?.is_visible).toBe(true);
  });

  test('does not replace a newer record', async () => {
    const { accept, polls, order, platform } = await start();
    const orders = [makeApiOrder(inState('preparing'))];
    // This reply says `preparing` but is 6 seconds late; by then the platform has moved on to
    // `waiting_pickup`.
    await accept(() => platform.fetchOrders.mockImplementationOnce(() => after(6000, { orders })));
    platform.put(inState('waiting_pickup'));
    await polls(1);
    expect(order()?.state).toBe('waiting_pickup');
    // The state is checked a second time because the late reply may come in after the first poll.
    await polls(1);
    expect(order()?.state).toBe('waiting_pickup');
  });

  // The failures are functions, so that the rejected promise is created only when the request is
  // made and not while the table of cases is built. The cast lets a state through that the type
  // does not know.
  test.each<[string, () => Promise<{ orders: ApiOrderDetails[] }>]>([
    ['cannot be fetched', () => Promise.reject(new Error('offline'))],
    ['is invalid', async () => ({ orders: [makeApiOrder(inState('lost' as never))] })],
  ])('%s: its receipt prints once a retry succeeds', async (_case, failure) => {
    const { accept, polls, count, dispatch, getState, platform } = await start();
    dispatch(setPrintingEnabledInSettingsAction(true));
    dispatch(setAutomaticPrintingEnabledInSettingsAction(true));
    await accept(() => {
      platform.put(inState('preparing'));
      platform.fetchOrders.mockImplementationOnce(failure);
    });
    // Without a usable record, the state that the command was meant to reach is assumed, but the
    // receipt still waits.
    expect(getState().order.optimisticOrdersState).toEqual({ 500: 'preparing' });
    expect(count('@printer/PRINT_ORDER_RECEIPT_START')).toBe(0);
    await polls(5);
    expect(count('@printer/PRINT_ORDER_RECEIPT_START')).toBe(1);
  });

  test('cannot be fetched for a long time: its receipt prints from the stored order', async () => {
    const { accept, polls, count, dispatch, platform } = await start();
    dispatch(setPrintingEnabledInSettingsAction(true));
    dispatch(setAutomaticPrintingEnabledInSettingsAction(true));
    // Every request fails, so no retry can help. The receipt then has to be made from what the
    // store knows, and still only once.
    await accept(() => platform.fetchOrders.mockRejectedValue(new Error('offline')));
    await polls(5);
    expect(count('@printer/PRINT_ORDER_RECEIPT_START')).toBe(1);
  });
});

test('logs how the preparation time changed with the acceptance', async () => {
  const { polls, appLog, client, dispatch, platform } = await start();
  const orderETA = jest.spyOn(appLog, 'orderETA');
  jest.spyOn(client, 'acceptOrder2').mockImplementation(async () => {
    platform.put(inState('preparing'));
    return {};
  });
  const payload = { order_id: '500', delay_time_in_seconds: 1200 };
  dispatch(runOrderCommandAction({ type: 'DO_DELAY', payload }));
  await polls(3);
  // One entry, although three polls were taken. The command asks for 1200 seconds while the log is
  // expected to hold 300, so the logged delay is not the total that was asked for.
  expect(orderETA.mock.calls).toEqual([
    [
      '500',
      expect.objectContaining({ firstState: 'waiting_confirmation', secondState: 'preparing', delaySeconds: 300 }),
    ],
  ]);
});

test('when an acceptance finishes, the automatic command that follows stays pending', async () => {
  const scheduled: Changes = { dispatch_type: 'scheduled' };
  const toStart: Changes = {
    ...scheduled,
    provider_state: 'waiting_preparing_confirmation',
    provider_state_for_app: 'waiting_preparing_confirmation',
  };
  const { accept, client, nextPoll, pending, platform } = await start(scheduled);
  platform.put({ ...scheduled, order_id: 501 });
  await nextPoll();
  // Never settles, so the mark of the automatic command must still be there at the end.
  jest.spyOn(client, 'confirmPreparing2').mockImplementation(() => new Promise(() => {}));
  // The acceptance of 501 is answered at once, but the platform's order has not changed, so the
  // command still waits for the polls.
  await accept(undefined, '501');
  platform.put(toStart);
  platform.put({ ...toStart, order_id: 501 });
  // This one poll does two things for order 501: it shows that the acceptance has been passed, and
  // it brings the state in which the automatic command is due.
  await nextPoll();
  await jest.advanceTimersByTimeAsync(1);
  expect(client.confirmPreparing2).toHaveBeenCalledTimes(1);
  // The end of the acceptance must not clear the mark that now belongs to the automatic command.
  expect(pending()).toEqual({ 501: 1 });
});
