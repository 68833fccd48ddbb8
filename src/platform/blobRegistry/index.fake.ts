import type { BlobRegistry } from './contract';

export const blobRegistry: BlobRegistry & { size: number } = {
  size: 0,
  getSize: () => blobRegistry.size,
  canRelease: true,
  releaseAll() {
    blobRegistry.size = 0;
  },
};
