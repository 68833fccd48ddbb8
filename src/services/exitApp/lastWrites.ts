import { withTimeLimit } from '@/foundation/withTimeLimit';

const TIME_LIMIT = 1000;

type Write = () => Promise<unknown>;
const writes = new Set<Write>();

/** Registers what has to be on disk before the process ends, such as the persisted state. */
export const registerLastWrite = (write: Write) => {
  writes.add(write);
};

const attempt = async (write: Write) => write();

/** Never fails, and never holds the end of the process up for long: a disk that hangs must not keep the app alive. */
export const finishLastWrites = async () => {
  const work = Promise.allSettled([...writes].map(attempt));
  await withTimeLimit(work, TIME_LIMIT, () => new Error('The last writes take too long')).catch(() => {});
};
