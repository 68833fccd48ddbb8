import { clientEnv, config } from '@/config';
import { appInformation } from '@/platform/appInformation';
import { crashReporters } from '@/platform/crashReporters';
import { createErrorManager } from './createErrorManager';

const { apiKey, codeBundleIdentifier } = config.bugsnag;

/** The app's one error manager. It keeps what it is given until the crash reporters' SDKs have come. */
export const { manager: errorManager, epic: errorManagerEpic } = createErrorManager({
  bugsnag: { apiKey, codeBundleId: codeBundleIdentifier },
  sentry: {
    dsn: config.sentry.dsn,
    release: config.version,
    environment: `${clientEnv.APP_STAGE ?? 'unknown'}-${crashReporters.target}`,
    dist: `${config.version}.${appInformation.buildNumber}`,
  },
});
