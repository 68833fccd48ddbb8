import { BugReporterServiceClient } from './BugReporterServiceClient';
import { SentryBackend } from './SentryBackend';

/** The app's own client; who sends a report first adds its backend. */
export const BugReporterService = new BugReporterServiceClient([]);

export const initSentryBackend = (userId: string) =>
  new SentryBackend({ getConfig: async () => ({ reportedBy: `Merchant App logs for user: ${userId}` }) });
