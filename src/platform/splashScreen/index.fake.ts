import type { SplashScreen } from './contract';

export const splashScreen: SplashScreen = { hide() {} };
