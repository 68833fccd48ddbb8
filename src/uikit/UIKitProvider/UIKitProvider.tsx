import { createContext, type PropsWithChildren, useContext, useEffect, useMemo } from 'react';
import { Appearance } from 'react-native';
import { mmkvStorage } from '@/foundation/storage/mmkvStorage';

type ColorScheme = 'light' | 'dark';

interface UIKitContextValue {
  userPreferredColorScheme: ColorScheme;
  currentColorScheme: ColorScheme;
  isAndroidDarkModeEnabled: boolean;
}

/** What components above which no provider stands read: the start-up spinner is drawn so. */
export const UIKitProviderRootContext = createContext<UIKitContextValue>({
  userPreferredColorScheme: 'light',
  currentColorScheme: 'light',
  isAndroidDarkModeEnabled: false,
});

const useUIKitContext = () => useContext(UIKitProviderRootContext);

export const useAppColorScheme = () => useUIKitContext().currentColorScheme;

const KEY = 'uikit.colorScheme';

let runningScheme: ColorScheme | undefined;

/** The scheme that this run was started with: styles are built once, so a newly stored one waits for the next start. */
const getAndroidTheme = (): ColorScheme => {
  runningScheme ??= mmkvStorage.getString(KEY) === 'dark' ? 'dark' : 'light';
  return runningScheme;
};

const setAndroidThemeStorage = (scheme: ColorScheme) => mmkvStorage.setString(KEY, scheme);

/** Calls the handler while the stored colour scheme differs from the one this run was started with. */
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

/** The colour to draw with in the current scheme; nothing for an absent or empty one. */
export const useDynamicColor = (color: KitColor | null | undefined): string | undefined => {
  const scheme = useAppColorScheme();
  return color ? resolveDynamicColor(color, scheme) : undefined;
};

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
