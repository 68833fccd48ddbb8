/*
 * Checks how clock differences and blob counts are sorted into classes, and when a metrics record
 * goes out. The class tests call plain functions with values at the edges of the classes. The last
 * test runs the epic in a store on fake timers and watches the log service for records.
 */
import { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { memory } from '@/platform/memory';
import { sendDeviceMetricsToLogsEpic } from '@/rdx/system/effects/memoryEpics';
import { collectDeviceMetricsAction } from '@/rdx/system/slice';
import { startStore } from '@/rdx/testing/startStore';
import { PermissionsService } from '@/services/permissions/PermissionsService';
import { NOTIFICATIONS_PERMISSION } from '@/services/permissions/types';
import { getBlobRegistrySizeType, getDeviceTimeError } from './collectDeviceMetrics';

// The sign tells who is behind and the size picks the class: -59 is a device less than a minute
// behind the server, 60 already opens the next class, and 1799 is one second short of thirty
// minutes.
test.each([
  [-59, true, '0m', 'XS'],
  [60, false, '1m-5m', 'S'],
  [1799, false, '15m-30m', 'L'],
  [86_400, false, '1d+', '4XL'],
])('a clock that is %s s off', (localMinusServerSeconds, isBehindServerTime, errorRange, errorType) => {
  const expected = { localMinusServerSeconds, isBehindServerTime, errorRange, errorType };
  expect(getDeviceTimeError(localMinusServerSeconds)).toEqual(expected);
});

test('a clock that is right, or was never compared, has no error', () => {
  expect([0, null].map(getDeviceTimeError)).toEqual([undefined, undefined]);
});

test('the number of blobs is reported as a class', () => {
  // A limit belongs to the class above it: 49 is S, 50 is M.
  expect([49, 50, 199, 200, 999, 1000].map(getBlobRegistrySizeType).join()).toBe('S,M,M,L,L,XL');
});

test('a record is sent ten seconds after the last request for one, but not when the device reports no memory usage', async () => {
  jest.useFakeTimers();
  const appLog = new AppLogService();
  const deviceMetrics = jest.spyOn(appLog, 'deviceMetrics');
  const notifications = { id: NOTIFICATIONS_PERMISSION, intlId: $tk.screens.AppPermissions.notifications };
  const permissionsService = new PermissionsService(
    { requiredPermissions: [], notificationPermission: notifications },
    { checkPermission: async () => 'granted', requestPermission: async () => 'granted' },
  );
  const { dispatch } = startStore(sendDeviceMetricsToLogsEpic, { appLog, permissionsService });

  dispatch(collectDeviceMetricsAction());
  await jest.advanceTimersByTimeAsync(5000);
  // Restarts the wait: the record is now due at 15,000 ms, so nothing may be sent at 14,999.
  dispatch(collectDeviceMetricsAction());
  await jest.advanceTimersByTimeAsync(9999);
  expect(deviceMetrics).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  const facts = {
    memoryUsed: 200,
    orientation: 'landscape',
    codePushVersion: '--',
    [NOTIFICATIONS_PERMISSION]: 'granted',
  };
  expect(deviceMetrics.mock.calls).toEqual([[expect.objectContaining(facts)]]);

  // Only the first of the next two rounds fails, so the count stays at 1 and then reaches 2. The
  // epic must survive the error to send again.
  jest.spyOn(memory, 'getMemoryUsage').mockRejectedValueOnce(new Error('unknown'));
  for (const records of [1, 2]) {
    dispatch(collectDeviceMetricsAction());
    await jest.advanceTimersByTimeAsync(10_000);
    expect(deviceMetrics).toHaveBeenCalledTimes(records);
  }
  jest.useRealTimers();
});
