import { logger } from '@/foundation/logger';
import { keepAlive } from '@/platform/keepAlive';

let isStarted = false;
let lastStep = Promise.resolve();

/** Steps run in turn, so that a start right after a stop is not taken for a second one. */
const inTurn = (step: () => Promise<void>) => {
  lastStep = lastStep.then(step).catch((error) => logger.error('The service that keeps the app alive failed', error));
  return lastStep;
};

/** Keeps the app running, and with it the watch for orders, while staff are signed in. Neither call ever fails. */
export const keepAppAliveService = {
  start: () =>
    inTurn(async () => {
      if (isStarted) return;
      isStarted = await keepAlive.start();
    }),
  stop: () =>
    inTurn(async () => {
      await keepAlive.stop();
      isStarted = false;
    }),
};
