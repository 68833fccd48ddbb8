/*
 * Turns log entries into calls on a crash reporter. Entries below error level become breadcrumbs
 * with the message and data; an error entry becomes a notification, with the rest of the entry
 * sorted into named sections.
 */
import { BaseTransport, type LogEntry, LogLevel } from './core/BaseTransport';
import { toCrash, toFacts } from './core/toCrash';

type Facts = Record<string, unknown>;

interface BugsnagReporter {
  leaveBreadcrumb(message: string, metadata?: Facts): void;
  notify(error: Error, sections: Record<string, Facts>): void;
}

/** Reports errors whatever their tag, so that failed API requests are included. Ignores entries before `init`. */
export class BugsnagTransport extends BaseTransport {
  private reporter?: BugsnagReporter;

  init(reporter: BugsnagReporter) {
    this.reporter = reporter;
  }

  override shouldLog(level: LogLevel, tag?: string) {
    return level === LogLevel.error || super.shouldLog(level, tag);
  }

  handle(entry: LogEntry) {
    const { message, data, ...facts } = entry;
    if (entry.level !== LogLevel.error) return this.reporter?.leaveBreadcrumb(message, toFacts(data));
    const { error, metadata } = toCrash(data);
    // Without a usable error in the data, the message becomes the error and the raw data goes
    // along.
    if (!error) return this.reporter?.notify(new Error(message), { errorMetadata: { ...facts, data } });
    this.reporter?.notify(error, toSections({ message, ...facts }, metadata));
  }
}

const toSections = (facts: Facts, metadata: Facts = {}): Record<string, Facts> => {
  // Debug facts get a section of their own, left out when empty. `toFacts` wraps a plain value, so
  // 'x' arrives as { data: 'x' }.
  const { errorDebugMetadata, ...errorMetadata } = metadata;
  const debugFacts = toFacts(errorDebugMetadata) ?? {};
  return {
    errorMetadata: { ...facts, ...errorMetadata },
    ...(Object.keys(debugFacts).length > 0 && { errorDebugMetadata: debugFacts }),
  };
};
