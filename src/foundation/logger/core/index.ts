// The logger core, imported as `Logger_V2`.
export { type AppLogApiClient, type AppLogConfig, type AppLogEntry, AppLogTransport } from './AppLogTransport';
export { BaseLogger } from './BaseLogger';
export type { LogEntry } from './BaseTransport';
export { BaseTransport, LogLevel } from './BaseTransport';
export { FileTransport } from './FileTransport';
export { Logger } from './Logger';
export { SentryTransport } from './SentryTransport';
