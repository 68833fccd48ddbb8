import type { CrashReporters } from './contract';

export const crashReporters: CrashReporters = {
  target: 'android',
  startBugsnag: async (settings) => (await import('./startBugsnagOnAndroid')).startBugsnagOnAndroid(settings),
  startSentry(settings) {
    crashReporters.sentry = import('./startSentry').then(({ startSentry }) => startSentry(settings));
    return crashReporters.sentry;
  },
};
