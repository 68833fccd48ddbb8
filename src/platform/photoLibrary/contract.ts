export interface PhotoLibrary {
  /** Lets the user choose a photo. Resolves to its address, or to undefined when cancelled. Quality: from 0 to 1. */
  pick(quality: number): Promise<string | undefined>;
}
