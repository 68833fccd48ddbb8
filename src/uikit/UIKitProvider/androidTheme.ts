import { mmkvStorage } from '@/foundation/storage/mmkvStorage';
import type { ColorScheme } from './UIKitContext';

const KEY = 'uikit.colorScheme';

let runningScheme: ColorScheme | undefined;

/** The scheme that this run was started with: styles are built once, so a newly stored one waits for the next start. */
export const getAndroidTheme = (): ColorScheme => {
  runningScheme ??= mmkvStorage.getString(KEY) === 'dark' ? 'dark' : 'light';
  return runningScheme;
};

export const setAndroidThemeStorage = (scheme: ColorScheme) => mmkvStorage.setString(KEY, scheme);
