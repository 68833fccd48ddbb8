/*
 * Sends a bug report to Sentry in two steps: a captured message yields an event id, and the
 * feedback that refers to this id carries the text and the files. A file that can't be read is
 * logged and left out, whereas any other failure rejects with a prefixed message.
 */
import { logger } from '@/foundation/logger';
import { crashReporters } from '@/platform/crashReporters';
import type { SentryAttachment } from '@/platform/crashReporters/contract';
import { readAttachment } from './createAttachments';
import { getErrorMessage } from './post';
import { type BugReport, type BugReportAttachment, BugReporterServiceBackend } from './types';

interface Config {
  reportedBy: string;
}

/** Converts one file after another, so that only one of them is in memory twice. */
const convertToSentryAttachments = async (attachments: readonly BugReportAttachment[]) => {
  const converted: SentryAttachment[] = [];
  for (const attachment of attachments) {
    try {
      const { name, type, bytes } = await readAttachment(attachment);
      converted.push({ filename: name, data: bytes, contentType: type, attachmentType: 'event.attachment' });
    } catch (error) {
      logger.warn(`[SentryBackend] Failed to process attachment: ${attachment.name}`, error);
    }
  }
  return converted;
};

/** Sends reports as user feedback, through the SDK that also reports crashes. */
export class SentryBackend extends BugReporterServiceBackend {
  readonly name = 'Sentry';

  constructor(private readonly settings: { getConfig: () => Promise<Config> }) {
    super();
  }

  async sendReport({ description, attachments }: Pick<BugReport, 'description' | 'attachments'>) {
    try {
      const { reportedBy } = await this.settings.getConfig();
      const sentry = await crashReporters.sentry;
      if (!sentry) throw new Error('Sentry was not started');
      // Comes before the feedback, which needs the id. With the description '' the event is titled
      // 'Sentry Feedback', while the feedback's message stays empty.
      const associatedEventId = sentry.captureMessage(description || 'Sentry Feedback', {});
      const files = await convertToSentryAttachments(attachments);
      await sentry.sendFeedback({ name: reportedBy, message: description, associatedEventId }, files);
      // There is no link to return, so `BugReporterServiceClient.sendReport` puts an empty line in
      // its place.
      return {};
    } catch (error) {
      throw new Error(`[SentryBackend] Failed to send report: ${getErrorMessage(error)}`);
    }
  }
}
