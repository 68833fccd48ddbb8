import { BugReporterService, initSentryBackend } from '@/diagnostics/bugReports/BugReporterService';
import { createAttachments } from '@/diagnostics/bugReports/createAttachments';
import { isRecord } from '@/foundation/collections/guards';
import { fileTransport, logger } from '@/foundation/logger';
import { RETRACTED_MARKER } from '@/foundation/masking/markers';
import { maskSecrets } from '@/foundation/masking/maskSecrets';
import { runInChunks } from '@/foundation/runInChunks';
import { withTimeLimit } from '@/foundation/withTimeLimit';
import { appInformation } from '@/platform/appInformation';
import type { RootState } from '@/rdx/allReducers';
import { getBackgroundTaskStore, SILENT_NOTIFICATION_TYPES } from './backgroundTaskStore';
import { dataPointCollector } from './dataPointCollector';

/** Maximum number of members that are copied from each slice. Even a very busy kitchen has only a few thousand. */
const MAX_MEMBERS = 20_000;

/** Replaces these records completely, whatever they contain. */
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
    copy[name] = maskSecrets(slice, MAX_MEMBERS);
    yield;
  }
  return copy;
}

/** Handles push notifications that aren't shown. */
export const handlePush = async (data: unknown) => {
  if (!isRecord(data)) return;
  const payload = isRecord(data.data) ? data.data : data;
  const { type, user_id: userId } = payload;
  if (typeof type === 'string' && SILENT_NOTIFICATION_TYPES.includes(type) && userId) await collectLogs(String(userId));
};

export const getUserId = () => getBackgroundTaskStore()?.getState().session.generic.userId;

const COLLECTION_TIMEOUT_MS = 180_000;

const getAppVersionInfo = {
  appVersion: appInformation.version,
  buildVersion: appInformation.buildNumber,
  bundleIdentifier: appInformation.applicationId,
};

const sendSentryFeedbackReport = async (description: string) => {
  const logFilePaths = await fileTransport.getLogFilePaths();
  const store = getBackgroundTaskStore();
  const storeState = store && (await runInChunks(getRetractedStoreState(store.getState())));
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

/** If the platform has disabled the log files, they were enabled only for the collection. */
const restoreFileLogger = () => {
  const store = getBackgroundTaskStore();
  if (store && !store.getState().flags.enable_file_logger) fileTransport.disable();
};

const collectSafely = async (userId: string) => {
  try {
    const tooLate = () => new Error('The collection took too long');
    await withTimeLimit(collect(userId), COLLECTION_TIMEOUT_MS, tooLate);
  } catch (error) {
    logger.error('Error sending remote logs to Sentry', error);
  } finally {
    restoreFileLogger();
  }
};

/** Collections that haven't started yet, by user. Further pushes for the same user share them. */
const queued = new Map<string, Promise<void>>();
let last = Promise.resolve();

/** Sends the device's logs and state to the platform's engineers. One collection at a time, because each sets its own user. */
export const collectLogs = (userId: string) => {
  const known = queued.get(userId);
  if (known) return known;
  last = last.then(() => {
    queued.delete(userId);
    return collectSafely(userId);
  });
  queued.set(userId, last);
  return last;
};
