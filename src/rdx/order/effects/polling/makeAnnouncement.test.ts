/*
 * Checks, through a started order engine, which changes in a polled record lead to another fetch
 * of the order. Each row polls a plain order first, then the same order with one change, and
 * compares the number of fetch requests before and after the second poll.
 */
import type { PollingOrder } from '@/api/contract/records/polling';
import { fetchOrdersAsyncAction } from '../../actions';
import { makeApiOrder, makePollingOrder } from '../../testing/orders';
import { startOrderEngine } from '../../testing/startOrderEngine';

// The clock is faked so that the test controls when polls happen; it must be in place before the
// engine starts its timers.
beforeEach(() => jest.useFakeTimers({ now: 1_700_000_000_000 }));
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/**
 * Shared by both estimate rows, which therefore differ only in eta_computed_at_state.
 */
const eta = { remaining_preparation_duration_seconds: 800, total_preparation_duration_seconds: 900 };

// Each row holds a label, the fields that override the plain order in the second poll, and whether
// a fetch must follow.
test.each<[string, Partial<PollingOrder>, boolean]>([
  ['nothing', {}, false],
  ['its state', { provider_state: 'accepted' }, true],
  ['its version', { version: 2 }, true],
  ['its courier', { courier: { state: 'accepted', estimated_time_to_provider_in_seconds: 300 } }, true],
  ['the minutes left', { order_preparation_eta: { eta_computed_at_state: 'waiting_confirmation', ...eta } }, false],
  ['a new estimate', { order_preparation_eta: { eta_computed_at_state: 'accepted', ...eta } }, true],
])('an order is fetched again when a poll changes its record: %s', async (_what, change, isFetched) => {
  const { platform, nextPoll, count } = startOrderEngine();
  // Replaces what later polls answer. The server timestamp is computed per call, so it follows the
  // fake clock in whole seconds, starting from 1,700,000,000.
  const list = (order: PollingOrder) =>
    platform.polling.mockImplementation(async () => ({
      orders: [order],
      provider_status_for_polling: 'active',
      scheduled_status_to_active_timestamp: null,
      active_triggered_action_ids: [],
      current_server_timestamp: Math.floor(Date.now() / 1000),
      critical_settings_change_timestamp: 1_690_000_000,
    }));
  platform.fetchOrders.mockImplementation(async () => ({ orders: [makeApiOrder()] }));
  // This first poll makes the order known; without it the second would find a new order, and even
  // the row without a change would fetch.
  list(makePollingOrder());
  await nextPoll();
  // Taken after the first poll, so that fetches caused by the order's arrival do not count.
  const before = count(fetchOrdersAsyncAction.request.type);
  list(makePollingOrder(change));
  await nextPoll();
  expect(count(fetchOrdersAsyncAction.request.type) > before).toBe(isFetched);
});
