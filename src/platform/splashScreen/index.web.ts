import type { SplashScreen } from './contract';

// The page's HTML contains its first picture, which the app's first render replaces.
export const splashScreen: SplashScreen = { hide() {} };
