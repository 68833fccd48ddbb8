import type { CrashReporters } from './contract';

/** The SDKs are large and would delay the first screen. */
const LOADING_DELAY_MS = 3000;

const afterFirstScreen = new Promise<void>((resolve) => {
  setTimeout(resolve, LOADING_DELAY_MS);
});

export const crashReporters: CrashReporters = {
  target: 'web',
  async startBugsnag(settings) {
    await afterFirstScreen;
    return (await import('./startBugsnagInBrowser')).startBugsnagInBrowser(settings);
  },
  startSentry(settings) {
    crashReporters.sentry = afterFirstScreen
      .then(() => import('./startSentry'))
      .then(({ startSentry }) => startSentry(settings));
    return crashReporters.sentry;
  },
};
