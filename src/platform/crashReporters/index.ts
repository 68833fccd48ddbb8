import { listenToRejections } from '../promiseRejections';
import type { CrashReporters } from './contract';

/** Each SDK asks for the rejections that nobody handles, and so takes them from the others. The app tells all of them. */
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
