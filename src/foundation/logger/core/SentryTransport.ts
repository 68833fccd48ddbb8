/*
 * Maps log entries to the functions of a crash reporter that is handed in later. An error entry
 * becomes an exception when its data yields an error, otherwise a message. Whether reporting is
 * enabled is asked anew for each entry.
 */
import { BaseTransport, type LogEntry, LogLevel } from './BaseTransport';
import { toCrash } from './toCrash';

interface SentryFunctions {
  addBreadcrumb(entry: LogEntry): void;
  isEnabled(): boolean;
  captureException(error: Error, extra: Record<string, unknown>): void;
  captureMessage(entry: LogEntry): void;
}

/** Sends errors as reports, and everything else as breadcrumbs. Ignores entries before `init`. */
export class SentryTransport extends BaseTransport {
  private functions?: SentryFunctions;

  init(functions: SentryFunctions) {
    this.functions = functions;
  }

  handle(entry: LogEntry) {
    const { functions } = this;
    if (!functions?.isEnabled()) return;
    if (entry.level !== LogLevel.error) return functions.addBreadcrumb(entry);
    const { error, metadata } = toCrash(entry.data);
    if (!error) return functions.captureMessage(entry);
    // Metadata is spread last, so its own `message` or `tag` replaces the entry's.
    functions.captureException(error, { message: entry.message, tag: entry.tag, ...metadata });
  }
}
