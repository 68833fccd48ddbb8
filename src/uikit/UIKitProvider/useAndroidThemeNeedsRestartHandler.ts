import { useEffect } from 'react';
import { useUIKitContext } from './UIKitContext';

/** Calls the handler while the stored colour scheme differs from the one this run was started with. */
export function useAndroidThemeNeedsRestartHandler(restart: () => void) {
  const { userPreferredColorScheme, currentColorScheme, isAndroidDarkModeEnabled } = useUIKitContext();
  useEffect(() => {
    if (isAndroidDarkModeEnabled && userPreferredColorScheme !== currentColorScheme) restart();
  }, [userPreferredColorScheme, currentColorScheme, isAndroidDarkModeEnabled, restart]);
}
