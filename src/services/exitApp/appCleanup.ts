import { logger } from '@/foundation/logger';

/** What must not outlive the process is let go here, in the order of registration, before an exit or a restart. */
const callbacks: (() => void)[] = [];

/** The callback may run more than once in a run. */
export const registerAppCleanupCallback = (callback: () => void) => {
  callbacks.push(callback);
};

/** Never fails: whatever cannot be let go must not keep the app from restarting. */
export const runAppCleanup = () => {
  for (const callback of callbacks) {
    try {
      callback();
    } catch (error) {
      logger.error('A resource could not be let go', error);
    }
  }
};
