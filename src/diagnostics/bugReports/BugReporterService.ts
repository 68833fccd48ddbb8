import { SentryBackend } from './SentryBackend';
import type { BugReport, BugReportAttachment, BugReporterServiceBackend } from './types';

/** Sends bug reports to its backends. If one of them fails, the caller gets the error. */
export class BugReporterServiceClient {
  constructor(private backends: readonly BugReporterServiceBackend[]) {}

  /** Replaces a backend of the same name, because only the first one would get reports. */
  async addBackend(backend: BugReporterServiceBackend) {
    this.backends = [...this.backends.filter(({ name }) => name !== backend.name), backend];
  }

  /** Sends to all backends, and returns the links to the reports, one per line. */
  async sendReport(description: string, attachments: BugReportAttachment[]) {
    const reports = this.backends.map((one) => one.sendReport({ description, attachments, backend: one.name }));
    const results = await Promise.all(reports);
    return results.map(({ reportLink, permalink }) => reportLink ?? permalink ?? '').join('\n');
  }

  /** Sends to the backend that the report names, if there is one. */
  async sendIssueReport(report: BugReport) {
    await this.backends.find(({ name }) => name === report.backend)?.sendReport(report);
  }
}

/** The app's client. Callers add their backend before they send a report. */
export const BugReporterService = new BugReporterServiceClient([]);

export const initSentryBackend = (userId: string) =>
  new SentryBackend({ getConfig: async () => ({ reportedBy: `Merchant App logs for user: ${userId}` }) });
