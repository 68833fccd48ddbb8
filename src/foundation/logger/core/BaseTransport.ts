export const LogLevel = { debug: 'debug', info: 'info', warn: 'warn', error: 'error' } as const;
export type LogLevel = (typeof LogLevel)[keyof typeof LogLevel];

/** Lowest first. */
const ORDER: readonly LogLevel[] = ['debug', 'info', 'warn', 'error'];

export const isAtLeast = (level: LogLevel, minimum: LogLevel) => ORDER.indexOf(level) >= ORDER.indexOf(minimum);

/** What the logger passes to its transports. Secrets are already masked. */
export interface LogEntry {
  level: LogLevel;
  message: string;
  data?: unknown;
  tag?: string;
}

/** Lets only the listed tags pass, or all others. Entries without a tag pass only an `exclude` filter. */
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
