import { files } from '@/platform/files';
import { LogLevel } from '../core/BaseTransport';
import { type LogFileSettings, RotatingLogFiles } from './RotatingLogFiles';

const DEFAULT_LOG_LEVEL_DISPLAY: Record<LogLevel, string> = { debug: 'D', info: 'I', warn: 'W', error: 'E' };

type LineFormatter = (level: LogLevel, text: string) => string;

/** Uses the device's own time, not the corrected one, so that the log shows a wrong clock. */
const formatLine: LineFormatter = (level, text) =>
  `${new Date().toISOString()} [${DEFAULT_LOG_LEVEL_DISPLAY[level]}] ${text}`;

interface Settings extends Partial<LogFileSettings> {
  formatter?: LineFormatter;
  /** When true, only debug lines are written. */
  logOnlyDebug?: boolean;
}

const MAX_EARLY_ERRORS = 20;

/**
 * Writes lines to the device's log files once `configure` has finished. Of the lines before that, only the latest errors
 * are kept and written then, because they can explain a failed start.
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

  /** Rejects when the device can't store log files. */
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

  /** Written immediately, because the app may be about to crash. */
  error(text: string) {
    this.writeToFile(LogLevel.error, text);
    this.flush();
  }

  /** Writes the buffered lines. Never rejects. */
  async flush() {
    await this.logFiles?.flush();
  }

  /** Writes the buffered lines, then returns the paths of the log files, oldest first. */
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

  /** True when a line of this level would currently be written. */
  accepts(level: LogLevel) {
    if (this.isDisabled || (this.logOnlyDebug && level !== LogLevel.debug)) return false;
    return this.isConfigured || level === LogLevel.error;
  }

  private writeToFile(level: LogLevel, text: string) {
    if (!this.accepts(level)) return;
    const line = this.formatter(level, text);
    if (this.logFiles) this.logFiles.add(line);
    else this.earlyErrors = [...this.earlyErrors, line].slice(-MAX_EARLY_ERRORS);
  }
}
