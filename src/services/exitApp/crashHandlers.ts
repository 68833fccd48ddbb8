import { logger } from '@/foundation/logger';
import { getStorageItem, setStorageItem } from '@/foundation/storage';
import { isStarting } from './checkForUpdatesUntilStarted';
import { ExitAppUtil } from './ExitAppUtil';

const STAMP_KEY = 'lastRestartBecauseOfErrorTimestamp';
const MINIMUM_TIME_BETWEEN_RESTARTS = 1_800_000;

const toError = (reported: unknown) => (reported instanceof Error ? reported : new Error(String(reported)));

export const crashReport = (reported: unknown, metadata: Record<string, unknown>) => {
  const error = toError(reported);
  logger.error(error.message, { error, metadata });
};

/**
 * Without a readable timestamp, no error has restarted the app yet. A timestamp far in the future was written while the clock
 * was wrong, and must not prevent restarts until then.
 */
export const canRestart = (stamp: number) =>
  !stamp || Math.abs(TarvAdjustedDate.now() - stamp) > MINIMUM_TIME_BETWEEN_RESTARTS;

const checkIsRestartAllowed = async () => canRestart(Number(await getStorageItem(STAMP_KEY)));

const restartAfterError = async (error: unknown, metadata: Record<string, unknown>) => {
  crashReport(error, { ...metadata, isFatal: true, restarted: true });
  await setStorageItem(STAMP_KEY, String(TarvAdjustedDate.now()));
  await ExitAppUtil.restartApp();
};

/**
 * Handles uncaught errors. A fatal one restarts the app, but at most once in half an hour: an app that fails at every start
 * must not restart endlessly. Nobody may be there to help one that couldn't start, so it tries again after that time.
 */
export const handleJSError = async (error: unknown, isFatal: boolean, errorDebugMetadata: object = {}) => {
  if (!isFatal) return crashReport(error, { isFatal: false, restarted: false });
  const metadata = { errorDebugMetadata, hasSetRouteAsRestorable: true };
  try {
    if (await checkIsRestartAllowed()) return await restartAfterError(error, metadata);
    if (isStarting())
      setTimeout(() => isStarting() && handleJSError(error, true), MINIMUM_TIME_BETWEEN_RESTARTS + 1000);
    const lastRestartBecauseOfErrorTimestamp = (await getStorageItem(STAMP_KEY)) ?? '';
    crashReport(error, { ...metadata, isFatal: true, restarted: false, lastRestartBecauseOfErrorTimestamp });
  } catch {
    crashReport(error, { ...metadata, isFatal: true, restarted: false });
  }
};

/** After a crash of native code the app can't go on, so it always restarts. */
export const handleNativeError = (exceptionText: string) => {
  crashReport(new Error(exceptionText), { isFatal: true, restarted: false, native: true });
  return ExitAppUtil.restartApp();
};
