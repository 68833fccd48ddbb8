import { FileLoggerSingleton } from '../files/FileLoggerSingleton';
import { formatEntry } from '../files/formatEntry';
import { BaseTransport } from './BaseTransport';
import type { LogEntry } from './LogEntry';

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

  handle(entry: LogEntry) {
    this.fileLogger[entry.level](formatEntry(entry));
  }
}
