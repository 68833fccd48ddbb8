import { listenToRejections } from '../promiseRejections';
import type { CrashReporters } from './contract';

/** An SDK that starts replaces the tracker of unhandled rejections. The app restores its own, which reports to every SDK. */
const keepRejections = <Client>(client: Client) => {
  listenToRejections();
  return client;
};

export const crashReporters: CrashReporters = {
  target: 'android',
  startBugsnag: async (settings) =>
    keepRejections((await import('./startBugsnagOnAndroid')).startBugsnagOnAndroid(settings)),
  startSentry(settings) {
    crashReporters.sentry = import('./startSentry').then(({ startSentry }) => keepRejections(startSentry(settings)));
    return crashReporters.sentry;
  },
};
