interface Crash {
  error?: Error;
  metadata?: Record<string, unknown>;
}

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

/** The error that an entry's data holds: the data itself, or beside the facts that the crash handlers add. */
export const toCrash = (data: unknown): Crash => {
  if (data instanceof Error) return { error: data };
  if (!isRecord(data) || !isRecord(data.metadata) || !data.error) return {};
  const error = data.error instanceof Error ? data.error : new Error(String(data.error));
  return { error, metadata: data.metadata };
};
