/*
 * Runs the system epics in a store with a fixed fake clock and fake platform modules, and checks
 * when the app closes, restarts, notices a return from the background or installs an update of
 * itself. A test dispatches actions, moves the clock, then reads either the recorded actions or
 * `appLife.ends`, where the fake notes an exit or a restart instead of carrying it out. The
 * process therefore goes on, and the state can be examined after the app has "ended". The platform
 * fakes are module-level objects shared by the tests, and only `appLife` is reset between them, so
 * a test sets the other values it depends on.
 */
import { config } from '@/config';
import { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { FlagsService } from '@/foundation/flags';
import { defaultFlags } from '@/foundation/flags/fullFlags';
import { fileTransport } from '@/foundation/logger';
import { appLife } from '@/platform/appLife/index.fake';
import { blobRegistry } from '@/platform/blobRegistry/index.fake';
import { keepAlive } from '@/platform/keepAlive/index.fake';
import { updates } from '@/platform/updates/index.fake';
import { eventFlushCompletedAction } from '@/rdx/analytics/slice';
import { fetchFeatureFlagsAuthAsyncAction, warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { announcePollingResponse, updatePollingMap } from '@/rdx/order/actions';
import type { PollingOrdersMap } from '@/rdx/order/types';
import { authenticateAsync } from '@/rdx/session/actions';
import { makePollingAnnouncement } from '@/rdx/testing/makePollingAnnouncement';
import { startStore } from '@/rdx/testing/startStore';
import { TaskService } from '@/services/tasks/TaskService';
import { systemEpics } from './effects';
import {
  appStateChangedAction,
  checkAndInstallOtaUpdates,
  checkBlobRegistrySizeAction,
  closeAppAction,
  lowMemoryAction,
  restartAppAction,
  uiMountedAction,
} from './slice';

const NOW = 1_700_000_000_000;
const HOUR = 3_600_000;

beforeEach(() => {
  // The clock must be faked before a store starts, so that the timers of the epics and the
  // timestamps they read both follow it.
  jest.useFakeTimers({ now: NOW });
  appLife.reset();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/**
 * Builds new services and a new store for the calling test, so no task, log or timestamp carries
 * over. The services are returned because tests spy on the same instances that the epics use.
 */
const start = () => {
  const appLog = new AppLogService();
  const taskService = new TaskService();
  const featureFlags = new FlagsService(defaultFlags);
  const store = startStore(systemEpics, { appLog, taskService, featureFlags, config });
  return { ...store, appLog, taskService, featureFlags };
};

test('a retried warm-up does not count as a return to the app, and the first start reports no absence', () => {
  const { dispatch, actions, appLog } = start();
  const returns = jest.spyOn(appLog, 'returnFromBackground');
  // Three requests in a row stand for a first attempt and two retries. Only the first may yield an
  // 'active' state and a report, which has an absence of 0.
  for (const time of [1, 2, 3]) dispatch(warmUpProviderAppAsyncAction.request(time));
  appLife.moveTo('background');
  // This warm-up arrives while the app is in the background. It must not add an 'active' entry, or
  // the hour away would be cut short.
  dispatch(warmUpProviderAppAsyncAction.request(4));
  jest.setSystemTime(NOW + HOUR);
  appLife.moveTo('active');
  // The absence is given in seconds: one hour is 3,600,000 ms, so the second report has 3600.
  expect(returns.mock.calls).toEqual([[0], [3600]]);
  expect(actions.filter(appStateChangedAction.match).map(({ payload }) => payload)).toEqual([
    'active',
    'background',
    'active',
  ]);
});

describe('closing', () => {
  // The last two columns are the moment when the flush completes and the moment when the app must
  // exit, both in milliseconds after the close action. A flush at 300 ms ends the wait early after
  // a button press, but not after a swipe, which keeps the full 2000 ms.
  test.each([
    ['as soon as analytics is done', { pressedForOrientation: 'portrait' }, 300, 300],
    ['after two seconds when analytics hangs', { pressedForOrientation: 'portrait' }, 60_000, 2000],
    ['two seconds after a swipe, because it may have been a native error', { isKilled: true }, 300, 2000],
  ] as const)('%s', async (_, reason, flushTime, exitTime) => {
    const { dispatch } = start();
    // Set by hand, because nobody signs in here; the later check needs a running service that the
    // close action can stop.
    keepAlive.isRunning = true;
    dispatch(closeAppAction(reason));
    setTimeout(() => dispatch(eventFlushCompletedAction({})), flushTime);
    // Stopping one millisecond early and then adding the last one pins the exit to an exact time:
    // for 2000, nothing may have happened at 1999.
    await jest.advanceTimersByTimeAsync(exitTime - 1);
    // The service ends at once if staff want it to.
    expect([appLife.ends, keepAlive.isRunning]).toEqual([[], 'isKilled' in reason]);
    await jest.advanceTimersByTimeAsync(1);
    expect(appLife.ends).toEqual(['exit 100']);
  });

  test.each([
    [uiMountedAction(true), 0],
    [appStateChangedAction('active'), 0],
    // The log files are still being written.
    [appStateChangedAction('active'), 2100],
  ])('is cancelled by %j after %i ms', async (opened, delay) => {
    // A slow flush opens a gap between the end of the two-second wait and the exit. The case of
    // 2100 ms falls into it, since the wait is over at 2000 and writing takes 200 ms more.
    jest.spyOn(fileTransport, 'flush').mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 200)));
    const { dispatch } = start();
    dispatch(closeAppAction({ isKilled: true }));
    await jest.advanceTimersByTimeAsync(delay);
    dispatch(opened);
    // Three more seconds cover the full wait and the flush, so an exit that was merely delayed
    // would still show up.
    await jest.advanceTimersByTimeAsync(3000);
    expect(appLife.ends).toEqual([]);
  });

  test('may only move the app to the background; opened again, it is kept alive and can be closed', async () => {
    const { dispatch, getState } = start();
    // Signing in matters here: the service is expected to run again once the app is reopened.
    dispatch(authenticateAsync.success({ refreshToken: 'refresh', accessToken: 'access' }));
    dispatch(closeAppAction({ isKilled: true }));
    await jest.advanceTimersByTimeAsync(2000);
    // After the two seconds the app still counts as closing and the service has stopped. If the
    // platform only hides the app, this state would persist, so the next 'active' has to undo
    // both.
    expect([getState().system.isClosingApp, keepAlive.isRunning]).toEqual([true, false]);
    dispatch(appStateChangedAction('active'));
    await jest.advanceTimersByTimeAsync(0);
    expect([getState().system.isClosingApp, keepAlive.isRunning]).toEqual([false, true]);
  });
});

describe('restarting', () => {
  test('waits for the foreground, unless told not to', async () => {
    const { dispatch } = start();
    appLife.moveTo('background');
    dispatch(restartAppAction());
    // Even a long wait must not trigger the restart while the app is in the background; it stays
    // pending until the app is active.
    await jest.advanceTimersByTimeAsync(HOUR);
    expect(appLife.ends).toEqual([]);
    dispatch(appStateChangedAction('active'));
    await jest.advanceTimersByTimeAsync(500);
    expect(appLife.ends).toEqual(['restart']);
    // The second entry in `ends` shows that a restart can follow an earlier one in the same store,
    // and that this option needs no further 'active' action.
    dispatch(restartAppAction({ shouldSkipForegroundWait: true }));
    await jest.advanceTimersByTimeAsync(500);
    expect(appLife.ends).toEqual(['restart', 'restart']);
  });

  test('only follows a newer timestamp of the critical settings', () => {
    const { dispatch, actions, appLog } = start();
    const restart = jest.spyOn(appLog, 'restartDueToCriticalSettingsChange');
    // Wraps a timestamp in an otherwise unchanged polling response, so that nothing else in it can
    // cause a restart.
    const answer = (criticalSettingsChangeTimestamp: number | null) =>
      announcePollingResponse(makePollingAnnouncement({ criticalSettingsChangeTimestamp }));
    // Traced in order: null gives nothing to compare, the first 100 becomes the baseline, the
    // second is equal, 200 is newer and restarts, and 90 is older and is ignored.
    for (const stamp of [null, 100, 100, 200, 90]) dispatch(answer(stamp));
    expect(actions.filter(restartAppAction.match)).toHaveLength(1);
    expect(restart).toHaveBeenCalledWith(100, 200);
  });

  test('happens once in half an hour when the timestamp grows with every response', () => {
    const { dispatch, actions } = start();
    // Returns the total number of restarts since the store began, not those of this call, so an
    // unchanged result means that no restart was added.
    const restartsAfter = (stamps: number[]) => {
      for (const criticalSettingsChangeTimestamp of stamps) {
        dispatch(announcePollingResponse(makePollingAnnouncement({ criticalSettingsChangeTimestamp })));
      }
      return actions.filter(restartAppAction.match).length;
    };
    // 100 is the baseline, 101 restarts the app, and 102 is newer still but falls within the half
    // hour.
    expect(restartsAfter([100, 101, 102])).toBe(1);
    // The restart begins with a warm-up, which resets the last timestamp.
    dispatch(warmUpProviderAppAsyncAction.request(NOW));
    // After the reset 103 is a new baseline. 104 is newer, so only the time of the last restart
    // holds it back, which means that the warm-up must leave that time alone.
    expect(restartsAfter([103, 104])).toBe(1);
    // The restart took place at NOW, so one millisecond beyond the half hour is the earliest time
    // tried here at which 105 may restart the app.
    jest.setSystemTime(NOW + HOUR / 2 + 1);
    expect(restartsAfter([105])).toBe(2);
  });

  test('low memory is reported, and restarts the app, at most every half hour', async () => {
    const { dispatch } = start();
    // A `systemTotal` of 0 leaves no share to calculate, so usage then has to be judged by
    // `appUsed` alone.
    const report = (appUsed: number, systemTotal: number) =>
      dispatch(lowMemoryAction({ appUsed, systemTotal, systemFree: 0, systemUsed: 0 }));
    // Neither report is enough: 1500 without a total, and 700 of 1000, a share of 0.7.
    report(1500, 0);
    report(700, 1000);
    await jest.advanceTimersByTimeAsync(1000);
    expect(appLife.ends).toEqual([]);
    // This share is about 0.714, and the next report has 1600 without a total. Together they may
    // cause just one restart, as both fall into the same half hour.
    report(1000, 1400);
    report(1600, 0);
    await jest.advanceTimersByTimeAsync(1000);
    expect(appLife.ends).toEqual(['restart']);
  });

  // A missing threshold and a fraction such as 2.5 both switch the restart off, even with 500
  // blobs. A valid threshold takes effect once the size reaches it: 499 of 500 does nothing, 500
  // does.
  test.each([
    [undefined, 500, 0],
    [2.5, 500, 0],
    [500, 499, 0],
    [500, 500, 1],
  ])('with a threshold of %s and %s blobs: %s restarts', (threshold, size, restarts) => {
    const { dispatch, actions, featureFlags } = start();
    // The flags are copied before `getFlags` is replaced, so every other flag keeps its default
    // value.
    const flags = { ...featureFlags.getFlags(), blob_registry_flush_threshold: threshold };
    jest.spyOn(featureFlags, 'getFlags').mockReturnValue(flags);
    blobRegistry.size = size;
    dispatch(checkBlobRegistrySizeAction());
    expect(actions.filter(restartAppAction.match)).toHaveLength(restarts);
  });
});

describe('updates of the app itself', () => {
  // One order in preparation is enough to count as active and to hold back an update.
  const polled: PollingOrdersMap = {
    7: {
      order_id: 7,
      provider_id: 3,
      provider_state: 'preparing',
      order_state: 'waiting_preparation',
      version: 1,
      courier: null,
      order_preparation_eta_behaviour: { do_hide_order: false },
    },
  };
  const madeHoursAgo = (hours: number) => new Date(NOW - hours * HOUR).toISOString();

  // The columns are whether orders exist, the offered update, whether staff started the check, and
  // whether a restart must follow. With a limit of 12 hours, an update made 1 hour ago waits for
  // the orders, while one made 13 hours ago does not. Without `createdAt` it is treated like an
  // old one.
  test.each([
    ['no order is active', false, { isNew: true, createdAt: madeHoursAgo(1) }, false, true],
    ['orders are active', true, { isNew: true, createdAt: madeHoursAgo(1) }, false, false],
    ['it is too old', true, { isNew: true, createdAt: madeHoursAgo(13) }, false, true],
    ['its age is unknown', true, { isNew: true }, false, true],
    ['staff have requested it', true, { isNew: true, createdAt: madeHoursAgo(1) }, true, true],
    ['it is already running', false, { isNew: false }, true, false],
  ])('when %s', async (_, hasOrders, offered, isManualCheck, isInstalled) => {
    // The offer must be in place before the check is dispatched.
    updates.offered = offered;
    const { dispatch, actions } = start();
    if (hasOrders) dispatch(updatePollingMap(polled));
    dispatch(checkAndInstallOtaUpdates({ ageForceUpdateInMs: 12 * HOUR, isManualCheck }));
    // Advancing by 0 ms lets the promises of the check and the download settle without moving the
    // clock, so the age of the update stays as given.
    await jest.advanceTimersByTimeAsync(0);
    // A manual check also skips the wait for the foreground, so the payload is compared as well as
    // the number of restarts.
    const restart = restartAppAction({ shouldSkipForegroundWait: isManualCheck });
    expect(actions.filter(restartAppAction.match)).toEqual(isInstalled ? [restart] : []);
  });

  test('an order that arrives during the download postpones it', async () => {
    updates.offered = { isNew: true, createdAt: madeHoursAgo(1) };
    const { dispatch, actions } = start();
    dispatch(checkAndInstallOtaUpdates({ ageForceUpdateInMs: 12 * HOUR, isManualCheck: false }));
    // Dispatched while the check is still waiting for its promises: no order existed when it
    // began. The orders therefore have to be read again after the download, not only before it.
    dispatch(updatePollingMap(polled));
    await jest.advanceTimersByTimeAsync(0);
    expect(actions.filter(restartAppAction.match)).toEqual([]);
  });

  test('the flags set the interval of the checks without restarting it', () => {
    const { dispatch, taskService, featureFlags } = start();
    dispatch(fetchFeatureFlagsAuthAsyncAction.success());
    expect(taskService.getTask('checkOtaUpdates')).toMatchObject({ period: HOUR, lastRunTimestamp: NOW });
    // One second passes so that a reset of `lastRunTimestamp` would be visible as NOW + 1000.
    // Keeping NOW means that repeated flag fetches can't push the next check further and further
    // back.
    jest.setSystemTime(NOW + 1000);
    const flags = { ...featureFlags.getFlags(), ota_updates_check_interval_ms: 600_000 };
    jest.spyOn(featureFlags, 'getFlags').mockReturnValue(flags);
    dispatch(fetchFeatureFlagsAuthAsyncAction.success());
    expect(taskService.getTask('checkOtaUpdates')).toMatchObject({ period: 600_000, lastRunTimestamp: NOW });
  });
});
