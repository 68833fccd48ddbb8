export interface PhotoLibrary {
  /** Lets somebody choose a photo and gives its address; nothing when they think better of it. Quality goes from 0 to 1. */
  pick(quality: number): Promise<string | undefined>;
}
