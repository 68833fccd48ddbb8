/*
 * Starts Sentry from the cached `sentry_config` flag and the identity of this build, and connects
 * the logger to it. The flag and the identity are merged into one settings object, which also
 * decides whether Sentry starts. If it does, log entries, errors, messages, the update tags and
 * the user all go through one `LateClient`. The caller gets an object with `setUser` in either
 * case, so it needs no check of its own.
 */
import { flagsService } from '@/foundation/flags';
import type { CachedFlags } from '@/foundation/flags/fullFlags';
import { type LogEntry, LogLevel, sentryTransport } from '@/foundation/logger';
import { toFacts } from '@/foundation/logger/core/toFacts';
import { maskSecrets } from '@/foundation/masking/maskSecrets';
import { getCurrentUpdateVersion } from '@/foundation/storage';
import { crashReporters } from '@/platform/crashReporters';
import type { SentryBreadcrumb, SentrySettings } from '@/platform/crashReporters/contract';
import { updates } from '@/platform/updates';
import { LateClient } from './LateClient';
import type { CrashReporterUser, ErrorManagerSettings } from './types';

type Identity = ErrorManagerSettings['sentry'];

type Config = CachedFlags['sentry_config'];

/**
 * `dsn` is split from the identity so that spreading the rest can't override the choice below: the
 * flag's address wins, and the build's own is the fallback.
 */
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

/**
 * Only the name of the warning level differs; the other levels pass through unchanged.
 */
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

/** Without an address, and in a build for end-to-end tests, nothing is loaded. */
export const initSentry = (identity: Identity, isDevMode: boolean) => {
  // What the platform sent in an earlier run; the settings of this run count from the next start on.
  const config = flagsService.getFlagValueFromInitCache('sentry_config');
  const settings = getSettings(config, identity);
  // The check reads the merged `dsn`, so an address from either source is enough. Returning here
  // also leaves `sentryTransport` without these handlers.
  if (isDevMode || !config.is_enabled || !settings.dsn) return { setUser: () => {} };
  // The result of `startSentry` isn't awaited, which keeps `initSentry` synchronous.
  const sentry = new LateClient('Sentry', crashReporters.startSentry(settings));
  sentryTransport.init({
    isEnabled: () => true,
    addBreadcrumb: (entry) => sentry.tell((client) => client.addBreadcrumb(toBreadcrumb(entry))),
    captureException: (error, extra) => sentry.tell((client) => client.captureException(error, extra)),
    // Whatever the entry holds besides its message is passed on as the extra details.
    captureMessage: ({ message, ...extra }) => sentry.tell((client) => client.captureMessage(message, extra)),
  });
  sentry.tell((client) => client.setTags(getUpdateTags()));
  return { setUser: (user: CrashReporterUser) => sentry.tell((client) => client.setUser(user)) };
};
