import type { BugsnagClient, BugsnagSettings, CrashReporters, SentryClient, SentrySettings } from './contract';

type Call = [name: string, ...details: unknown[]];

interface FakeCrashReporters extends CrashReporters {
  /** With what each SDK was started, if it was. */
  bugsnagSettings?: BugsnagSettings;
  sentrySettings?: SentrySettings;
  /** What the SDKs were told, in order. */
  bugsnagCalls: Call[];
  sentryCalls: Call[];
  /** Tests hold the SDKs back with it, or make them fail. */
  arrival: Promise<void>;
  reset(): void;
}

const noteIn =
  (calls: () => Call[], name: string) =>
  (...details: unknown[]) =>
    void calls().push([name, ...details]);

const bugsnag = (name: keyof BugsnagClient) => noteIn(() => crashReporters.bugsnagCalls, name);
const sentry = (name: keyof SentryClient) => noteIn(() => crashReporters.sentryCalls, name);

export const crashReporters: FakeCrashReporters = {
  target: 'android',
  bugsnagCalls: [],
  sentryCalls: [],
  arrival: Promise.resolve(),
  reset() {
    Object.assign(crashReporters, { bugsnagSettings: undefined, sentrySettings: undefined });
    Object.assign(crashReporters, { bugsnagCalls: [], sentryCalls: [], arrival: Promise.resolve() });
  },
  async startBugsnag(settings) {
    crashReporters.bugsnagSettings = settings;
    await crashReporters.arrival;
    return {
      leaveBreadcrumb: bugsnag('leaveBreadcrumb'),
      notify: bugsnag('notify'),
      startSession: bugsnag('startSession'),
      setUser: bugsnag('setUser'),
    };
  },
  async startSentry(settings) {
    crashReporters.sentrySettings = settings;
    await crashReporters.arrival;
    return {
      addBreadcrumb: sentry('addBreadcrumb'),
      captureException: sentry('captureException'),
      captureMessage: sentry('captureMessage'),
      setUser: sentry('setUser'),
      setTags: sentry('setTags'),
    };
  },
};
