import { logger } from '@/foundation/logger';

/** These release resources before an exit or a restart, in the order of registration. */
const callbacks: (() => void)[] = [];

/** The callback may be called more than once. */
export const registerAppCleanupCallback = (callback: () => void) => {
  callbacks.push(callback);
};

/** Never throws: a callback that fails must not prevent the restart. */
export const runAppCleanup = () => {
  for (const callback of callbacks) {
    try {
      callback();
    } catch (error) {
      logger.error('A resource could not be let go', error);
    }
  }
};
