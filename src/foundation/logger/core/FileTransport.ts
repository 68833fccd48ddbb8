import { FileLoggerSingleton } from '../files/FileLoggerSingleton';
import { toJsonText } from '../files/toJsonText';
import { truncate } from '../truncate';
import { BaseTransport, type LogEntry, type LogLevel } from './BaseTransport';

/** Message, tag and data of an entry on one line, whatever the message holds. */
const formatEntry = ({ message, tag, data }: LogEntry) => {
  const parts = [message.replace(/\r?\n/g, '\\n'), tag && `#${tag}`, data !== undefined && toJsonText(data)];
  return truncate(parts.filter(Boolean).join(' '));
};

/** Writes each entry as one line to the log files, once it is configured. */
export class FileTransport extends BaseTransport {
  private readonly fileLogger = FileLoggerSingleton.getInstance();

  async configure() {
    this.fileLogger.isDisabled = false;
    await this.fileLogger.configure();
  }

  disable() {
    this.fileLogger.isDisabled = true;
  }

  /** Writes the entries of the last moment, which wait to be written together. */
  flush() {
    return this.fileLogger.flush();
  }

  getLogFilePaths() {
    return this.fileLogger.getLogFilePaths();
  }

  /** An entry that nobody takes costs nothing: at the start, each request would be masked and written out for nothing. */
  shouldLog(level: LogLevel, tag?: string) {
    return super.shouldLog(level, tag) && this.fileLogger.takes(level);
  }

  handle(entry: LogEntry) {
    this.fileLogger[entry.level](formatEntry(entry));
  }
}
