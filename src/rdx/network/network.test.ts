import { AppLogService } from '@/diagnostics/appLog/AppLogService';
import type { Connectivity } from '@/platform/network/contract';
import { networkState } from '@/platform/network/index.fake';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { startStore } from '@/rdx/testing/startStore';
import { networkEpic } from './effects';
import { internetRestored, internetStateChangedAction, selectIsInternetConnected } from './slice';

const START = 1_700_000_000_000;

beforeEach(() => jest.useFakeTimers({ now: START }));
afterEach(() => jest.useRealTimers());

const start = () => {
  const appLog = new AppLogService();
  const wasOfflineForSeconds = jest.spyOn(appLog, 'wasOfflineForSeconds');
  const store = startStore(networkEpic, { appLog });
  store.dispatch(warmUpProviderAppAsyncAction.request(START));
  const report = (...reports: Connectivity[]) => {
    const before = store.actions.length;
    for (const isConnected of reports) networkState.report(isConnected);
    return store.actions.slice(before);
  };
  return { ...store, wasOfflineForSeconds, report };
};

test('an outage is announced once, and its length when it is over', () => {
  const { report, wasOfflineForSeconds } = start();
  expect(report(true, false, false)).toEqual([internetStateChangedAction(false)]);
  jest.advanceTimersByTime(90_500);
  expect(report(true)).toEqual([internetStateChangedAction(true), internetRestored(90.5)]);
  expect(wasOfflineForSeconds).toHaveBeenCalledWith(90.5);
});

test('a device that does not know its connection counts as online', () => {
  const { report, getState } = start();
  expect(report(false, null)).toEqual([internetStateChangedAction(false), internetStateChangedAction(null)]);
  expect(selectIsInternetConnected(getState())).toBe(true);
});

test('a later warm-up replaces the listener', () => {
  const { dispatch } = start();
  const count = networkState.listenerCount();
  dispatch(warmUpProviderAppAsyncAction.request(START));
  expect(networkState.listenerCount()).toBe(count);
});
