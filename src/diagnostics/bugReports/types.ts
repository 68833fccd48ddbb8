export interface BugReportAttachment {
  /** Where the content is: a file of the app, a picture, or an address that another app lends. */
  uri?: string;
  /** The content itself, when there is no file. */
  string?: string;
  /** MIME type. */
  type: string;
  /** As the receiver sees it. */
  name: string;
  group: 'screenshots' | 'logs' | 'extra';
}

export interface BugReport {
  description: string;
  attachments: BugReportAttachment[];
  /** The name of the backend that it is for. */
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

/** Somewhere that bug reports can go. Each asks for its configuration anew with every report. */
export abstract class BugReporterServiceBackend {
  abstract readonly name: string;
  abstract sendReport(report: BugReport): Promise<BugReportResult>;
}
