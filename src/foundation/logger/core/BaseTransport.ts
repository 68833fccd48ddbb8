export const LogLevel = { debug: 'debug', info: 'info', warn: 'warn', error: 'error' } as const;
export type LogLevel = (typeof LogLevel)[keyof typeof LogLevel];

/** Lowest first, as the log files number them. */
const ORDER: readonly LogLevel[] = ['debug', 'info', 'warn', 'error'];

export const isAtLeast = (level: LogLevel, minimum: LogLevel) => ORDER.indexOf(level) >= ORDER.indexOf(minimum);

/** What the logger hands to its transports; no secret is left in it. */
export interface LogEntry {
  level: LogLevel;
  message: string;
  data?: unknown;
  tag?: string;
}

/** Either only the listed tags pass, or all but them; an entry without a tag passes the second kind. */
export type TagFilter = { include: readonly string[] } | { exclude: readonly string[] };

export const passesFilter = (filter: TagFilter | undefined, tag: string | undefined) => {
  if (!filter) return true;
  if ('include' in filter) return tag !== undefined && filter.include.includes(tag);
  return tag === undefined || !filter.exclude.includes(tag);
};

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
