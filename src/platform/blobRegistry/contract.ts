/** The data that the runtime holds outside its own memory, for files and network answers. */
export interface BlobRegistry {
  getSize(): number;
  /** False where the runtime gives no way to let go of it. */
  canRelease: boolean;
  releaseAll(): void;
}
