import { files } from '@/platform/files';
import { LogLevel } from '../core/BaseTransport';
import { type LogFileSettings, RotatingLogFiles } from './RotatingLogFiles';

const DEFAULT_LOG_LEVEL_DISPLAY: Record<LogLevel, string> = { debug: 'D', info: 'I', warn: 'W', error: 'E' };

type LineFormatter = (level: LogLevel, text: string) => string;

/** Device time, since a log must show what the device believed. */
const formatLine: LineFormatter = (level, text) =>
  `${new Date().toISOString()} [${DEFAULT_LOG_LEVEL_DISPLAY[level]}] ${text}`;

interface Settings extends Partial<LogFileSettings> {
  formatter?: LineFormatter;
  /** Only debug lines are written. */
  logOnlyDebug?: boolean;
}

const MOST_EARLY_ERRORS = 20;

/**
 * Writes lines to the log files of this device, from the end of `configure` on. Of what came earlier only errors are
 * written, since they tell why a start went wrong.
 */
export class FileLoggerSingleton {
  private static instance?: FileLoggerSingleton;

  static getInstance() {
    FileLoggerSingleton.instance ??= new FileLoggerSingleton();
    return FileLoggerSingleton.instance;
  }

  formatter = formatLine;
  isDisabled = false;
  logOnlyDebug = false;
  private logFiles?: RotatingLogFiles;
  private earlyErrors: string[] = [];

  get isConfigured() {
    return this.logFiles !== undefined;
  }

  /** Fails when the device has no place for log files. */
  async configure({ formatter = formatLine, logOnlyDebug = false, ...settings }: Settings = {}) {
    this.formatter = formatter;
    this.logOnlyDebug = logOnlyDebug;
    const logFiles = new RotatingLogFiles({
      maximumFileSize: 1_048_576,
      maximumNumberOfFiles: 4,
      logsDirectory: `${files.documentDirectory}logs`,
      ...settings,
    });
    await Promise.all([logFiles.list(), this.logFiles?.flush()]);
    this.logFiles = logFiles;
    for (const line of this.earlyErrors.splice(0)) logFiles.add(line);
  }

  debug(text: string) {
    this.writeToFile(LogLevel.debug, text);
  }

  info(text: string) {
    this.writeToFile(LogLevel.info, text);
  }

  warn(text: string) {
    this.writeToFile(LogLevel.warn, text);
  }

  /** Written without delay, since the app may be about to end. */
  error(text: string) {
    this.writeToFile(LogLevel.error, text);
    this.flush();
  }

  /** Writes what still waits. Never fails. */
  async flush() {
    await this.logFiles?.flush();
  }

  /** The paths of the log files, oldest first, with everything written that was logged before. */
  async getLogFilePaths() {
    await this.flush();
    const existing = (await this.logFiles?.list()) ?? [];
    return existing.map(({ path }) => path);
  }

  async deleteLogFiles() {
    await this.logFiles?.deleteAll();
  }

  async readCurrentLogAsString() {
    try {
      const path = (await this.getLogFilePaths()).at(-1);
      return path === undefined ? '' : await files.read(path);
    } catch {
      return '';
    }
  }

  /** Whether a line of that level would be written at present. */
  takes(level: LogLevel) {
    if (this.isDisabled || (this.logOnlyDebug && level !== LogLevel.debug)) return false;
    return this.isConfigured || level === LogLevel.error;
  }

  private writeToFile(level: LogLevel, text: string) {
    if (!this.takes(level)) return;
    const line = this.formatter(level, text);
    if (this.logFiles) this.logFiles.add(line);
    else this.earlyErrors = [...this.earlyErrors, line].slice(-MOST_EARLY_ERRORS);
  }
}
