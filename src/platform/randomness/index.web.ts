import type { Randomness } from './contract';

export const randomness: Randomness = {
  getRandomBytes: (count) => crypto.getRandomValues(new Uint8Array(count)),
};
