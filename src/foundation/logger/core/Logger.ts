import { maskSecrets } from '@/foundation/masking/maskSecrets';
import { maskText } from '@/foundation/masking/maskText';
import { type BaseTransport, isAtLeast, type LogEntry, LogLevel, passesFilter, type TagFilter } from './BaseTransport';

interface LoggerSettings {
  transports: readonly BaseTransport[];
  logLevel: LogLevel;
  tagFilter?: TagFilter;
}

/** Limits how much data is copied and masked per entry. Without it, logging a whole menu would take long. */
const MAX_MEMBERS = 3000;

/** Masks the secrets of every entry and passes it to the transports that log it. Never throws. */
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
    const receivers = transports.filter((transport) => transport.shouldLog(level, tag));
    if (receivers.length === 0) return;
    const entry = { level, message: maskText(message), data: maskSecrets(data, MAX_MEMBERS), tag };
    for (const transport of receivers) deliver(transport, entry);
  }
}

const deliver = (transport: BaseTransport, entry: LogEntry) => {
  try {
    transport.handle(entry);
  } catch {
    // Logging this error would only fail again. The other transports still get the entry.
  }
};
