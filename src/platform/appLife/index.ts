import { reloadAppAsync, requireOptionalNativeModule } from 'expo';
import { reloadAsync } from 'expo-updates';
import { AppState, BackHandler } from 'react-native';
import { handleRejections } from '../promiseRejections';
import type { AppLife, ForegroundState } from './contract';

/** The app's own Android modules; absent from builds without them. */
interface ExitAppModule {
  exitApp(code: number): void;
}
interface RestartAppModule {
  restartApp(): void;
}
interface CrashModule {
  addListener(event: 'nativeCrash', listener: (crash: { exceptionText: string }) => void): void;
}

const toState = (state: string | null): ForegroundState =>
  state === 'background' || state === 'inactive' ? state : 'active';

/** Starts a downloaded update if there is one. In builds without the update service that fails, and the same code restarts. */
const reload = () => reloadAsync().catch(() => reloadAppAsync());

export const appLife: AppLife = {
  getState: () => toState(AppState.currentState),
  subscribeToState(listener) {
    const subscription = AppState.addEventListener('change', (state) => listener(toState(state)));
    return () => subscription.remove();
  },
  exit(code) {
    BackHandler.exitApp();
    requireOptionalNativeModule<ExitAppModule>('ExitApp')?.exitApp(code);
  },
  restart() {
    const module = requireOptionalNativeModule<RestartAppModule>('RestartApp');
    if (module) module.restartApp();
    else reload();
  },
  handleUncaughtErrors(handler) {
    ErrorUtils.setGlobalHandler((error, isFatal) => handler(error, isFatal === true));
    handleRejections((reason) => handler(reason, false));
  },
  handleNativeCrashes: (handler) =>
    requireOptionalNativeModule<CrashModule>('NativeCrashes')?.addListener('nativeCrash', ({ exceptionText }) =>
      handler(exceptionText),
    ),
};
