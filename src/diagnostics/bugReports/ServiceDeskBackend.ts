/*
 * Files a bug report as a service desk request, then adds its attachments. The request has to
 * exist first, because the files are uploaded to temporary ids and these are then attached to its
 * `issueId`. Each of the three steps has its own retries, so a failed upload doesn't create the
 * request again. Replies are checked against the schemas below before their fields are used.
 */
import { invalid, list, optional, record, repair, text } from '@/api/contract/schema';
import { outgoingFiles } from '@/platform/outgoingFiles';
import { readAttachment } from './createAttachments';
import { getErrorMessage, post, promiseRetry, ServiceDeskAttachmentError } from './post';
import { type BugReport, type BugReportAttachment, BugReporterServiceBackend } from './types';

interface Config {
  /** Base address of the service desk's REST API. */
  serviceDeskUrl: string;
  serviceDeskId: string;
  requestTypeId: string;
  /** The whole Authorization header. */
  serviceDeskAuthToken: string;
  title: string;
  appVersion: string;
  reportedBy: string;
  additionalRequestFieldValues?: Record<string, unknown> & { labels?: string[] };
}

/**
 * Up to four attempts, with pauses of 1, 2 and 4 seconds between them. An `AbortError` ends them
 * early.
 */
const RETRIES = { retries: 3 };

const failure = record({ errorMessage: optional(text) });
const createdRequest = record({ issueId: optional(text), _links: optional(record({ agent: optional(text) })) });
const attachedFiles = record({
  temporaryAttachments: list(record({ temporaryAttachmentId: optional(text) })),
});

/**
 * With undefined, `post` falls back to its `unknownError` text.
 */
const getError = (reply: unknown) => {
  const read = repair(failure, reply);
  return read === invalid ? undefined : read.errorMessage;
};

/**
 * Objects go out as JSON, forms as they are. The caller's headers are spread last, so they win
 * over the common ones.
 */
const send = (config: Config, path: string, body: FormData | object, headers: Record<string, string> = {}) => {
  const isForm = body instanceof FormData;
  return post({
    url: `${config.serviceDeskUrl}${path}`,
    headers: {
      ...(!isForm && { 'Content-Type': 'application/json' }),
      'X-Atlassian-Token': 'no-check',
      Authorization: config.serviceDeskAuthToken,
      ...headers,
    },
    body: isForm ? body : JSON.stringify(body),
    unknownError: 'Unknown Service Desk API error',
    getError,
    // `post` asks this before it reads the body, and turns the text into an `AbortError`. A wrong
    // token is therefore not tried four times.
    explain: ({ status }) => (status === 401 ? "Invalid FF value for 'bugReporter.service_desk_token'" : undefined),
  });
};

const EXPERIMENTAL = { 'X-ExperimentalApi': 'opt-in' };

/**
 * Additional field values may replace the summary and the description, as they are spread after
 * them. Labels come last and are merged: ['a'] from the configuration and ['b'] from the report
 * give ['a', 'b'].
 */
const createServiceDeskTicket = async (config: Config, { description, additionalLabels = [] }: BugReport) => {
  const { serviceDeskId, requestTypeId, title, appVersion, reportedBy, additionalRequestFieldValues } = config;
  const reply = await send(config, '/request', {
    serviceDeskId,
    requestTypeId,
    requestFieldValues: {
      summary: title,
      description: `${description}\n\nApp version: ${appVersion}\nReported by ${reportedBy}`,
      ...additionalRequestFieldValues,
      labels: [...(additionalRequestFieldValues?.labels ?? []), ...additionalLabels],
    },
  });
  return repair(createdRequest, reply);
};

/** Uploads the files and returns their temporary ids, with which they are attached to a request. */
const attachFileToServiceDeskTicket = async (config: Config, attachments: readonly BugReportAttachment[]) => {
  // Read once, outside the retries, so that another attempt doesn't read and mask the files again.
  const files = await Promise.all(attachments.map(readAttachment));
  const reply = await promiseRetry(() => {
    // Each attempt fills a form of its own.
    const form = new FormData();
    for (const file of files) outgoingFiles.addToForm(form, 'file', file);
    return send(config, `/servicedesk/${config.serviceDeskId}/attachTemporaryFile`, form, EXPERIMENTAL);
  }, RETRIES);
  const read = repair(attachedFiles, reply);
  // `flatMap` drops the empty array, so a file without an id disappears: 't1' and undefined give
  // ['t1'].
  return read === invalid ? [] : read.temporaryAttachments.flatMap(({ temporaryAttachmentId: id }) => id || []);
};

const createServiceDeskAttachment = (config: Config, issueId: string, temporaryAttachmentIds: string[]) =>
  send(
    config,
    `/request/${encodeURIComponent(issueId)}/attachment`,
    { temporaryAttachmentIds, public: true },
    EXPERIMENTAL,
  );

/**
 * Uploads each group of files in a request of its own, all at the same time, then attaches all ids
 * with a single request.
 */
const attachAll = async (config: Config, issueId: string, attachments: readonly BugReportAttachment[]) => {
  try {
    const groups = new Map<string, BugReportAttachment[]>();
    for (const one of attachments) groups.set(one.group, [...(groups.get(one.group) ?? []), one]);
    const uploads = [...groups.values()].map((group) => attachFileToServiceDeskTicket(config, group));
    const ids = (await Promise.all(uploads)).flat();
    // Without ids, as for a report without attachments, nothing is sent.
    if (ids.length > 0) await promiseRetry(() => createServiceDeskAttachment(config, issueId, ids), RETRIES);
  } catch (error) {
    // Whether reading, uploading or attaching failed, this type tells the caller that the request
    // itself exists.
    throw new ServiceDeskAttachmentError(`Failed to attach file(s) to ticket: ${getErrorMessage(error)}`);
  }
};

/** Creates a customer request for each report at a Jira Service Management service desk. */
export class ServiceDeskBackend extends BugReporterServiceBackend {
  readonly name = 'ServiceDesk';

  constructor(private readonly settings: { getConfig: () => Promise<Config> }) {
    super();
  }

  async sendReport(report: BugReport) {
    const config = await this.settings.getConfig();
    const created = await promiseRetry(() => createServiceDeskTicket(config, report), RETRIES);
    // Stands outside the retries: a reply without an id fails at once instead of creating another
    // request.
    if (created === invalid || !created.issueId) throw new Error('Missing created issueId');
    await attachAll(config, created.issueId, report.attachments);
    return { reportLink: created._links?.agent };
  }
}
