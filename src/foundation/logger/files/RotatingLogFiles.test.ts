/*
 * Tests the log files on a fake file system: rotation by size, continuing after a restart, and the
 * buffer that collects lines until a timer or `flush` writes them.
 */
import { files } from '@/platform/files/index.fake';
import { RotatingLogFiles } from './RotatingLogFiles';

const logsDirectory = 'file:///documents/logs';
const makeLogFiles = () => new RotatingLogFiles({ maximumFileSize: 10, maximumNumberOfFiles: 3, logsDirectory });
/**
 * Keys each text by the two characters before the last four of its path, which hold the file's
 * number.
 */
const contents = () => Object.fromEntries([...files.contents].map(([path, text]) => [path.slice(-6, -4), text]));

beforeEach(() => files.reset());

test('starts a new file when one is full, and deletes the oldest', async () => {
  const logFiles = makeLogFiles();
  // With line ends, '1234' takes 5 bytes and '567é' 6, together 11, so the second opens file 02.
  // 'a' still fits there. The 13 bytes of 'far too long' get file 03 to themselves.
  for (const line of ['1234', '567é', 'a', 'far too long', 'b', '123456789', 'c']) logFiles.add(line);
  await logFiles.flush();
  // Ten bytes each, with the line ends; "é" has two.
  expect(contents()).toEqual({ '04': 'b\n', '05': '123456789\n', '06': 'c\n' });
  expect((await logFiles.list()).map(({ size }) => size)).toEqual([2, 10, 2]);
});

test('after a restart the newest file is continued', async () => {
  // 'first' and 'abc' fill exactly 10 bytes with their line ends, so 'more' needs file 02.
  for (const line of ['first', 'abc', 'more']) {
    const logFiles = makeLogFiles();
    logFiles.add(line);
    await logFiles.flush();
  }
  expect(contents()).toEqual({ '01': 'first\nabc\n', '02': 'more\n' });
});

test('buffers lines, and keeps them in order when writing fails', async () => {
  jest.useFakeTimers();
  const write = jest.fn(async () => {});
  files.beforeWriting = write;
  const logFiles = makeLogFiles();
  logFiles.add('a');
  logFiles.add('b');
  expect(files.contents.size).toBe(0);
  write.mockRejectedValueOnce(new Error('No room'));
  await jest.advanceTimersByTimeAsync(1000);
  expect(contents()).toEqual({});
  logFiles.add('c');
  await jest.advanceTimersByTimeAsync(1000);
  expect(contents()).toEqual({ '01': 'a\nb\nc\n' });
  // One call failed, and the other wrote all three lines together.
  expect(write).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});

test('the buffer has a maximum size: the oldest lines are dropped', async () => {
  files.beforeWriting = () => Promise.reject(new Error('No room'));
  const logFiles = new RotatingLogFiles({ maximumFileSize: 1e7, maximumNumberOfFiles: 1, logsDirectory });
  // Each line has 1000 characters with its line end, so a buffer of 500,000 keeps the last 500.
  for (let line = 0; line < 1000; line += 1) logFiles.add(String(line).padStart(999, '.'));
  await logFiles.flush();
  files.beforeWriting = async () => {};
  await logFiles.flush();
  const text = contents()['01'] ?? '';
  expect(text.length).toBe(500_000);
  expect(text).toMatch(/\.999\n$/);
});
