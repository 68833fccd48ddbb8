import type { PhotoLibrary } from './contract';

interface FakePhotoLibrary extends PhotoLibrary {
  /** The photo that the user chooses next. */
  choice?: string;
}

export const photoLibrary: FakePhotoLibrary = { pick: async () => photoLibrary.choice };
