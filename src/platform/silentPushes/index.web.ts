import type { SilentPushes } from './contract';

/** Long enough for the first screen. */
const HEAD_START = 4000;

// No push reaches a page: it asks the server that it came from.
export const silentPushes: SilentPushes = {
  async register(_, loadWork) {
    setTimeout(() => import('./askServer').then(({ askServer }) => askServer(loadWork)), HEAD_START);
  },
};
