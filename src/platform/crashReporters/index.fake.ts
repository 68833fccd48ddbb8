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
  /** Ends as the delivery of a feedback does. */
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
