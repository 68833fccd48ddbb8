import { fileTransport } from '@/foundation/logger';
import { getStorageItem, setStorageItem } from '@/foundation/storage';
import { appLife } from '@/platform/appLife/index.fake';
import { registerAppCleanupCallback } from './appCleanup';
import { handleJSError, handleNativeError } from './crashHandlers';
import { ExitAppUtil } from './ExitAppUtil';

const NOW = 1_700_000_000_000;
const STAMP = 'lastRestartBecauseOfErrorTimestamp';

beforeEach(() => {
  jest.spyOn(Date, 'now').mockReturnValue(NOW);
  appLife.reset();
});
afterEach(() => jest.restoreAllMocks());

test('log files are written and resources released before the process ends', async () => {
  const steps: string[] = [];
  registerAppCleanupCallback(() => {
    throw new Error('player gone');
  });
  registerAppCleanupCallback(() => steps.push('cleanup'));
  jest.spyOn(fileTransport, 'flush').mockImplementation(async () => {
    await new Promise(setImmediate);
    steps.push(`written, ${appLife.ends.length} ends`);
    throw new Error('disk full');
  });
  await ExitAppUtil.restartApp();
  expect([...steps, ...appLife.ends]).toEqual(['written, 0 ends', 'cleanup', 'restart']);
});

test.each([
  ['no earlier restart', '', ['restart']],
  ['an unreadable stamp', 'yesterday', ['restart']],
  ['a restart exactly half an hour ago', String(NOW - 1_800_000), []],
  ['a restart longer ago', String(NOW - 1_800_001), ['restart']],
  ['a restart with a timestamp in the future', String(NOW + 31_536_000_000), ['restart']],
])('a fatal error after %s', async (_, stamp, ends) => {
  await setStorageItem(STAMP, stamp);
  await handleJSError(new Error('boom'), true);
  expect(appLife.ends).toEqual(ends);
  expect(await getStorageItem(STAMP)).toBe(ends.length ? String(NOW) : stamp);
});

test('an error that is not fatal does not restart the app, a native crash always does', async () => {
  await setStorageItem(STAMP, String(NOW - 1000));
  await handleJSError('boom', false);
  expect(appLife.ends).toEqual([]);
  await handleNativeError('SIGSEGV');
  expect(appLife.ends).toEqual(['restart']);
  expect(ExitAppUtil.isRestarting()).toBe(true);
});
