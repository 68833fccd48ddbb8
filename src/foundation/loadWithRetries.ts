import { logger } from '@/foundation/logger';
import { pause } from '@/foundation/pause';

const PAUSE_BEFORE_NEXT_ATTEMPT = 5000;

/** Imports a module whose chunk the browser fetches on demand, and retries until that succeeds. */
export const loadWithRetries = async <Module>(importModule: () => Promise<Module>, onFailure?: () => void) => {
  for (let hasFailed = false; ; hasFailed = true) {
    try {
      return await importModule();
    } catch (error) {
      if (!hasFailed) logger.error('A chunk of the app could not be loaded', error);
      onFailure?.();
      await pause(PAUSE_BEFORE_NEXT_ATTEMPT);
    }
  }
};
