import { type PropsWithChildren, useEffect, useMemo } from 'react';
import { Appearance } from 'react-native';
import { getAndroidTheme, setAndroidThemeStorage } from './androidTheme';
import { type ColorScheme, UIKitProviderRootContext } from './UIKitContext';

interface UIKitProviderProps extends PropsWithChildren {
  /** The scheme the app asks for. Without the dark mode below it is always drawn light. */
  colorScheme: ColorScheme;
  enableAndroidDarkMode?: boolean;
}

/** Tells every component below which colour scheme is in force. */
export function UIKitProvider({ colorScheme, enableAndroidDarkMode = false, children }: UIKitProviderProps) {
  const context = useMemo(
    () => ({
      userPreferredColorScheme: enableAndroidDarkMode ? colorScheme : 'light',
      currentColorScheme: enableAndroidDarkMode ? getAndroidTheme() : 'light',
      isAndroidDarkModeEnabled: enableAndroidDarkMode,
    }),
    [colorScheme, enableAndroidDarkMode],
  );
  useEffect(() => {
    if (!enableAndroidDarkMode) return;
    Appearance.setColorScheme(colorScheme);
    setAndroidThemeStorage(colorScheme);
  }, [colorScheme, enableAndroidDarkMode]);
  return <UIKitProviderRootContext value={context}>{children}</UIKitProviderRootContext>;
}
