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
    // Browsers only let scripts close tabs that a script opened; any other tab is left with an empty page.
    window.location.replace('about:blank');
  },
  restart: () => window.location.reload(),
  // A page goes on after an uncaught error, so none of them is fatal.
  handleUncaughtErrors(handler) {
    window.addEventListener('error', ({ error, message }) => handler(error ?? message, false));
    window.addEventListener('unhandledrejection', ({ reason }) => handler(reason, false));
  },
  handleNativeCrashes: () => {},
};
