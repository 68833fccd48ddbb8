import { maskSecrets } from '@/foundation/masking/maskSecrets';
import { maskText } from '@/foundation/masking/maskText';
import { type BaseTransport, isAtLeast, type LogEntry, LogLevel, passesFilter, type TagFilter } from './BaseTransport';

interface LoggerSettings {
  transports: readonly BaseTransport[];
  logLevel: LogLevel;
  tagFilter?: TagFilter;
}

/** More than any record holds that somebody reads; a whole menu would only cost time. */
const MOST_MEMBERS = 3000;

/** Hands every entry, with its secrets masked, to the transports that want it. Never throws. */
export class Logger {
  constructor(private readonly settings: LoggerSettings) {}

  debug(message: string, data?: unknown, tag?: string) {
    this.log({ level: LogLevel.debug, message, data, tag });
  }

  info(message: string, data?: unknown, tag?: string) {
    this.log({ level: LogLevel.info, message, data, tag });
  }

  warn(message: string, data?: unknown, tag?: string) {
    this.log({ level: LogLevel.warn, message, data, tag });
  }

  error(message: string, data?: unknown, tag?: string) {
    this.log({ level: LogLevel.error, message, data, tag });
  }

  private log({ level, message, data, tag }: LogEntry) {
    const { transports, logLevel, tagFilter } = this.settings;
    if (!isAtLeast(level, logLevel) || !passesFilter(tagFilter, tag)) return;
    const takers = transports.filter((transport) => transport.shouldLog(level, tag));
    if (takers.length === 0) return;
    const entry = { level, message: maskText(message), data: maskSecrets(data, MOST_MEMBERS), tag };
    for (const transport of takers) deliver(transport, entry);
  }
}

const deliver = (transport: BaseTransport, entry: LogEntry) => {
  try {
    transport.handle(entry);
  } catch {
    // Logging this would only fail again; the other transports still take the entry.
  }
};
