// The logger core, imported as `Logger_V2`.
export { type AppLogApiClient, type AppLogConfig, type AppLogEntry, AppLogTransport } from './AppLogTransport';
export { BaseLogger } from './BaseLogger';
export { BaseTransport } from './BaseTransport';
export { FileTransport } from './FileTransport';
export type { LogEntry } from './LogEntry';
export { Logger } from './Logger';
export { LogLevel } from './LogLevel';
export { SentryTransport } from './SentryTransport';
