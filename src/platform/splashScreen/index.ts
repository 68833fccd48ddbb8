import * as ExpoSplashScreen from 'expo-splash-screen';
import type { SplashScreen } from './contract';

const ignore = () => {};

// Otherwise the picture would disappear before there is anything to see.
ExpoSplashScreen.preventAutoHideAsync().catch(ignore);

export const splashScreen: SplashScreen = { hide: () => void ExpoSplashScreen.hideAsync().catch(ignore) };
