import { isRecord } from '@/foundation/collections/guards';

interface Crash {
  error?: Error;
  metadata?: Record<string, unknown>;
}

/** The error that an entry's data holds: the data itself, or beside the facts that the crash handlers add. */
export const toCrash = (data: unknown): Crash => {
  if (data instanceof Error) return { error: data };
  if (!isRecord(data) || !isRecord(data.metadata) || !data.error) return {};
  const error = data.error instanceof Error ? data.error : new Error(String(data.error));
  return { error, metadata: data.metadata };
};

/** An entry's data as the crash reporters want it: a record, or nothing. */
export const toFacts = (data: unknown): Record<string, unknown> | undefined => {
  if (data === undefined || data === null) return undefined;
  return typeof data === 'object' && !Array.isArray(data) ? { ...data } : { data };
};
