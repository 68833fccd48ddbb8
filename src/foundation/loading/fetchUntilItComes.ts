import { logger } from '@/foundation/logger';
import { pause } from '@/foundation/pause';

const PAUSE_BEFORE_NEXT_ATTEMPT = 5000;

/** For a part of the program that a browser fetches only when it is wanted. */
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
