export { type AppLogApiClient, type AppLogConfig, type AppLogEntry, LogLevel } from './core';
export { appLogTransport, bugsnagTransport, fileTransport, logger, sentryTransport } from './logger';
