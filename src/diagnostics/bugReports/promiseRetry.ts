import { pause } from '@/foundation/pause';
import { AbortError } from './errors';

const FIRST_PAUSE = 1000;

/** Sends a request until it succeeds, after longer and longer pauses. An `AbortError` ends it at once. */
export const promiseRetry = async <Result>(
  send: () => Promise<Result>,
  { retries }: { retries: number },
): Promise<Result> => {
  for (let attempt = 0; ; attempt += 1) {
    try {
      return await send();
    } catch (error) {
      if (error instanceof AbortError || attempt >= retries) throw error;
      await pause(FIRST_PAUSE * 2 ** attempt);
    }
  }
};
