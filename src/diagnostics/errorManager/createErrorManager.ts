import type { Action } from '@reduxjs/toolkit';
import { ignoreElements, type Observable, tap } from 'rxjs';
import { isHttpClientRequestError, isHttpClientResponseError } from '@/api/http/errors';
import { guardIsE2E } from '@/config';
import { flagsService } from '@/foundation/flags';
import type { CachedFlags } from '@/foundation/flags/fullFlags';
import { bugsnagTransport, type LogEntry, LogLevel, logger, sentryTransport } from '@/foundation/logger';
import { toFacts } from '@/foundation/logger/core/toCrash';
import { maskSecrets } from '@/foundation/masking/maskSecrets';
import { maskText } from '@/foundation/masking/maskText';
import { getCurrentUpdateVersion } from '@/foundation/storage';
import { crashReporters } from '@/platform/crashReporters';
import type { BugsnagPlugin, SentryBreadcrumb, SentrySettings } from '@/platform/crashReporters/contract';
import { updates } from '@/platform/updates';
import { ActionRules } from './ActionRules';
import type { CrashReporterUser } from './getCrashReporterUser';
import { QueuedClient } from './QueuedClient';

/** The functions of the crash reporters that the rest of the app uses. Errors and breadcrumbs reach them through the logger. */
export interface ErrorManager {
  /** Begins a new session of reports. */
  start(): void;
  setUserData(user: CrashReporterUser): void;
  /** Actions of these types are not logged. Each call replaces the earlier list. */
  setActionsToBlacklist(types: readonly string[]): void;
  /** Actions of these types are logged with their payload, unless it holds a secret. */
  setActionsToIncludePayload(types: readonly string[]): void;
}

interface ErrorManagerSettings {
  bugsnag: { apiKey?: string; codeBundleId?: string };
  sentry: { dsn?: string; release: string; environment: string; dist: string };
}

/** Failed requests aren't reported as crashes, even if no code has caught them. */
const unhandledNetworkErrorFilter: BugsnagPlugin = {
  name: 'Unhandled network client error filter',
  load(client) {
    client.addOnError(
      ({ unhandled, originalError }) =>
        !unhandled || !(isHttpClientRequestError(originalError) || isHttpClientResponseError(originalError)),
    );
  },
};

/** Masks the data that the SDK collects itself, without the logger. */
const secretMasking: BugsnagPlugin = {
  name: 'Secret masking',
  load(client) {
    client.addOnError(({ errors, breadcrumbs }) => {
      for (const error of errors) error.errorMessage = maskText(error.errorMessage ?? '');
      for (const breadcrumb of breadcrumbs) {
        breadcrumb.message = maskText(breadcrumb.message);
        breadcrumb.metadata = Object.assign({}, maskSecrets(breadcrumb.metadata));
      }
      return true;
    });
  },
};

const silent = { setUser: () => {}, startSession: () => {} };

/** Without a key, and in builds for end-to-end tests, the SDK isn't loaded. */
const initBugsnag = ({ apiKey, codeBundleId }: ErrorManagerSettings['bugsnag'], isDevMode: boolean) => {
  if (isDevMode || !apiKey) return silent;
  const plugins = [unhandledNetworkErrorFilter, secretMasking];
  const bugsnag = new QueuedClient('Bugsnag', crashReporters.startBugsnag({ apiKey, codeBundleId, plugins }));
  bugsnagTransport.init({
    leaveBreadcrumb: (message, metadata) => bugsnag.run((client) => client.leaveBreadcrumb(message, metadata)),
    notify: (error, sections) => bugsnag.run((client) => client.notify(error, sections)),
  });
  return {
    setUser: ({ id, ...details }: CrashReporterUser) => bugsnag.run((client) => client.setUser(id, details)),
    startSession: () => bugsnag.run((client) => client.startSession()),
  };
};

type Identity = ErrorManagerSettings['sentry'];

type Config = CachedFlags['sentry_config'];

const getSettings = (config: Config, { dsn = '', ...identity }: Identity): SentrySettings => ({
  ...identity,
  dsn: config.dsn || dsn,
  enableAutoSessionTracking: config.auto_session_tracking,
  sampleRate: config.sample_rate,
  tracesSampleRate: config.traces_sample_rate,
  maxBreadcrumbs: config.max_breadcrumbs,
  maxValueLength: config.max_value_length,
  normalizeDepth: config.normalize_breadth,
  normalizeMaxBreadth: config.normalize_max_breadth,
  mask: (value) => maskSecrets(value),
});

const toBreadcrumb = ({ tag, message, data, level }: LogEntry): SentryBreadcrumb => ({
  category: tag,
  message,
  data: toFacts(data),
  level: level === LogLevel.warn ? 'warning' : level,
});

const getUpdateTags = () => {
  const running = updates.getRunningUpdate();
  return {
    'ota-update-id': running?.id ?? '',
    'ota-is-embedded-update': running === null,
    'ota-update-version': getCurrentUpdateVersion() ?? '',
  };
};

/** Without a DSN, and in builds for end-to-end tests, the SDK isn't loaded. */
const initSentry = (identity: Identity, isDevMode: boolean) => {
  // The settings that the platform sent in an earlier run. Those of this run take effect at the next start.
  const config = flagsService.getFlagValueFromInitCache('sentry_config');
  const settings = getSettings(config, identity);
  if (isDevMode || !config.is_enabled || !settings.dsn) return { setUser: () => {} };
  const sentry = new QueuedClient('Sentry', crashReporters.startSentry(settings));
  sentryTransport.init({
    isEnabled: () => true,
    addBreadcrumb: (entry) => sentry.run((client) => client.addBreadcrumb(toBreadcrumb(entry))),
    captureException: (error, extra) => sentry.run((client) => client.captureException(error, extra)),
    captureMessage: ({ message, ...extra }) => sentry.run((client) => client.captureMessage(message, extra)),
  });
  sentry.run((client) => client.setTags(getUpdateTags()));
  return { setUser: (user: CrashReporterUser) => sentry.run((client) => client.setUser(user)) };
};

/** Starts both crash reporters. Returns the manager that controls them, and the epic that logs the store's actions. */
export const createErrorManager = (settings: ErrorManagerSettings) => {
  const isDevMode = guardIsE2E();
  const sentry = initSentry(settings.sentry, isDevMode);
  const bugsnag = initBugsnag(settings.bugsnag, isDevMode);
  const rules = new ActionRules();

  const manager: ErrorManager = {
    start: () => bugsnag.startSession(),
    setUserData(user) {
      sentry.setUser(user);
      bugsnag.setUser(user);
    },
    setActionsToBlacklist: (types) => rules.setBlacklist(types),
    setActionsToIncludePayload: (types) => rules.setPayloadList(types),
  };

  const logAction = (action: Action) => {
    const description = rules.describe(action);
    if (description) logger.info(action.type, description, 'storeAction');
  };
  return { manager, epic: (action$: Observable<Action>) => action$.pipe(tap(logAction), ignoreElements()) };
};
