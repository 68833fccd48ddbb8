import { withTimeLimit } from '@/foundation/withTimeLimit';

const LONGEST_JOB_MS = 60_000;
const MOST_JOBS = 100;

type Job<Result> = (signal: AbortSignal) => Promise<Result>;

const runInTime = <Result>(job: Job<Result>) => {
  const end = new AbortController();
  return withTimeLimit(job(end.signal), LONGEST_JOB_MS, () => {
    end.abort();
    return new Error('The printer did not answer in time.');
  });
};

/**
 * Printers take one job at a time. The others wait here, each for its turn and its own result. A job that does not end
 * fails after its time and is told so, and the next one begins.
 */
export class JobQueue {
  private last: Promise<unknown> = Promise.resolve();
  private size = 0;

  async run<Result>(job: Job<Result>): Promise<Result> {
    if (this.size >= MOST_JOBS) throw new Error('Too many receipts are waiting for the printer.');
    this.size += 1;
    const result = this.last
      .then(() => runInTime(job))
      .finally(() => {
        this.size -= 1;
      });
    this.last = result.catch(() => {});
    return result;
  }

  /** Ends with the last of the jobs that wait now. Jobs that come later begin without asking. */
  async waitForAll() {
    await this.last;
  }
}
