import { logger } from '@/foundation/logger';
import { pause } from '@/foundation/pause';

const PAUSE_BEFORE_NEXT_ATTEMPT = 5000;

/** Loads a chunk of the app that the browser fetches on demand, and retries until that succeeds. */
export const fetchUntilItComes = async <Part>(fetchPart: () => Promise<Part>, onFailure?: () => void) => {
  for (let hasFailed = false; ; hasFailed = true) {
    try {
      return await fetchPart();
    } catch (error) {
      if (!hasFailed) logger.error('A part of the app could not be loaded', error);
      onFailure?.();
      await pause(PAUSE_BEFORE_NEXT_ATTEMPT);
    }
  }
};
