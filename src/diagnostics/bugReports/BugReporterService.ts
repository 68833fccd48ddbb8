import { SentryBackend } from './SentryBackend';
import type { BugReport, BugReportAttachment, BugReporterServiceBackend } from './types';

/** Hands bug reports to the backends that it holds. Their failures are the caller's. */
export class BugReporterServiceClient {
  constructor(private backends: readonly BugReporterServiceBackend[]) {}

  /** Takes the place of an earlier one of that name: only the first of a name would get reports. */
  async addBackend(backend: BugReporterServiceBackend) {
    this.backends = [...this.backends.filter(({ name }) => name !== backend.name), backend];
  }

  /** Sends to all backends, and gives the addresses of their reports, one a line. */
  async sendReport(description: string, attachments: BugReportAttachment[]) {
    const reports = this.backends.map((one) => one.sendReport({ description, attachments, backend: one.name }));
    const results = await Promise.all(reports);
    return results.map(({ reportLink, permalink }) => reportLink ?? permalink ?? '').join('\n');
  }

  /** Sends to the one backend that the report names; to nobody when there is none. */
  async sendIssueReport(report: BugReport) {
    await this.backends.find(({ name }) => name === report.backend)?.sendReport(report);
  }
}

/** The app's own client; who sends a report first adds its backend. */
export const BugReporterService = new BugReporterServiceClient([]);

export const initSentryBackend = (userId: string) =>
  new SentryBackend({ getConfig: async () => ({ reportedBy: `Merchant App logs for user: ${userId}` }) });
