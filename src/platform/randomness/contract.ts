export interface Randomness {
  /** Bytes that nobody can foresee, fit for keys. */
  getRandomBytes(count: number): Uint8Array;
}
