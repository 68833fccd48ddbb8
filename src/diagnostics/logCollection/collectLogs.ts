import { finishInPieces } from '@/foundation/finishInPieces';
import { fileTransport, logger } from '@/foundation/logger';
import { withTimeLimit } from '@/foundation/withTimeLimit';
import { appInformation } from '@/platform/appInformation';
import { BugReporterService, initSentryBackend } from '../bugReports/BugReporterService';
import { createAttachments } from '../bugReports/createAttachments';
import { getBackgroundTaskStore } from './backgroundTaskStore';
import { dataPointCollector } from './dataPointCollector';
import { getRetractedStoreState } from './getRetractedStoreState';

const LONGEST_COLLECTION = 180_000;

export const getAppVersionInfo = {
  appVersion: appInformation.version,
  buildVersion: appInformation.buildNumber,
  bundleIdentifier: appInformation.applicationId,
};

const sendSentryFeedbackReport = async (description: string) => {
  const logFilePaths = await fileTransport.getLogFilePaths();
  const store = getBackgroundTaskStore();
  const storeState = store && (await finishInPieces(getRetractedStoreState(store.getState())));
  const deviceInfo = { ...getAppVersionInfo, ...(await dataPointCollector.getDeviceInfo()) };
  const attachments = createAttachments({ logFilePaths, storeState, deviceInfo });
  await BugReporterService.sendIssueReport({ description, attachments, backend: 'Sentry' });
};

const collect = async (userId: string) => {
  await fileTransport.configure();
  logger.info('Sending mobile logs to Sentry');
  await BugReporterService.addBackend(initSentryBackend(userId));
  await sendSentryFeedbackReport('Background Fetch Report');
};

/** The platform may have switched the log files off; they were on for the collection alone then. */
const restoreFileLogger = () => {
  const store = getBackgroundTaskStore();
  if (store && !store.getState().flags.enable_file_logger) fileTransport.disable();
};

const collectSafely = async (userId: string) => {
  try {
    const tooLate = () => new Error('The collection took too long');
    await withTimeLimit(collect(userId), LONGEST_COLLECTION, tooLate);
  } catch (error) {
    logger.error('Error sending remote logs to Sentry', error);
  } finally {
    restoreFileLogger();
  }
};

/** Those that have not begun, by the user they are for: each of them answers every push that came in the meantime. */
const waiting = new Map<string, Promise<void>>();
let last = Promise.resolve();

/** Sends what the device knows of its troubles to the platform's engineers. In turn, since each names its own user. */
export const collectLogs = (userId: string) => {
  const known = waiting.get(userId);
  if (known) return known;
  last = last.then(() => {
    waiting.delete(userId);
    return collectSafely(userId);
  });
  waiting.set(userId, last);
  return last;
};
