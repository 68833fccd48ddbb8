import type { PushWork, SilentPushes } from './contract';

/** Leaves time for the first screen to load. */
const START_DELAY_MS = 4000;

/** Tries again when the code can't be loaded. */
const startPolling = (loadWork: () => Promise<PushWork>) => {
  const poll = () => import('./pollServer').then(({ pollServer }) => pollServer(loadWork));
  setTimeout(() => poll().catch(() => startPolling(loadWork)), START_DELAY_MS);
};

// Pages receive no pushes, so this one polls the server that it came from.
export const silentPushes: SilentPushes = {
  async register(_, loadWork) {
    startPolling(loadWork);
  },
};
