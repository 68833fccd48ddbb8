/*
 * Drives the start-up epics with a fake clock and checks when the app counts as warm, when a
 * failed warm-up is repeated, when polling starts and what the signed-in flags change. `start`
 * connects four epics to a store that records its actions, so that a test can count what the epics
 * ask for. Server responses are played by dispatching success or failure actions, which puts their
 * order in the hands of the test. The test of the signed-in flags builds its own store and flags
 * service, with a mocked endpoint instead.
 */
import { AppApiClient } from '@/api/AppApiClient';
import { config } from '@/config';
import { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { FlagsService, flagsService } from '@/foundation/flags';
import { defaultFlags } from '@/foundation/flags/fullFlags';
import { setFlagsAction } from '@/foundation/flags/setFlagsAction';
import { appInformation } from '@/platform/appInformation';
import { fetchLocalesAsyncAction } from '@/rdx/locales/slice';
import { internetStateChangedAction } from '@/rdx/network/slice';
import { announcePollingResponse, startPollingIfPossibleAction } from '@/rdx/order/actions';
import { getProviderInfosAsyncAction, getProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { cleanupStoreAction } from '@/rdx/system/slice';
import { makePollingAnnouncement } from '@/rdx/testing/makePollingAnnouncement';
import { startStore } from '@/rdx/testing/startStore';
import { TaskService } from '@/services/tasks/TaskService';
import {
  fetchFeatureFlagsAuthAsyncAction,
  fetchFeatureFlagsNoAuthAsyncAction,
  warmUpProviderAppAsyncAction,
} from './actions';
import { checkVersionDifferenceEpic } from './effects/appStartEpics';
import { confirmFeatureFlagsAuthEpic, fetchFeatureFlagsAuthEpic } from './effects/flagEpics';
import { startPollingEpic } from './effects/startPollingEpic';
import { warmUpProviderAppEpic } from './effects/warmUpProviderAppEpic';
import { selectIsAppWarm } from './selectors';

/**
 * Advancing by zero runs pending promises and timers that are due, without moving the clock.
 */
const settle = () => jest.advanceTimersByTimeAsync(0);

beforeEach(() => jest.useFakeTimers({ now: 1_700_000_000_000 }));
afterEach(() => jest.useRealTimers());

const start = () => {
  const appLog = new AppLogService();
  const taskService = new TaskService();
  const apiClient = new AppApiClient({ apiBaseUrl: 'http://127.0.0.1' });
  const epic = combineEpics(
    warmUpProviderAppEpic,
    startPollingEpic,
    checkVersionDifferenceEpic,
    confirmFeatureFlagsAuthEpic,
  );
  const store = startStore(epic, { appLog, taskService, apiClient, config, featureFlags: flagsService });
  // Includes the actions that the test dispatched itself, so the first warm-up request already
  // gives 1.
  const count = (type: string) => store.actions.filter((action) => action.type === type).length;
  return { ...store, appLog, taskService, count };
};

const REQUEST = warmUpProviderAppAsyncAction.request.type;

describe('warming up', () => {
  test('succeeds when the locales are loaded, even if the flags fail', async () => {
    const { dispatch, getState, taskService } = start();
    dispatch(warmUpProviderAppAsyncAction.request(1));
    await settle();
    // The locales alone are not enough while the request for the flags is still open. A failure of
    // the flags ends that wait as well as a success would.
    dispatch(fetchLocalesAsyncAction.success({ locales: [] }));
    expect(selectIsAppWarm(getState())).toBe(false);
    dispatch(fetchFeatureFlagsNoAuthAsyncAction.failure(new Error('offline')));
    expect(selectIsAppWarm(getState())).toBe(true);
    // The comparison covers the order of the names too.
    expect([...taskService.getTasks().keys()]).toEqual([
      'collectDeviceMetrics',
      'monitorBlobRegistry',
      'providerMessages',
      'sendAnalyticsEvents',
    ]);
  });

  test('does not wait for flags that hang', async () => {
    const { dispatch, getState } = start();
    dispatch(warmUpProviderAppAsyncAction.request(1));
    await settle();
    dispatch(fetchLocalesAsyncAction.success({ locales: [] }));
    // No result for the flags is ever dispatched here, so it is the passing of time that ends the
    // wait.
    await jest.advanceTimersByTimeAsync(5000);
    expect(selectIsAppWarm(getState())).toBe(true);
  });

  test('is retried after half a minute, and at once when the connection returns', async () => {
    const { dispatch, count, taskService } = start();
    // Ends both requests of one attempt with a failure. Settling first lets the work started by
    // the request run before its results arrive.
    const fail = async () => {
      await settle();
      dispatch(fetchFeatureFlagsNoAuthAsyncAction.failure(new Error('offline')));
      dispatch(fetchLocalesAsyncAction.failure(new Error('offline')));
    };
    dispatch(warmUpProviderAppAsyncAction.request(1));
    await fail();
    // Kept for the comparison at the end, which shows that two repeated warm-ups leave the tasks
    // as they were.
    const tasks = [...taskService.getTasks().values()];
    // One millisecond short of the 30 seconds there is still one request; the next millisecond
    // brings the second.
    await jest.advanceTimersByTimeAsync(29_999);
    expect(count(REQUEST)).toBe(1);
    await jest.advanceTimersByTimeAsync(1);
    expect(count(REQUEST)).toBe(2);
    await fail();
    // Losing the connection asks for nothing. Its return brings the third request without another
    // wait of 30 seconds.
    dispatch(internetStateChangedAction(false));
    expect(count(REQUEST)).toBe(2);
    dispatch(internetStateChangedAction(true));
    expect(count(REQUEST)).toBe(3);
    await settle();
    expect([...taskService.getTasks().values()]).toEqual(tasks);
  });
});

test('signed-in flags are requested again after a minute if that failed, until the logout', async () => {
  const featureFlags = new FlagsService(defaultFlags);
  // Fails by default, so a call succeeds only where a test step queues an answer for it.
  const ask = jest.fn().mockRejectedValue(new Error('offline'));
  const store = startStore(fetchFeatureFlagsAuthEpic, { featureFlags });
  const api = { deliveryProviderClient: { deliveryProviderApp: { targetGetDeliveryProviderAppParameters: ask } } };
  featureFlags.initFlagsService(store, api, () => 7);
  store.dispatch(fetchFeatureFlagsAuthAsyncAction.request());
  // One call at the start and one after 60 seconds make 2.
  await jest.advanceTimersByTimeAsync(60_000);
  expect(ask).toHaveBeenCalledTimes(2);
  // The third call gets this answer. The ten minutes that follow contain no fourth, so a success
  // ends the repetition.
  ask.mockResolvedValueOnce({ parameters: {} });
  await jest.advanceTimersByTimeAsync(600_000);
  expect(ask).toHaveBeenCalledTimes(3);
  // The queued answer is used up, so this fourth call fails again. The cleanup then cancels the
  // repetition that would have come a minute later.
  store.dispatch(fetchFeatureFlagsAuthAsyncAction.request());
  await settle();
  store.dispatch(cleanupStoreAction());
  await jest.advanceTimersByTimeAsync(600_000);
  expect(ask).toHaveBeenCalledTimes(4);
});

test('polling starts once for each profile, even if a response for an earlier one was lost', () => {
  const { dispatch, count } = start();
  const profile = { city_id: 1, username: 'cafe', locale: null, price_format_setting: null };
  const arrive = () => dispatch(getProviderProfileAsyncAction.success(profile, { isAutomaticFetch: false }));
  arrive();
  // The provider infos are still missing, so the first profile does not start polling.
  dispatch(fetchFeatureFlagsAuthAsyncAction.success());
  expect(count(startPollingIfPossibleAction.type)).toBe(0);
  // A new profile begins the wait anew: the flags that arrived for the earlier one no longer
  // count, which is why polling has not started after the infos either.
  arrive();
  dispatch(getProviderInfosAsyncAction.failure(new Error('offline')));
  expect(count(startPollingIfPossibleAction.type)).toBe(0);
  dispatch(fetchFeatureFlagsAuthAsyncAction.success());
  // A second result for the same profile must not start polling again.
  dispatch(fetchFeatureFlagsAuthAsyncAction.success());
  expect(count(startPollingIfPossibleAction.type)).toBe(1);
});

test('the first start after an update is logged, the first after the installation is not', () => {
  const { dispatch, getState, appLog } = start();
  const versionDifference = jest.spyOn(appLog, 'versionDifference');
  // The first request saves '1.0.0' and has no earlier version to compare. The second finds
  // '1.1.0' against '1.0.0' and logs it. The third finds no difference, so one call remains.
  dispatch(warmUpProviderAppAsyncAction.request(1));
  expect(getState().appVersion.installedAppVersion).toBe('1.0.0');
  expect(versionDifference).not.toHaveBeenCalled();
  appInformation.version = '1.1.0';
  dispatch(warmUpProviderAppAsyncAction.request(2));
  dispatch(warmUpProviderAppAsyncAction.request(3));
  expect(versionDifference.mock.calls).toEqual([['1.1.0', '1.0.0']]);
});

test.each([
  [true, 600_000],
  [false, 0],
])('the signed-in flags decide whether the clock is corrected: %s', (isOn, offset) => {
  const { dispatch } = start();
  // The server is ahead by 1_700_000_600 - 1_700_000_000 = 600 seconds, and the request took no
  // time. With the flag on, that becomes an offset of 600_000 milliseconds; with it off, the
  // offset stays 0.
  const timing = {
    localTimeBeforeRequestEpochSeconds: 1_700_000_000,
    requestDurationSeconds: 0,
    serverTimeFromResponseEpochSeconds: 1_700_000_600,
  };
  dispatch(announcePollingResponse(makePollingAnnouncement({ timing })));
  dispatch(setFlagsAction({ enable_time_correction: isOn }));
  dispatch(fetchFeatureFlagsAuthAsyncAction.success());
  expect(TarvAdjustedDate.offset).toBe(offset);
  // The offset is global, so it would otherwise carry over into the next test.
  TarvAdjustedDate.reset();
});
