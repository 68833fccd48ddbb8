/*
 * Sends order and provider actions through the app log epic and compares the records that reach
 * `AppLogService.log`. The spy lets calls through and sits below the service's more specific
 * methods, so the messages and data they build are checked as well.
 */
import { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { announcePollingResponse, runOrderCommandAction } from '@/rdx/order/actions';
import { makePollingOrder } from '@/rdx/order/testing/orders';
import { getProviderInfosAsyncAction, updateProviderAvailabilityAsyncAction } from '@/rdx/provider/actions';
import { makeProviderInfos } from '@/rdx/provider/testing/providers';
import { makePollingAnnouncement } from '@/rdx/testing/makePollingAnnouncement';
import { startStore } from '@/rdx/testing/startStore';
import { appLogEpic } from './effects';

const start = () => {
  const appLog = new AppLogService();
  const log = jest.spyOn(appLog, 'log');
  return {
    ...startStore(appLogEpic, { appLog }),
    getRecords: () => log.mock.calls.map(([{ message, data }]) => [message, data]),
  };
};

test('commands that change an order are logged with the state they lead to, others are not', () => {
  const { dispatch, getRecords } = start();
  // Of these four commands, DO_DELAY and DO_DISMISS lead to no state, so two records are left.
  for (const type of ['DO_ACCEPT', 'DO_DELAY', 'DO_DISMISS', 'DO_REJECT'] as const) {
    dispatch(runOrderCommandAction({ type, payload: { order_id: '500' } }));
  }
  // Order 500 was not put into the store, so its two types are logged as 'unknown'.
  const order = { action: 'stateChange', orderId: '500', dispatchType: 'unknown', deliveryType: 'unknown' };
  expect(getRecords()).toEqual([
    ['orderFlow', { ...order, state: 'accepted' }],
    ['orderFlow', { ...order, state: 'rejected' }],
  ]);
});

test('orders are logged as new only when a poll lists them for the first time', () => {
  const { dispatch, getRecords } = start();
  // `newIds` are the orders the poll lists as new, `before` those already in the map of the
  // previous poll.
  const poll = (newIds: number[], before: number[] = []) => {
    const changedOrderIds = { newIds, updatedIds: [], deliveredIds: [], allIds: newIds };
    const map = Object.fromEntries(before.map((order_id) => [order_id, makePollingOrder({ order_id })]));
    dispatch(announcePollingResponse(makePollingAnnouncement({ changedOrderIds, previous: { ids: before, map } })));
  };
  poll([]);
  poll([500, 501]);
  // Neither order has been fetched in the meantime.
  poll([500, 501], [500, 501]);
  // Three polls give one record: the first lists nothing, the second brings two unknown orders,
  // and in the third both are already in the previous map.
  expect(getRecords()).toEqual([['newOrdersReceived', { orderIds: '[500,501]' }]]);
});

// The request names no time for the return to active, which is logged as `isIndefinite: true`.
test.each([
  ['a restaurant', [42], [['activityStatusChangeRequest', { requestedStatus: 'inactive', isIndefinite: true }]]],
  ['a group', [42, 43], []],
])('a request of %s to go offline is only logged for single restaurants', (_, providerIds, expected) => {
  const { dispatch, getRecords } = start();
  dispatch(getProviderInfosAsyncAction.success(makeProviderInfos(providerIds)));
  dispatch(updateProviderAvailabilityAsyncAction.request({ providerId: 42, requestedAvailabilityState: 'inactive' }));
  expect(getRecords()).toEqual(expected);
});
