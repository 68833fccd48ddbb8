import type { CrashReporters } from './contract';

/** Long enough for the first screen, which the SDKs' size would delay. */
const HEAD_START = 3000;

const afterFirstScreen = new Promise<void>((resolve) => {
  setTimeout(resolve, HEAD_START);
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
