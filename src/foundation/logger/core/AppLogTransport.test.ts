/*
 * Tests the upload of log entries with a fake client and fake timers. `setUp` shares one mutable
 * `session` between the client and the config, so a test can go offline or sign in halfway and see
 * in `sent` which client method got which entry.
 */
import { type AppLogEntry, AppLogTransport } from './AppLogTransport';

const entry = (message: string) => ({ level: 'info', message, tag: 'appLog' }) as const;

const setUp = () => {
  const sent: [string, AppLogEntry][] = [];
  const session = { isUserLoggedIn: false, isOnline: true };
  const send = (client: string) => async (upload: AppLogEntry) => {
    if (!session.isOnline) throw new Error('Offline');
    sent.push([client, upload]);
  };
  const transport = new AppLogTransport(undefined, { include: ['appLog'] });
  const connect = () =>
    transport.init(
      { isEnabled: () => true, isUserLoggedIn: () => session.isUserLoggedIn, getMetadata: () => ({ ...session }) },
      { logWithAuth: send('signed in'), logNoAuth: send('signed out') },
    );
  return { transport, connect, session, sent };
};

beforeEach(() => jest.useFakeTimers({ now: 5000 }));
afterEach(() => jest.useRealTimers());

test('ignores entries before it is set up, then sends each with the metadata at the time of its upload', async () => {
  const { transport, connect, session, sent } = setUp();
  transport.handle(entry('early'));
  connect();
  transport.handle(entry('first'));
  // Advancing by 0 ms lets the pending promises settle, so the first upload is done before the
  // session changes.
  await jest.advanceTimersByTimeAsync(0);
  session.isUserLoggedIn = true;
  transport.handle(entry('second'));
  await jest.advanceTimersByTimeAsync(0);
  const common = { level: 'info', tag: 'appLog', timestamp_ms: 5000 };
  expect(sent).toEqual([
    ['signed out', { ...common, message: 'first', metadata: { isUserLoggedIn: false, isOnline: true } }],
    ['signed in', { ...common, message: 'second', metadata: { isUserLoggedIn: true, isOnline: true } }],
  ]);
});

test('entries logged while offline are sent later, in order and with their original time', async () => {
  const { transport, connect, session, sent } = setUp();
  connect();
  session.isOnline = false;
  for (const message of ['first', 'second']) transport.handle(entry(message));
  // The attempts at 0 and 5 s fail. The next one is due 10 s later, at 15 s, when the session is
  // online again.
  await jest.advanceTimersByTimeAsync(12_000);
  session.isOnline = true;
  await jest.advanceTimersByTimeAsync(60_000);
  expect(sent.map(([, { message, timestamp_ms }]) => [message, timestamp_ms])).toEqual([
    ['first', 5000],
    ['second', 5000],
  ]);
});

test('an entry that always fails does not block the others, and the queue has a maximum length', async () => {
  const { transport, connect, session, sent } = setUp();
  connect();
  session.isOnline = false;
  // Entry 0 leaves the queue at once for its first attempt. The other 600 overflow the limit of
  // 500, so 1 to 100 are dropped and 101 to 600 remain.
  for (let index = 0; index <= 600; index += 1) transport.handle(entry(String(index)));
  // These are the five pauses after the failures of entry 0, 155 s in all, after which it is given
  // up.
  await jest.advanceTimersByTimeAsync(5000 * (1 + 2 + 4 + 8 + 16));
  session.isOnline = true;
  await jest.advanceTimersByTimeAsync(600_000);
  expect(sent).toHaveLength(500);
  expect(sent.at(-1)?.[1].message).toBe('600');
});
