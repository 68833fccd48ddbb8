export interface Randomness {
  /** Returns cryptographically secure bytes, which can be used as keys. */
  getRandomBytes(count: number): Uint8Array;
}
