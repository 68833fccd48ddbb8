import { listenToRejections } from '../promiseRejections';
import type { CrashReporters } from './contract';

/** An SDK that starts replaces the tracker of unhandled rejections. The app restores its own, which reports to every SDK. */
const keepRejections = <Client>(client: Client) => {
  listenToRejections();
  return client;
};

/** Sentry's handler ignores all fatal errors after the first. From then on, the app handles and reports errors without it. */
const passOnFatalErrors = <Client>(start: () => Client) => {
  const handleWithoutSentry = ErrorUtils.getGlobalHandler();
  const client = start();
  const handleWithSentry = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    if (isFatal) ErrorUtils.setGlobalHandler(handleWithoutSentry);
    handleWithSentry(error, isFatal);
  });
  return client;
};

export const crashReporters: CrashReporters = {
  target: 'android',
  startBugsnag: async (settings) =>
    keepRejections((await import('./startBugsnagOnAndroid')).startBugsnagOnAndroid(settings)),
  startSentry(settings) {
    crashReporters.sentry = import('./startSentry').then(({ startSentry }) =>
      keepRejections(passOnFatalErrors(() => startSentry(settings))),
    );
    return crashReporters.sentry;
  },
};
