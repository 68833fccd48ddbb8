import icons from '@/assets/icons/didavadaz.ttf';
import type { FontTable } from '@/platform/fonts/contract';
import type { FontFace } from '@/uikit/tokens/FontFaces';
import { black, regular, semiBold } from './faceFiles';

type StyledFace = Exclude<FontFace, 'InterVariable'>;

/** Font files by the names that text styles and icons use. One file serves all sizes of a weight. */
export const fontTable: Record<StyledFace | 'didavadaz', FontTable[string]> = {
  'InterVar-Regular-14': regular,
  'InterVar-Regular-16': regular,
  'InterVar-Regular-18': regular,
  'InterVar-Regular-20': regular,
  'InterVar-Regular-24': regular,
  'InterVar-Regular-28': regular,
  'InterVar-Regular-32': regular,
  'InterVar-Semibold-14': semiBold,
  'InterVar-Semibold-16': semiBold,
  'InterVar-Semibold-18': semiBold,
  'InterVar-Semibold-20': semiBold,
  'InterVar-Semibold-24': semiBold,
  'InterVar-Semibold-28': semiBold,
  'InterVar-Semibold-32': semiBold,
  'Inter-Black': black,
  didavadaz: icons,
};
