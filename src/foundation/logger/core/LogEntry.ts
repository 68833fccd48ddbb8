import type { LogLevel } from './LogLevel';

/** What the logger hands to its transports; no secret is left in it. */
export interface LogEntry {
  level: LogLevel;
  message: string;
  data?: unknown;
  tag?: string;
}
