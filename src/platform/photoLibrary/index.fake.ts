import type { PhotoLibrary } from './contract';

interface FakePhotoLibrary extends PhotoLibrary {
  /** What somebody chooses next. */
  choice?: string;
}

export const photoLibrary: FakePhotoLibrary = { pick: async () => photoLibrary.choice };
