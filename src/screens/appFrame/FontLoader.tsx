import { type PropsWithChildren, type ReactNode, useState } from 'react';
import icons from '@/assets/icons/didavadaz.ttf';
import { useMount } from '@/foundation/react/useMount';
import { loadFonts } from '@/platform/fonts';
import type { FontTable } from '@/platform/fonts/contract';
import type { FontFace } from '@/uikit/tokens/FontFaces';
import { black, regular, semiBold } from './fontFiles';

type StyledFace = Exclude<FontFace, 'InterVariable'>;

/** Font files by the names that text styles and icons use. One file serves all sizes of a weight. */
const fontTable: Record<StyledFace | 'didavadaz', FontTable[string]> = {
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

// Starts when this module is imported, so that the fonts load while the store is being built. The component handles a failure.
const loading = loadFonts(fontTable);
let areLoaded = false;
loading.then(
  () => {
    areLoaded = true;
  },
  () => {},
);

type Props = PropsWithChildren<{
  /** Shown until the fonts are loaded. */
  fallback?: ReactNode;
}>;

/** Throws outside React, so that the global error handler gets the error, but staff still see their orders in a system font. */
const throwOutsideReact = (error: unknown) =>
  void setTimeout(() => {
    throw error;
  });

/** Renders the app when its fonts are loaded. */
export const FontLoader = ({ children, fallback = null }: Props) => {
  const [isReady, setIsReady] = useState(areLoaded);
  useMount(() => {
    loading.catch(throwOutsideReact).then(() => setIsReady(true));
  });
  return isReady ? children : fallback;
};
