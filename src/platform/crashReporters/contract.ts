type Facts = Record<string, unknown>;

/** An error on its way to Bugsnag. */
interface BugsnagEvent {
  /** Nobody caught the error. */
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
  /** Gives a copy without secrets of what the SDK itself has gathered. */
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

/** What somebody reports, or the app in their place. */
interface SentryFeedback {
  /** Who reports. */
  name: string;
  message: string;
  associatedEventId: string;
}

export interface SentryClient {
  addBreadcrumb(breadcrumb: SentryBreadcrumb): void;
  captureException(error: Error, extra: Facts): void;
  /** Gives the id under which the message will be found. */
  captureMessage(message: string, extra: Facts): string;
  /** Ends when Sentry has it, or on Android the SDK that keeps it until then; fails when Sentry won't get it. */
  sendFeedback(feedback: SentryFeedback, attachments: SentryAttachment[]): Promise<void>;
  /** Ends the app by a native crash, to try out how such are reported. Fails where nothing native runs. */
  nativeCrash(): void;
  setUser(user: Facts): void;
  setTags(tags: Record<string, string | boolean>): void;
}

/** The crash reporters' SDKs. They are loaded when they are started, and never otherwise. */
export interface CrashReporters {
  /** Names the reports of this kind of build. */
  target: 'android' | 'web';
  startBugsnag(settings: BugsnagSettings): Promise<BugsnagClient>;
  startSentry(settings: SentrySettings): Promise<SentryClient>;
  /** The Sentry SDK, from its start on. */
  sentry?: Promise<SentryClient>;
}
