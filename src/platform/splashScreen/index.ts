import * as ExpoSplashScreen from 'expo-splash-screen';
import type { SplashScreen } from './contract';

const ignore = () => {};

// Without this, the picture would go before there is anything to see.
ExpoSplashScreen.preventAutoHideAsync().catch(ignore);

export const splashScreen: SplashScreen = { hide: () => void ExpoSplashScreen.hideAsync().catch(ignore) };
