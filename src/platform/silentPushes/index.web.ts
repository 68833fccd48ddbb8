import type { PushWork, SilentPushes } from './contract';

/** Long enough for the first screen. */
const PAUSE = 4000;

/** What doesn't load is tried again. */
const startAsking = (loadWork: () => Promise<PushWork>) => {
  const ask = () => import('./askServer').then(({ askServer }) => askServer(loadWork));
  setTimeout(() => ask().catch(() => startAsking(loadWork)), PAUSE);
};

// No push reaches a page: it asks the server that it came from.
export const silentPushes: SilentPushes = {
  async register(_, loadWork) {
    startAsking(loadWork);
  },
};
