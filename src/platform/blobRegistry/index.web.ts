import type { BlobRegistry } from './contract';

// Browsers free blobs by themselves.
export const blobRegistry: BlobRegistry = { getSize: () => 0, canRelease: false, releaseAll() {} };
