import { logger } from '@/foundation/logger';
import { keepAlive } from '@/platform/keepAlive';

let isStarted = false;
let lastStep = Promise.resolve();

/** Calls run one after another. Otherwise a start right after a stop would be ignored, as if the service was still running. */
const enqueue = (step: () => Promise<void>) => {
  lastStep = lastStep.then(step).catch((error) => logger.error('The service that keeps the app alive failed', error));
  return lastStep;
};

/** Keeps the app and its polling for orders running in the background while staff are signed in. The calls never reject. */
export const keepAppAliveService = {
  start: () =>
    enqueue(async () => {
      if (isStarted) return;
      isStarted = await keepAlive.start();
    }),
  stop: () =>
    enqueue(async () => {
      await keepAlive.stop();
      isStarted = false;
    }),
};
