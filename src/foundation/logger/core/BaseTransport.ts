import type { LogEntry } from './LogEntry';
import { isAtLeast, LogLevel } from './LogLevel';
import { passesFilter, type TagFilter } from './tagFilter';

/** One destination of log entries. */
export abstract class BaseTransport {
  constructor(
    private readonly minimumLevel: LogLevel = LogLevel.debug,
    private readonly tagFilter?: TagFilter,
  ) {}

  abstract handle(entry: LogEntry): void;

  shouldLog(level: LogLevel, tag?: string) {
    return this.isLogLevelEnabled(level) && this.hasValidTag(tag);
  }

  isLogLevelEnabled(level: LogLevel) {
    return isAtLeast(level, this.minimumLevel);
  }

  hasValidTag(tag?: string) {
    return passesFilter(this.tagFilter, tag);
  }
}
