/*
 * Confirms a courier's cash in the order engine with a simulated platform, and checks when the
 * dialog closes, when the order accepts commands again and when an error is shown. `start` gives
 * order 500 an open cash payment and polls once; `confirm` then opens the dialog and confirms it
 * through order commands. The tests vary how the answer to the payment and the order's records
 * fail, come late or stay away. `marks` is the value to watch: an entry for 500 means that the
 * order is still blocked, an empty object that it is free.
 */
import type { OrderPaymentState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { ApiOrderDetails } from '@/api/contract/records/order';
import { HttpRequestNetworkError, ServerResponseError } from '@/api/http/errors';
import { fetchOrdersAsyncAction, runOrderCommandAction } from '@/rdx/order/actions';
import { startOrderEngine } from '@/rdx/order/testing/startOrderEngine';

beforeEach(() => jest.useFakeTimers({ now: 1_700_000_000_000 }));
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/**
 * A record of an order that awaits pickup, with one cash payment: 'in_progress' before the
 * platform has booked it, 'finished' afterwards.
 */
const waitingForCash = (state: OrderPaymentState): Partial<ApiOrderDetails> => ({
  provider_state: 'waiting_pickup',
  provider_state_for_app: 'waiting_pickup',
  payment_info_list: [{ action: 'pickup', payment_method: 'cash', state }],
});

const start = async () => {
  const engine = startOrderEngine();
  const { client, dispatch, getState, platform } = engine;
  platform.put(waitingForCash('in_progress'));
  await engine.nextPoll();
  const run = (type: 'OPEN_RECEIVE_COURIER_CASH' | 'DO_CONFIRM_COURIER_CASH') => {
    dispatch(runOrderCommandAction({ type, payload: { order_id: '500' } }));
    // Lets the promises of the command settle without moving the clock, so no regular poll comes
    // in between.
    return jest.advanceTimersByTimeAsync(0);
  };
  return {
    ...engine,
    /** Opens the dialog and confirms it. */
    async confirm() {
      await run('OPEN_RECEIVE_COURIER_CASH');
      expect(getState().cash.orderIdPendingPaymentConfirmation).toBe('500');
      await run('DO_CONFIRM_COURIER_CASH');
    },
    send: jest.spyOn(client, 'confirmCashPayment2'),
    isOpen: () => getState().cash.shouldShowCourierPaymentConfirmationDialog,
    // Merges both kinds of marks, so an empty object shows that neither is left.
    marks: () => ({ ...getState().order.pendingActions, ...getState().order.pendingOrderTransitionRequests }),
    error: () => getState().order.orderStateTransitionErrors[500],
  };
};

const refuse = (code: number) => new ServerResponseError({ code, message: 'NO' }, '');

test("a courier's cash is reported; the dialog closes and the order is fetched again", async () => {
  const { confirm, error, isOpen, marks, order, platform, send } = await start();
  // The record changes before the answer returns, so the fetch after the payment already finds
  // 'finished'.
  send.mockImplementation(async () => {
    platform.put(waitingForCash('finished'));
    return {};
  });
  await confirm();
  expect([isOpen(), marks(), error()]).toEqual([false, {}, undefined]);
  expect(order()?.payment_info_list[0]?.state).toBe('finished');
});

test('an order accepts commands again once its record shows the payment', async () => {
  const { confirm, marks, nextPoll, platform, send } = await start();
  send.mockImplementation(async () => {
    platform.put(waitingForCash('finished'));
    return {};
  });
  // The payment succeeds but the fetch after it fails once, so the mark has to last until the next
  // poll brings the record.
  platform.fetchOrders.mockRejectedValueOnce(new HttpRequestNetworkError('offline'));
  await confirm();
  expect(marks()).toEqual({ 500: 1 });
  await nextPoll();
  expect(marks()).toEqual({});
});

test('an order with delayed records accepts commands again with the first one that shows the payment', async () => {
  const { confirm, marks, nextPoll, platform, send } = await start();
  // The first poll after the payment still gets an old record. That record must not remove the
  // mark; the one of the second poll does.
  platform.delayRecords(6000);
  send.mockImplementation(async () => {
    platform.put(waitingForCash('finished'));
    return {};
  });
  await confirm();
  await nextPoll();
  expect(marks()).toEqual({ 500: 1 });
  await nextPoll();
  expect(marks()).toEqual({});
});

test('late records from before the payment do not offer it again', async () => {
  const { confirm, dispatch, marks, nextPoll, platform, send } = await start();
  const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));
  send.mockImplementation(async () => {
    // The payment is booked and answered 100 milliseconds after the confirmation.
    await wait(100);
    platform.put(waitingForCash('finished'));
    return {};
  });
  await confirm();
  const answer = platform.fetchOrders.getMockImplementation();
  // Both fetches read the record before the payment is booked, but hand it over after 200 and 300
  // milliseconds. They therefore deliver 'in_progress' when the payment has already been answered.
  for (const delay of [200, 300]) {
    platform.fetchOrders.mockImplementationOnce(async (...request) => {
      const early = await answer?.(...request);
      await wait(delay);
      return early ?? { orders: [] };
    });
    dispatch(fetchOrdersAsyncAction.request({ ordersPerProvider: [{ provider_id: 42, order_ids: [500] }] }));
  }
  // Lets both late fetches begin, so that the failures queued below go to the fetches after them.
  await jest.advanceTimersByTimeAsync(50);
  // The fetch after the payment was reported, and the one after the first late record, fail.
  for (let fetches = 0; fetches < 2; fetches++) {
    platform.fetchOrders.mockRejectedValueOnce(new HttpRequestNetworkError('offline'));
  }
  // Moves on to 350 milliseconds, past both late records. Neither shows the payment, so the mark
  // is still there.
  await jest.advanceTimersByTimeAsync(300);
  expect(marks()).toEqual({ 500: 1 });
  await nextPoll();
  expect(marks()).toEqual({});
});

test('an order whose record never shows the payment accepts commands again after a while', async () => {
  const { confirm, marks, nextPoll, send } = await start();
  send.mockResolvedValue({});
  await confirm();
  // The record stays 'in_progress' throughout. The mark outlasts two polls and is given up with
  // the third.
  for (const expected of [{ 500: 1 }, { 500: 1 }, {}]) {
    await nextPoll();
    expect(marks()).toEqual(expected);
  }
});

test('a late record does not replace the one that shows the payment', async () => {
  const { confirm, dispatch, getState, marks, nextPoll, order, platform, send } = await start();
  // The answer to the first fetch, from before the payment, is kept so that it can be delivered
  // again afterwards.
  const early = await platform.fetchOrders.mock.results[0]?.value;
  send.mockImplementation(async () => {
    platform.put(waitingForCash('finished'));
    return {};
  });
  await confirm();
  expect(marks()).toEqual({});
  const readPayment = () => order()?.payment_info_list[0]?.state;
  // Plays the old record after the new one. The order has to keep 'finished'.
  platform.fetchOrders.mockResolvedValueOnce(early);
  dispatch(fetchOrdersAsyncAction.request({ ordersPerProvider: [{ provider_id: 42, order_ids: [500] }] }));
  await jest.advanceTimersByTimeAsync(0);
  expect(readPayment()).toBe('finished');
  await nextPoll();
  // An empty `ordersToFetch` shows that the ignored record leaves no fetch open.
  expect([readPayment(), getState().order.ordersToFetch]).toEqual(['finished', {}]);
  // A new state of the order counts, even if its record doesn't show the payment.
  platform.put({ ...waitingForCash('in_progress'), provider_state: 'failed', provider_state_for_app: 'failed' });
  await nextPoll();
  expect([order()?.state, getState().order.ordersToFetch]).toEqual(['failed', {}]);
});

test('a rejection closes the dialog and shows an error until a retry succeeds', async () => {
  const { confirm, error, isOpen, marks, send } = await start();
  send.mockRejectedValueOnce(refuse(9002));
  await confirm();
  const failedOrderCommand = { type: 'DO_CONFIRM_COURIER_CASH', payload: { order_id: '500' } };
  expect([isOpen(), marks()]).toEqual([false, {}]);
  // The error holds the failed command together with the state the order had at that time.
  expect(error()).toMatchObject({ failedOrderCommand, forPollingOrderState: 'waiting_pickup' });
  // This code also arrives as a rejection, but it leaves no error and clears the one from the
  // first attempt.
  send.mockRejectedValueOnce(refuse(9019));
  await confirm();
  expect([isOpen(), error()]).toEqual([false, undefined]);
});

test.each<[string, () => Promise<never>]>([
  ['gets lost', () => Promise.reject(new HttpRequestNetworkError('offline'))],
  ['hangs', () => new Promise(() => {})],
])('a response that %s is no failure when the order shows the payment', async (_case, answer) => {
  const { confirm, error, getState, isOpen, marks, nextPoll, platform, send } = await start();
  // The platform books the payment before the answer gets lost or hangs, so the record from the
  // next poll is what proves it. In the second case the request never settles, and the mark and
  // the dialog must go all the same.
  send.mockImplementation(() => {
    platform.put(waitingForCash('finished'));
    return answer();
  });
  await confirm();
  await nextPoll();
  expect([isOpen(), marks(), error()]).toEqual([false, {}, undefined]);
  expect(getState().order.showOrderStateTransitionErrorModal).toEqual({});
});
