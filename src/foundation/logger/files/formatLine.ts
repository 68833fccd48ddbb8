import type { LogLevel } from '../core/LogLevel';

export const DEFAULT_LOG_LEVEL_DISPLAY: Record<LogLevel, string> = { debug: 'D', info: 'I', warn: 'W', error: 'E' };

export type LineFormatter = (level: LogLevel, text: string) => string;

/** Device time, since a log must show what the device believed. */
export const formatLine: LineFormatter = (level, text) =>
  `${new Date().toISOString()} [${DEFAULT_LOG_LEVEL_DISPLAY[level]}] ${text}`;
