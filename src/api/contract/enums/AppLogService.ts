/*
 * Lists the log levels, from critical down to trace.
 */
import { inCapitals, type ValueOf } from './named';

export const LogLevel = inCapitals('critical', 'error', 'warning', 'notice', 'info', 'debug', 'trace');
export type LogLevel = ValueOf<typeof LogLevel>;
