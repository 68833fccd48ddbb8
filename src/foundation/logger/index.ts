export { type AppLogApiClient, type AppLogConfig, type AppLogEntry, type LogEntry, LogLevel } from './core';
export { appLogTransport, bugsnagTransport, fileTransport, logger, sentryTransport } from './logger';
