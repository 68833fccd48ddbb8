import type { AppLife, ForegroundState } from './contract';

const getState = (): ForegroundState => (document.visibilityState === 'visible' ? 'active' : 'background');

export const appLife: AppLife = {
  getState,
  subscribeToState(listener) {
    const report = () => listener(getState());
    document.addEventListener('visibilitychange', report);
    return () => document.removeEventListener('visibilitychange', report);
  },
  exit() {
    window.close();
    // A browser closes only the tabs that a page opened; any other is at least emptied.
    window.location.replace('about:blank');
  },
  restart: () => window.location.reload(),
  // A page lives on after an error that nobody caught, so none of them is fatal.
  handleUncaughtErrors(handler) {
    window.addEventListener('error', ({ error, message }) => handler(error ?? message, false));
    window.addEventListener('unhandledrejection', ({ reason }) => handler(reason, false));
  },
  handleNativeCrashes: () => {},
};
