import type { CrashReporters } from './contract';

export const crashReporters: CrashReporters = {
  target: 'android',
  startBugsnag: async (settings) => (await import('./startBugsnagOnAndroid')).startBugsnagOnAndroid(settings),
  startSentry: async (settings) => (await import('./startSentry')).startSentry(settings),
};
