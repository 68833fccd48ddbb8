import { createContext, type PropsWithChildren, useContext, useEffect, useMemo } from 'react';
import { Appearance } from 'react-native';
import { mmkvStorage } from '@/foundation/storage/mmkvStorage';

type ColorScheme = 'light' | 'dark';

interface UIKitContextValue {
  userPreferredColorScheme: ColorScheme;
  currentColorScheme: ColorScheme;
  isAndroidDarkModeEnabled: boolean;
}

/** The default values are for components outside of a provider, such as the spinner at the start. */
export const UIKitProviderRootContext = createContext<UIKitContextValue>({
  userPreferredColorScheme: 'light',
  currentColorScheme: 'light',
  isAndroidDarkModeEnabled: false,
});

const useUIKitContext = () => useContext(UIKitProviderRootContext);

export const useAppColorScheme = () => useUIKitContext().currentColorScheme;

const KEY = 'uikit.colorScheme';

let runningScheme: ColorScheme | undefined;

/** The scheme at the start of the app. Styles are created only once, so a change takes effect at the next start. */
const getAndroidTheme = (): ColorScheme => {
  runningScheme ??= mmkvStorage.getString(KEY) === 'dark' ? 'dark' : 'light';
  return runningScheme;
};

const setAndroidThemeStorage = (scheme: ColorScheme) => mmkvStorage.setString(KEY, scheme);

/** Calls the handler when the preferred colour scheme differs from the one that the app was started with. */
export function useAndroidThemeNeedsRestartHandler(restart: () => void) {
  const { userPreferredColorScheme, currentColorScheme, isAndroidDarkModeEnabled } = useUIKitContext();
  useEffect(() => {
    if (isAndroidDarkModeEnabled && userPreferredColorScheme !== currentColorScheme) restart();
  }, [userPreferredColorScheme, currentColorScheme, isAndroidDarkModeEnabled, restart]);
}

/** A colour for each scheme, where one token is not enough. */
interface DynamicColor {
  dynamic: Record<ColorScheme, string>;
}

export type KitColor = string | DynamicColor;

const resolveDynamicColor = (color: KitColor, scheme: ColorScheme = 'light'): string =>
  typeof color === 'object' ? color.dynamic[scheme] : color;

/** Returns the colour for the current scheme, or undefined for a missing or empty colour. */
export const useDynamicColor = (color: KitColor | null | undefined): string | undefined => {
  const scheme = useAppColorScheme();
  return color ? resolveDynamicColor(color, scheme) : undefined;
};

interface UIKitProviderProps extends PropsWithChildren {
  /** The preferred scheme. Without `enableAndroidDarkMode`, the app is always light. */
  colorScheme: ColorScheme;
  enableAndroidDarkMode?: boolean;
}

/** Provides the current colour scheme to all components below. */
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
