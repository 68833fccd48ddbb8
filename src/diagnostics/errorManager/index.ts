import { clientEnv, config } from '@/config';
import { appInformation } from '@/platform/appInformation';
import { crashReporters } from '@/platform/crashReporters';
import { createErrorManager } from './createErrorManager';

const { apiKey, codeBundleIdentifier } = config.bugsnag;

/** The app's error manager. Until the SDKs of the crash reporters are loaded, calls to them are queued. */
export const { manager: errorManager, epic: errorManagerEpic } = createErrorManager({
  bugsnag: { apiKey, codeBundleId: codeBundleIdentifier },
  sentry: {
    dsn: config.sentry.dsn,
    release: config.version,
    environment: `${clientEnv.APP_STAGE ?? 'unknown'}-${crashReporters.target}`,
    dist: `${config.version}.${appInformation.buildNumber}`,
  },
});
