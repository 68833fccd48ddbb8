import { files } from '@/platform/files/index.fake';
import { appLogTransport, bugsnagTransport, fileTransport, type LogLevel, logger, sentryTransport } from './index';

const reached = new Set<string>();
const note = (destination: string) => () => void reached.add(destination);

const readLogFiles = async () => {
  const paths = await fileTransport.getLogFilePaths();
  return (await Promise.all(paths.map(files.read))).join('');
};

beforeEach(() => {
  files.reset();
  reached.clear();
});

test('entries before any transport is set up are dropped, but for the last errors, which the file gets later', async () => {
  logger.info('Starting');
  for (let number = 1; number <= 21; number += 1) logger.error(`Fault ${number}.`);
  expect(await fileTransport.getLogFilePaths()).toEqual([]);
  await fileTransport.configure();
  const lines = (await readLogFiles()).trim().split('\n');
  expect([lines.length, lines[0], lines.at(-1)]).toEqual([
    20,
    expect.stringMatching(/ \[E\] Fault 2\.$/),
    expect.stringMatching(/ \[E\] Fault 21\.$/),
  ]);
});

describe('with all transports set up', () => {
  beforeAll(async () => {
    await fileTransport.configure();
    const upload = async () => note('app log')();
    appLogTransport.init(
      { isEnabled: () => true, isUserLoggedIn: () => true, getMetadata: () => ({}) },
      { logWithAuth: upload, logNoAuth: async () => note('app log without sign-in')() },
    );
    bugsnagTransport.init({ leaveBreadcrumb: note('Bugsnag trail'), notify: note('Bugsnag report') });
    sentryTransport.init({
      isEnabled: () => true,
      addBreadcrumb: note('Sentry trail'),
      captureException: note('Sentry report'),
      captureMessage: note('Sentry report'),
    });
  });

  test.each<[LogLevel, string | undefined, string[]]>([
    ['info', undefined, ['file', 'Bugsnag trail', 'Sentry trail']],
    ['info', 'appLog', ['file', 'app log', 'Bugsnag trail', 'Sentry trail']],
    ['error', 'appLog', ['file', 'app log', 'Bugsnag report', 'Sentry report']],
    ['info', 'xhrReq', ['file']],
    ['warn', 'xhrRes', ['file']],
    ['error', 'xhrRes', ['file', 'Bugsnag report']],
    ['error', 'debug', []],
    ['debug', undefined, []],
  ])('%s entries tagged %s reach %j', async (level, tag, expected) => {
    logger[level]('Something happened', { id: 1 }, tag);
    if ((await readLogFiles()).includes('Something happened')) reached.add('file');
    expect([...reached].sort()).toEqual([...expected].sort());
  });

  test('a line of the file has time, level, message, tag and data', async () => {
    jest.useFakeTimers({ now: Date.UTC(2024, 1, 29, 8, 5, 3, 7), doNotFake: ['queueMicrotask'] });
    logger.warn('Two\nlines', { error: new TypeError('No such order'), pin: 12 }, 'appEvent');
    jest.useRealTimers();
    expect(await readLogFiles()).toMatch(
      /^2024-02-29T08:05:03\.007Z \[W\] Two\\nlines #appEvent {"error":{"name":"TypeError","message":"No such order","stack":".*"},"pin":"<retracted>"}\n$/,
    );
  });

  test('a failing transport does not affect the others', () => {
    appLogTransport.init(
      {
        isEnabled: () => {
          throw new Error('broken');
        },
        isUserLoggedIn: () => true,
        getMetadata: () => ({}),
      },
      { logWithAuth: async () => {}, logNoAuth: async () => {} },
    );
    logger.error('Something happened', undefined, 'appLog');
    expect(reached).toContain('Sentry report');
  });

  test('the file can be switched off and on', async () => {
    fileTransport.disable();
    logger.info('Unwritten');
    await fileTransport.configure();
    logger.info('Written');
    expect(await readLogFiles()).toMatch(/Z \[I\] Written\n$/);
  });
});
