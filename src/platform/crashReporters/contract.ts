type Facts = Record<string, unknown>;

/** An error that is about to be sent to Bugsnag. */
interface BugsnagEvent {
  /** True for uncaught errors. */
  unhandled: boolean;
  originalError: unknown;
  errors: { errorMessage: string }[];
  breadcrumbs: { message: string; metadata: Facts }[];
}

export interface BugsnagPlugin {
  name: string;
  load(client: { addOnError(decide: (event: BugsnagEvent) => boolean): void }): void;
}

export interface BugsnagSettings {
  apiKey: string;
  codeBundleId?: string;
  plugins: BugsnagPlugin[];
}

export interface BugsnagClient {
  leaveBreadcrumb(message: string, metadata?: Facts): void;
  /** Reports an error together with named sections of facts. */
  notify(error: Error, sections: Record<string, Facts>): void;
  startSession(): void;
  setUser(id: string, details: Facts): void;
}

export interface SentrySettings {
  dsn: string;
  release: string;
  environment: string;
  dist: string;
  enableAutoSessionTracking: boolean;
  sampleRate: number;
  tracesSampleRate: number;
  maxBreadcrumbs: number;
  maxValueLength: number;
  normalizeDepth: number;
  normalizeMaxBreadth: number;
  /** Returns a copy without secrets. Needed for the data that the SDK collects itself. */
  mask(value: unknown): unknown;
}

export interface SentryBreadcrumb {
  category?: string;
  message: string;
  data?: Facts;
  level: 'debug' | 'info' | 'warning' | 'error';
}

export interface SentryAttachment {
  filename: string;
  data: Uint8Array;
  contentType: string;
  attachmentType: 'event.attachment';
}

/** A report by staff, or by the app on their behalf. */
interface SentryFeedback {
  name: string;
  message: string;
  associatedEventId: string;
}

export interface SentryClient {
  addBreadcrumb(breadcrumb: SentryBreadcrumb): void;
  captureException(error: Error, extra: Facts): void;
  /** Returns the id of the report in Sentry. */
  captureMessage(message: string, extra: Facts): string;
  /** Resolves when Sentry has received it, on Android when the SDK has stored it for sending. Rejects when it isn't delivered. */
  sendFeedback(feedback: SentryFeedback, attachments: SentryAttachment[]): Promise<void>;
  /** Crashes the app in native code, to test how that is reported. Throws where there is no native code. */
  nativeCrash(): void;
  setUser(user: Facts): void;
  setTags(tags: Record<string, string | boolean>): void;
}

/** The SDKs of the crash reporters. Each is only loaded when it is started. */
export interface CrashReporters {
  /** Becomes part of the environment's name in the reports. */
  target: 'android' | 'web';
  startBugsnag(settings: BugsnagSettings): Promise<BugsnagClient>;
  startSentry(settings: SentrySettings): Promise<SentryClient>;
  /** Set once `startSentry` was called. */
  sentry?: Promise<SentryClient>;
}
