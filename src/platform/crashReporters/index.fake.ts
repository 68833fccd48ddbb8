import type { BugsnagClient, BugsnagSettings, CrashReporters, SentryClient, SentrySettings } from './contract';

type Call = [name: string, ...details: unknown[]];

interface FakeCrashReporters extends CrashReporters {
  /** The settings that each SDK was started with. */
  bugsnagSettings?: BugsnagSettings;
  sentrySettings?: SentrySettings;
  /** The calls of each SDK, in order. */
  bugsnagCalls: Call[];
  sentryCalls: Call[];
  /** Tests replace this to delay the loading of the SDKs, or to make it fail. */
  arrival: Promise<void>;
  /** Tests replace this to make the delivery of feedback fail. */
  deliver: () => Promise<void>;
  reset(): void;
}

const noteIn =
  (calls: () => Call[], name: string) =>
  (...details: unknown[]) =>
    void calls().push([name, ...details]);

const bugsnag = (name: keyof BugsnagClient) => noteIn(() => crashReporters.bugsnagCalls, name);
const sentry = (name: keyof SentryClient) => noteIn(() => crashReporters.sentryCalls, name);

const sentryClient: SentryClient = {
  addBreadcrumb: sentry('addBreadcrumb'),
  captureException: sentry('captureException'),
  captureMessage(...details) {
    sentry('captureMessage')(...details);
    return `event-${crashReporters.sentryCalls.length}`;
  },
  sendFeedback(...details) {
    sentry('sendFeedback')(...details);
    return crashReporters.deliver();
  },
  nativeCrash: sentry('nativeCrash'),
  setUser: sentry('setUser'),
  setTags: sentry('setTags'),
};

export const crashReporters: FakeCrashReporters = {
  target: 'android',
  bugsnagCalls: [],
  sentryCalls: [],
  arrival: Promise.resolve(),
  deliver: async () => {},
  reset() {
    Object.assign(crashReporters, { bugsnagSettings: undefined, sentrySettings: undefined, sentry: undefined });
    Object.assign(crashReporters, { bugsnagCalls: [], sentryCalls: [] });
    Object.assign(crashReporters, { arrival: Promise.resolve(), deliver: async () => {} });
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
  startSentry(settings) {
    crashReporters.sentrySettings = settings;
    crashReporters.sentry = crashReporters.arrival.then(() => sentryClient);
    return crashReporters.sentry;
  },
};
