/*
 * Sends pushes through the fake platform and checks what reaches the fake Sentry client, from the
 * filter on the push to the content of the attachments. Each test starts with fresh files and a
 * newly started Sentry, but the store given to `initBackgroundTaskStore` lives in a module
 * variable and stays for later tests. The order of the tests therefore matters.
 */
import { EMPTY } from 'rxjs';
import { fileTransport, logger } from '@/foundation/logger';
import { crashReporters } from '@/platform/crashReporters/index.fake';
import { dataPoints } from '@/platform/dataPoints/index.fake';
import { files } from '@/platform/files/index.fake';
import { silentPushes } from '@/platform/silentPushes/index.fake';
import { generateAccountAsyncAction, validatePinAsyncAction } from '@/rdx/accountRecovery/slice';
import { authenticateAsync } from '@/rdx/session/actions';
import { startStore } from '@/rdx/testing/startStore';
import { createErrorManager } from '../errorManager/createErrorManager';
import { initBackgroundTaskStore } from './backgroundTaskStore';
import { dataPointCollector } from './dataPointCollector';
import './initBackgroundTasks';

/**
 * The user is a number here, and the reports show it as text.
 */
const push = { type: 'collect_mobile_logs', user_id: 42 };

/**
 * The reset comes first, so the calls and the client of an earlier test don't mix with those of
 * the new one.
 */
const startSentry = () => {
  crashReporters.reset();
  const release = { release: '1.0.0', environment: 'test', dist: '1' };
  createErrorManager({ bugsnag: {}, sentry: { dsn: 'https://sentry.example/1', ...release } });
};

interface Sent {
  reportedBy: string;
  /** By the kind of file. */
  files: Record<string, string>;
}

/**
 * Reduces each `sendFeedback` call to who reported it and the decoded files; other Sentry calls
 * are skipped.
 */
const readReports = (): Sent[] =>
  crashReporters.sentryCalls.flatMap(([name, ...details]) => {
    if (name !== 'sendFeedback') return [];
    const [feedback, attachments] = details as Parameters<
      Awaited<NonNullable<typeof crashReporters.sentry>>['sendFeedback']
    >;
    // Cuts an optional digit, the ten random-looking letters and the extension from the name:
    // "log-1-abcdefghij.txt" becomes "log". Files whose names become equal share a key, and the
    // last one wins.
    const texts = attachments.map(({ filename, data }) => [
      filename.replace(/(-\d)?-[a-z]{10}\..*/, ''),
      new TextDecoder().decode(data),
    ]);
    return [{ reportedBy: feedback.name, files: Object.fromEntries(texts) }];
  });

/**
 * The spy still calls the real logger; it only records the calls.
 */
const errors = jest.spyOn(logger, 'error');

// The recorded errors are cleared last, so anything logged while Sentry starts doesn't count for
// the test.
beforeEach(() => {
  files.reset();
  startSentry();
  dataPoints.data = undefined;
  errors.mockClear();
});

test.each([
  ['without data', undefined],
  ['of another type', { ...push, type: 'new_order' }],
  ['without a user', { data: { type: push.type } }],
])('a push %s does nothing', async (_, event) => {
  await silentPushes.arrive(event);
  expect([readReports(), errors.mock.calls]).toEqual([[], []]);
});

// Has to run before the first call of `initBackgroundTaskStore`, because nothing in these tests
// removes the store again.
test('before there is a store, only the log files and the version are sent', async () => {
  await fileTransport.configure();
  logger.info('Sent', { password: 'hot-soup-77' });
  await silentPushes.arrive({ data: push });
  const [report] = readReports();
  expect(report?.reportedBy).toBe('Merchant App logs for user: 42');
  // The list must match exactly, so an additional "redux-store" file would fail the test.
  expect(Object.keys(report?.files ?? {})).toEqual(['log', 'device-info']);
  expect(report?.files.log).toContain('Sent {"password":"<retracted>"}');
  // With no data points set, only the three facts about the app may remain.
  expect(JSON.parse(report?.files['device-info'] ?? '')).toEqual({
    appVersion: '1.0.0',
    buildVersion: '100',
    bundleIdentifier: 'food.tarv.partner',
  });
});

test('the state is sent without its secrets, and the store stays unchanged', async () => {
  const store = startStore(() => EMPTY);
  initBackgroundTaskStore(store);
  // All five secrets end in "-77", so one search finds any that leak.
  store.dispatch(authenticateAsync.success({ refreshToken: 'ref-77', accessToken: 'acc-77' }));
  store.dispatch(validatePinAsyncAction.request({ pin: 'pin-77' }));
  store.dispatch(generateAccountAsyncAction.success({ username: 'name-77', password: 'pass-77' }));
  const before = JSON.stringify(store.getState());
  await silentPushes.arrive(push);
  const text = readReports()[0]?.files['redux-store'] ?? '';
  expect(text).not.toContain('-77');
  expect(JSON.parse(text)).toMatchObject({
    session: { credentials: '<retracted>' },
    accountRecovery: { currentPin: '<retracted>', generateAccountState: { data: '<retracted>' } },
  });
  expect(JSON.stringify(store.getState())).toBe(before);
  // Proves that the search above means something: each of the five secrets really was in the
  // state.
  expect(before.match(/-77/g)).toHaveLength(5);
});

test('simultaneous pushes are handled one after another, each for its own user', async () => {
  // All four pushes arrive without waiting for each other. While the collection for user 1 runs,
  // the one for user 2 is still queued, so the repeated pushes share it and two reports result.
  await Promise.all([1, 2, 2, 2].map((user_id) => silentPushes.arrive({ data: { ...push, user_id } })));
  expect(readReports().map(({ reportedBy }) => reportedBy)).toEqual([
    'Merchant App logs for user: 1',
    'Merchant App logs for user: 2',
  ]);
});

test.each([
  [
    'Sentry does not take the report',
    () => {
      crashReporters.deliver = () => Promise.reject(new Error('Status 413'));
    },
    'Status 413',
  ],
  ['Sentry does not run', () => crashReporters.reset(), 'Sentry was not started'],
])('when %s, the error is logged and the next push is handled', async (_, fail, reason) => {
  // Runs after `beforeEach` has started Sentry, so it breaks a working setup.
  fail();
  await silentPushes.arrive({ data: push });
  // Exactly one error is logged, and the push before it resolves: a failed collection doesn't
  // reject, or later ones in the chain would never run.
  expect(errors.mock.calls).toEqual([
    ['Error sending remote logs to Sentry', new Error(`[SentryBackend] Failed to send report: ${reason}`)],
  ]);
  // Resets the fake and starts a client again, which the second case no longer has.
  startSentry();
  await silentPushes.arrive({ data: push });
  expect(readReports()).toHaveLength(1);
});

test('data points get their names, and only texts that look the same as numbers are converted', async () => {
  // 15 has no name and must be missing from the result; the other entries each cover one kind of
  // value.
  dataPoints.data = { 40: '2048', 84: '01', 32: '89490200001234567890', 80: true, 73: null, 2: '', 63: 'NaN', 15: 1 };
  expect(await dataPointCollector.getDeviceInfo()).toEqual({
    device_memory: 2048,
    mobile_network_code: '01',
    carrier_simSerialNumber: '89490200001234567890',
    developer_options_on: 1,
    battery: 0,
    build_model: '',
    net_subtype: 'NaN',
  });
});
