import { Asset } from 'expo-asset';
import blackFile from '@/assets/fonts/Inter-Black.ttf';
import regularFile from '@/assets/fonts/Inter-Regular.ttf';
import semiBoldFile from '@/assets/fonts/Inter-SemiBold.ttf';

// One asset for all names of a font. Given the file, each name would copy it out of the app for itself, all at once.
export const black = Asset.fromModule(blackFile);
export const regular = Asset.fromModule(regularFile);
export const semiBold = Asset.fromModule(semiBoldFile);
