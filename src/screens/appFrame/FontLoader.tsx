import { type PropsWithChildren, type ReactNode, useState } from 'react';
import { useMount } from '@/foundation/react/useMount';
import { loadFonts } from '@/platform/fonts';
import { fontTable } from './fontTable';

// Begun at once: the fonts come while the store is being built. The component below hears of a failure.
const loading = loadFonts(fontTable);
let areLoaded = false;
loading.then(
  () => {
    areLoaded = true;
  },
  () => {},
);

type Props = PropsWithChildren<{
  /** Shows until then. */
  fallback?: ReactNode;
}>;

/** Raised where the app's error handler sees it, and not while drawing: orders in a system font beat a blank screen. */
const raise = (error: unknown) =>
  void setTimeout(() => {
    throw error;
  });

/** Holds the whole interface back until its fonts are there. */
export const FontLoader = ({ children, fallback = null }: Props) => {
  const [isReady, setIsReady] = useState(areLoaded);
  useMount(() => {
    loading.catch(raise).then(() => setIsReady(true));
  });
  return isReady ? children : fallback;
};
