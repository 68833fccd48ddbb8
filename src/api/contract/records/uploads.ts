import { LogLevel } from '../enums/AppLogService';
import { anyObject, enumOf, type Infer, int, list, optional, record, text } from '../schema';

const appLogEntry = record({
  level: enumOf(LogLevel),
  /** Name of the record. */
  message: text,
  tag: optional(text),
  timestamp_ms: optional(int),
  data: anyObject,
  metadata: anyObject,
});
export type AppLogEntry = Infer<typeof appLogEntry>;

export const appLogEntries = list(appLogEntry);

/** The platform stores events of any form. */
export const analyticsEvents = list(anyObject);
