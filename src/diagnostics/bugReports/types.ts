export interface BugReportAttachment {
  /** The address of the content: a file of the app, a picture, or a content address of another app. */
  uri?: string;
  /** The content itself, when there is no file. */
  string?: string;
  /** MIME type. */
  type: string;
  /** The file name that the receiver sees. */
  name: string;
  group: 'screenshots' | 'logs' | 'extra';
}

export interface BugReport {
  description: string;
  attachments: BugReportAttachment[];
  /** The name of the backend that gets the report. */
  backend: string;
  /** Service desk only. */
  additionalLabels?: string[];
  /** Slack only. */
  slackChannel?: string;
  slackInitialAttachment?: BugReportAttachment;
}

interface BugReportResult {
  /** Where the report can be read, if the backend has such an address. */
  reportLink?: string;
  permalink?: string;
}

/** A destination for bug reports. It reads its configuration again for each report. */
export abstract class BugReporterServiceBackend {
  abstract readonly name: string;
  abstract sendReport(report: BugReport): Promise<BugReportResult>;
}
