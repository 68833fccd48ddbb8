/*
 * Posts a bug report to Slack through file uploads alone. The first upload carries the report's
 * text as its comment and opens a thread, whose timestamp is read from the reply. The attachments
 * are then uploaded into that thread side by side. A reply counts as a success only if its body
 * says `ok`, whatever the HTTP status.
 */
import { bool, dictionary, invalid, list, optional, record, repair, text } from '@/api/contract/schema';
import { outgoingFiles } from '@/platform/outgoingFiles';
import type { OutgoingFile } from '@/platform/outgoingFiles/contract';
import { readAttachment } from './createAttachments';
import { post, promiseRetry } from './post';
import { type BugReport, BugReporterServiceBackend } from './types';

interface Config {
  slackAuthToken?: string;
  title?: string;
  appVersion: string;
  reportedBy: string;
}

interface Settings {
  getConfig: () => Promise<Config>;
  /** Where the Slack Web API is. */
  apiUrl?: string;
}

/**
 * Slack's names for the MIME types. `sendReport` uses 'text' for types that aren't listed.
 */
const fileTypes: Record<string, string> = { 'image/png': 'png', 'application/json': 'json', 'text/plain': 'text' };

/**
 * Maps a channel to the messages that share the file there; `ts` identifies a message.
 */
const shares = optional(dictionary(list(record({ ts: optional(text) }))));
const upload = record({
  ok: bool,
  error: optional(text),
  file: optional(record({ permalink: optional(text), shares: optional(record({ private: shares, public: shares })) })),
});

/**
 * An unreadable reply counts as a failure, so `requireOk` throws for it.
 */
const readReply = (reply: unknown) => {
  const read = repair(upload, reply);
  return read === invalid ? { ok: false } : read;
};

/**
 * The text becomes an `AbortError` in `post`, so a rate limit isn't retried. A missing or
 * non-numeric header gives 0 seconds.
 */
const explain = ({ status, headers }: Response) =>
  status === 429
    ? `Rate-limit has been reached, may retry this request in ${Number(headers.get('retry-after')) || 0} seconds`
    : undefined;

type Fields = Record<string, string | OutgoingFile | undefined>;

const slackFilesUpload = async (apiUrl: string, fields: Fields) => {
  const form = new FormData();
  // Undefined fields are left out, which lets `sendReport` pass both `file` and `content` although
  // just one of them is set.
  for (const [name, value] of Object.entries(fields)) {
    if (typeof value === 'object') outgoingFiles.addToForm(form, name, value);
    else if (value !== undefined) form.append(name, value);
  }
  const reply = await post({
    url: `${apiUrl}/api/files.upload`,
    body: form,
    unknownError: 'Unknown API error',
    getError: (body) => readReply(body).error,
    explain,
  });
  return readReply(reply);
};

/** Slack reports errors in successful responses, too. */
const requireOk = ({ ok, error }: ReturnType<typeof readReply>) => {
  if (!ok) throw new Error(`[SlackBackend] Error: ${error}`);
};

/**
 * Empty parts are dropped, so an empty description leaves no gap between the title and the
 * version.
 */
const getText = ({ title = 'Internal issue report', appVersion, reportedBy }: Config, description: string) =>
  [title, description, `App version: ${appVersion}\nReported by ${reportedBy}`].filter(Boolean).join('\n\n');

/** Returns the id of the first message. The files are posted in its thread. */
const getThread = ({ file }: ReturnType<typeof readReply>, channel: string) => {
  // `channel` has to be the key that Slack uses in its reply. Private shares are looked up before
  // public ones.
  const found = file?.shares?.private?.[channel] ?? file?.shares?.public?.[channel] ?? [];
  // No share at all is refused as well, since there would be no thread to post into.
  if (found.length !== 1) throw new Error('[SlackBackend] Expected one thread for file, but got multiple');
  const [thread] = found;
  if (!thread?.ts) throw new Error('[SlackBackend] Expected thread.ts to exist');
  return thread.ts;
};

/** Posts reports into a Slack channel, their files into the thread below. */
export class SlackBackend extends BugReporterServiceBackend {
  readonly name = 'Slack';

  constructor(private readonly settings: Settings) {
    super();
  }

  async sendReport({ description, attachments, slackChannel, slackInitialAttachment }: BugReport) {
    const { getConfig, apiUrl = 'https://slack.com' } = this.settings;
    const config = await getConfig();
    if (!slackChannel) throw new Error("[SlackBackend] Channel wasn't provided, but is required");
    const shared = { token: config.slackAuthToken ?? '', channels: slackChannel };
    const file = slackInitialAttachment && (await readAttachment(slackInitialAttachment));
    // An upload needs a file or some content, so this text stands in when there is no initial
    // attachment.
    const content = file ? undefined : '<empty-attachment>';
    // One retry, after a second. It covers requests that throw, but not replies without `ok`,
    // which are checked afterwards.
    const first = await promiseRetry(
      () => slackFilesUpload(apiUrl, { ...shared, initial_comment: getText(config, description), file, content }),
      { retries: 1 },
    );
    requireOk(first);
    const uploads = attachments.map(async (attachment) => {
      const { name, type } = attachment;
      // Read per attachment, so a report without attachments succeeds even if the reply names no
      // thread.
      const thread_ts = getThread(first, slackChannel);
      const filetype = fileTypes[type] ?? 'text';
      const fields = { title: name, filename: name, thread_ts, filetype, file: await readAttachment(attachment) };
      requireOk(await slackFilesUpload(apiUrl, { ...shared, ...fields }));
    });
    await Promise.all(uploads);
    return { reportLink: first.file?.permalink };
  }
}
