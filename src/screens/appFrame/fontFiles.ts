import { Asset } from 'expo-asset';
import blackFile from '@/assets/fonts/Inter-Black.ttf';
import regularFile from '@/assets/fonts/Inter-Regular.ttf';
import semiBoldFile from '@/assets/fonts/Inter-SemiBold.ttf';

// One asset per file, shared by all names of the font. With the bare file, each name would copy it out of the app separately.
export const black = Asset.fromModule(blackFile);
export const regular = Asset.fromModule(regularFile);
export const semiBold = Asset.fromModule(semiBoldFile);
