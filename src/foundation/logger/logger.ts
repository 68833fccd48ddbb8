import { BugsnagTransport } from './BugsnagTransport';
import * as Logger_V2 from './core';

const { LogLevel } = Logger_V2;

/** HTTP requests and responses are many and large, so they are only written to the log files. */
const notForCrashReporters = { exclude: ['xhrRes', 'xhrReq', 'mqtt'] };

export const fileTransport = new Logger_V2.FileTransport();
export const appLogTransport = new Logger_V2.AppLogTransport(undefined, { include: ['appLog'] });
export const bugsnagTransport = new BugsnagTransport(LogLevel.info, notForCrashReporters);
export const sentryTransport = new Logger_V2.SentryTransport(LogLevel.info, notForCrashReporters);

/** The app's logger. It can be used from the start; each transport begins to work when it is set up. */
export const logger = new Logger_V2.Logger({
  transports: [fileTransport, appLogTransport, bugsnagTransport, sentryTransport],
  logLevel: LogLevel.info,
  tagFilter: { exclude: ['debug'] },
});
