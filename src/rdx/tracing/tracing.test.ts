/*
 * Runs the tracing epics in a store with fake time and spies on the log service to count what they
 * report. The helper `start` sets the flags, builds the store and returns a `touch` function that
 * replays touches at given offsets from START. The tests cover bursts of touches and orders that
 * got no response.
 */
import { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { flagsService } from '@/foundation/flags';
import { logger } from '@/foundation/logger';
import { fetchOrdersAsyncAction } from '@/rdx/order/actions';
import { makeOrderInfo } from '@/rdx/order/testing/orders';
import { makePollingAnnouncement } from '@/rdx/testing/makePollingAnnouncement';
import { startStore } from '@/rdx/testing/startStore';
import { tracingEpics } from './effects';
import { notifyTouchStartAction } from './slice';

const START = 1_700_000_000_000;

beforeEach(() => jest.useFakeTimers({ now: START }));
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const start = (flags: object) => {
  // The argument is evaluated while the spy still calls through, so the real flags are the base
  // and the test's flags override them.
  jest.spyOn(flagsService, 'getFlags').mockReturnValue({ ...flagsService.getFlags(), ...flags });
  const appLog = new AppLogService();
  const touchSpam = jest.spyOn(appLog, 'touchSpam');
  const missedOrders = jest.spyOn(appLog, 'missedOrders');
  const store = startStore(tracingEpics, { appLog, featureFlags: flagsService });
  const touch = (...times: number[]) => {
    for (const time of times) {
      // The clock moves to each touch first, so that the current time and the payload agree.
      jest.setSystemTime(START + time);
      store.dispatch(notifyTouchStartAction({ timestampMillis: START + time }));
    }
  };
  return { ...store, touch, touchSpam, missedOrders };
};

// Each row holds a title, flags, touch times in milliseconds and the expected number of reports.
// In the first row, the touches from 0 to 2500 and from 9000 to 9400 form two bursts, hence 2.
test.each([
  ['each burst once', {}, [0, 500, 1000, 1500, 2000, 2500, 9000, 9100, 9200, 9300, 9400], 2],
  ['nothing for touches at a normal pace', {}, [0, 1000, 2000, 3000, 4000, 5000], 0],
  ['nothing with an invalid threshold', { touch_spam_report_threshold_event_count: 0 }, [0, 1, 2, 3, 4, 5], 0],
  ['nothing while it is off', { enable_touch_tracing: false }, [0, 1, 2, 3, 4, 5], 0],
])('the tracing of touches reports %s', (_, flags, times, reports) => {
  const { touch, touchSpam } = start({ enable_touch_tracing: true, ...flags });
  touch(...times);
  expect(touchSpam).toHaveBeenCalledTimes(reports);
});

test('missed orders are reported together, with the latest touches', () => {
  const error = jest.spyOn(logger, 'error');
  const { dispatch, touch, missedOrders } = start({ enable_missed_order_tracing: true });
  touch(0);
  jest.setSystemTime(START + 121_000);
  const states = { 500: 'did_not_respond', 501: 'accepted', 502: 'did_not_respond' } as const;
  const orders = Object.entries(states).map(([id, state]) => makeOrderInfo({ order_id: Number(id), state }));
  // The polling response that announced the change came earlier, when the orders couldn't be fetched.
  const fromPollingResponse = makePollingAnnouncement();
  // The same orders arrive twice, but only the first time as new, so a second report would fail
  // the test.
  for (const has_new_state of [true, false]) {
    const ordersMap = Object.fromEntries(orders.map((order) => [order.order_id, { ...order, has_new_state }]));
    dispatch(fetchOrdersAsyncAction.success({ ordersMap, fromPollingResponse }));
  }
  // The touch at 0 lies 121 seconds back, and one touch is no burst.
  const touches = { latestTouchStartProximityClass: 'LAST_5_MINUTES', latestTouchSpamProximityClass: 'NEVER' };
  expect(missedOrders.mock.calls).toEqual([[[500, 502], expect.objectContaining(touches)]]);
  expect(error).toHaveBeenCalledTimes(1);
});
