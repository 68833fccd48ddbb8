/** The font families of the text styles. */
export const FontFaces = {
  InterVariable: 'InterVariable',
  /** Has digits only. */
  'Inter-Black': 'Inter-Black',
  'InterVar-Regular-14': 'InterVar-Regular-14',
  'InterVar-Regular-16': 'InterVar-Regular-16',
  'InterVar-Regular-18': 'InterVar-Regular-18',
  'InterVar-Regular-20': 'InterVar-Regular-20',
  'InterVar-Regular-24': 'InterVar-Regular-24',
  'InterVar-Regular-28': 'InterVar-Regular-28',
  'InterVar-Regular-32': 'InterVar-Regular-32',
  'InterVar-Semibold-14': 'InterVar-Semibold-14',
  'InterVar-Semibold-16': 'InterVar-Semibold-16',
  'InterVar-Semibold-18': 'InterVar-Semibold-18',
  'InterVar-Semibold-20': 'InterVar-Semibold-20',
  'InterVar-Semibold-24': 'InterVar-Semibold-24',
  'InterVar-Semibold-28': 'InterVar-Semibold-28',
  'InterVar-Semibold-32': 'InterVar-Semibold-32',
} as const;

/**
 * FontTypes.ts puts names together from weight and size, and the compiler checks them against this
 * union: `Regular` and 14 give `InterVar-Regular-14`. Key and value of an entry must stay equal,
 * because the styles use the key itself as the font family.
 */
export type FontFace = keyof typeof FontFaces;
