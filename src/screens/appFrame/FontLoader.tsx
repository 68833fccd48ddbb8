import { loadAsync, useFonts } from 'expo-font';
import { type PropsWithChildren, type ReactNode, useEffect } from 'react';
import { fontTable } from './fontTable';

// Begun at once: the fonts come while the store is being built. The component below hears of a failure.
loadAsync(fontTable).catch(() => {});

type Props = PropsWithChildren<{
  /** Shows until then. */
  fallback?: ReactNode;
}>;

/** Holds the whole interface back until its fonts are there. */
export const FontLoader = ({ children, fallback = null }: Props) => {
  const [areLoaded, error] = useFonts(fontTable);
  useEffect(() => {
    // Raised where the app's error handler sees it, and not while drawing: orders in a system font beat a blank screen.
    if (error)
      setTimeout(() => {
        throw error;
      });
  }, [error]);
  return areLoaded || error ? children : fallback;
};
