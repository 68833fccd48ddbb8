import { BugReporterService, initSentryBackend } from '@/diagnostics/bugReports/BugReporterService';
import { createAttachments } from '@/diagnostics/bugReports/createAttachments';
import { isRecord } from '@/foundation/collections/guards';
import { finishInPieces } from '@/foundation/finishInPieces';
import { fileTransport, logger } from '@/foundation/logger';
import { RETRACTED_MARKER } from '@/foundation/masking/markers';
import { maskSecrets } from '@/foundation/masking/maskSecrets';
import { withTimeLimit } from '@/foundation/withTimeLimit';
import { appInformation } from '@/platform/appInformation';
import type { RootState } from '@/rdx/allReducers';
import { getBackgroundTaskStore, SILENT_NOTIFICATION_TYPES } from './backgroundTaskStore';
import { dataPointCollector } from './dataPointCollector';

/** Of each slice. A kitchen at its busiest has a few thousand. */
const MOST_MEMBERS = 20_000;

/** These records are withheld whole, whatever they hold. */
const withholdRecords = ({ session, accountRecovery, ...others }: RootState) => {
  const { generateAccountState } = accountRecovery;
  return {
    ...others,
    session: { generic: session.generic, credentials: RETRACTED_MARKER },
    accountRecovery: {
      ...accountRecovery,
      generateAccountState: { ...generateAccountState, ...(generateAccountState.data && { data: RETRACTED_MARKER }) },
    },
  };
};

/** A copy of the state without its secrets, made slice by slice. */
export function* getRetractedStoreState(state: RootState) {
  const copy: Record<string, unknown> = {};
  for (const [name, slice] of Object.entries(withholdRecords(state))) {
    copy[name] = maskSecrets(slice, MOST_MEMBERS);
    yield;
  }
  return copy;
}

/** What the app does for pushes that nobody sees. */
export const take = async (data: unknown) => {
  if (!isRecord(data)) return;
  const payload = isRecord(data.data) ? data.data : data;
  const { type, user_id: userId } = payload;
  if (typeof type === 'string' && SILENT_NOTIFICATION_TYPES.includes(type) && userId) await collectLogs(String(userId));
};

export const getUserId = () => getBackgroundTaskStore()?.getState().session.generic.userId;

const LONGEST_COLLECTION = 180_000;

const getAppVersionInfo = {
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
