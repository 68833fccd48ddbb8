import { FileLoggerSingleton } from '../files/FileLoggerSingleton';
import { toJsonText } from '../files/toJsonText';
import { truncate } from '../truncate';
import { BaseTransport, type LogEntry, type LogLevel } from './BaseTransport';

/** Formats an entry as one line, even if its message has line breaks. */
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

  /** Writes the buffered entries at once. */
  flush() {
    return this.fileLogger.flush();
  }

  getLogFilePaths() {
    return this.fileLogger.getLogFilePaths();
  }

  /** False while the file logger discards such entries. The logger then doesn't spend time on masking and formatting them. */
  shouldLog(level: LogLevel, tag?: string) {
    return super.shouldLog(level, tag) && this.fileLogger.accepts(level);
  }

  handle(entry: LogEntry) {
    this.fileLogger[entry.level](formatEntry(entry));
  }
}
