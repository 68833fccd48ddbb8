export const LogLevel = { debug: 'debug', info: 'info', warn: 'warn', error: 'error' } as const;
export type LogLevel = (typeof LogLevel)[keyof typeof LogLevel];

/** Lowest first, as the log files number them. */
const ORDER: readonly LogLevel[] = ['debug', 'info', 'warn', 'error'];

export const isAtLeast = (level: LogLevel, minimum: LogLevel) => ORDER.indexOf(level) >= ORDER.indexOf(minimum);
