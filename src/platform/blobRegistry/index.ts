import { requireOptionalNativeModule } from 'expo';
import type { BlobRegistry } from './contract';

/** React Native counts its blobs for itself only, so the app's own module does it; absent from builds without it. */
const module = requireOptionalNativeModule<Omit<BlobRegistry, 'canRelease'>>('BlobRegistry');

export const blobRegistry: BlobRegistry = {
  getSize: () => module?.getSize() ?? 0,
  canRelease: module !== null,
  releaseAll: () => module?.releaseAll(),
};
