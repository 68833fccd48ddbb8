/** Whom crash reports come from: `id`, and what the platform told of the account. */
export interface CrashReporterUser {
  id: string;
  [detail: string]: unknown;
}

/** What the rest of the app asks of the crash reporters. Errors and breadcrumbs reach them through the logger. */
export interface ErrorManager {
  /** Begins a new session of reports. */
  start(): void;
  setUserData(user: CrashReporterUser): void;
  /** Actions of these types are not logged. Each call replaces the earlier list. */
  setActionsToBlacklist(types: readonly string[]): void;
  /** Actions of these types are logged with their payload, unless it holds a secret. */
  setActionsToIncludePayload(types: readonly string[]): void;
}

export interface ErrorManagerSettings {
  bugsnag: { apiKey?: string; codeBundleId?: string };
  sentry: { dsn?: string; release: string; environment: string; dist: string };
}
