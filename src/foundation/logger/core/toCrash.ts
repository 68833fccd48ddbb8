import { isRecord } from '@/foundation/collections/guards';

interface Crash {
  error?: Error;
  metadata?: Record<string, unknown>;
}

/** Finds the error in an entry's data: either the data itself, or its member `error`, as the crash handlers log it. */
export const toCrash = (data: unknown): Crash => {
  if (data instanceof Error) return { error: data };
  if (!isRecord(data) || !isRecord(data.metadata) || !data.error) return {};
  const error = data.error instanceof Error ? data.error : new Error(String(data.error));
  return { error, metadata: data.metadata };
};

/** Converts an entry's data to the record that crash reporters expect. */
export const toFacts = (data: unknown): Record<string, unknown> | undefined => {
  if (data === undefined || data === null) return undefined;
  return typeof data === 'object' && !Array.isArray(data) ? { ...data } : { data };
};
