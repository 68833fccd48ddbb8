import { BugsnagTransport } from './BugsnagTransport';
import * as Logger_V2 from './core';

const { LogLevel } = Logger_V2;

/** The log file alone tells of HTTP exchanges: they are many and big. */
const notForCrashReporters = { exclude: ['xhrRes', 'xhrReq', 'mqtt'] };

export const fileTransport = new Logger_V2.FileTransport();
export const appLogTransport = new Logger_V2.AppLogTransport(undefined, { include: ['appLog'] });
export const bugsnagTransport = new BugsnagTransport(LogLevel.info, notForCrashReporters);
export const sentryTransport = new Logger_V2.SentryTransport(LogLevel.info, notForCrashReporters);

/** The app's one logger. It works from the start; each destination joins when it is set up. */
export const logger = new Logger_V2.Logger({
  transports: [fileTransport, appLogTransport, bugsnagTransport, sentryTransport],
  logLevel: LogLevel.info,
  tagFilter: { exclude: ['debug'] },
});
