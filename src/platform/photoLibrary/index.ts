import { launchImageLibraryAsync } from 'expo-image-picker';
import type { PhotoLibrary } from './contract';

// The library supports both targets.
export const photoLibrary: PhotoLibrary = {
  async pick(quality) {
    const { assets } = await launchImageLibraryAsync({ quality });
    return assets?.[0]?.uri;
  },
};
