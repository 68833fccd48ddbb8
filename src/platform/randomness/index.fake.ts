import type { Randomness } from './contract';

export const randomness: Randomness = {
  getRandomBytes: (count) => globalThis.crypto.getRandomValues(new Uint8Array(count)),
};
