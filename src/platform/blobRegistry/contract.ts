/** Blobs: data of files and network responses that React Native keeps outside the memory of the scripts. */
export interface BlobRegistry {
  getSize(): number;
  /** False where the app can't free the blobs. */
  canRelease: boolean;
  releaseAll(): void;
}
