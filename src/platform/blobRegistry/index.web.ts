import type { BlobRegistry } from './contract';

// A browser frees such data by itself.
export const blobRegistry: BlobRegistry = { getSize: () => 0, canRelease: false, releaseAll() {} };
