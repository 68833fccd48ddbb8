import { requireOptionalNativeModule } from 'expo';
import type { BlobRegistry } from './contract';

/** The app's own Android module, since React Native doesn't expose its blobs. Null in builds without it. */
const module = requireOptionalNativeModule<Omit<BlobRegistry, 'canRelease'>>('BlobRegistry');

export const blobRegistry: BlobRegistry = {
  getSize: () => module?.getSize() ?? 0,
  canRelease: module !== null,
  releaseAll: () => module?.releaseAll(),
};
