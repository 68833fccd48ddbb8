import type { SplashScreen } from './contract';

// The page shows its own first picture, which the app replaces by drawing.
export const splashScreen: SplashScreen = { hide() {} };
