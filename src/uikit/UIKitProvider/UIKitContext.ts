import { createContext, useContext } from 'react';

export type ColorScheme = 'light' | 'dark';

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

export const useUIKitContext = () => useContext(UIKitProviderRootContext);

export const useAppColorScheme = () => useUIKitContext().currentColorScheme;
