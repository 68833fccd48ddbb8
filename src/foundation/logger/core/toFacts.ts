/** An entry's data as the crash reporters want it: a record, or nothing. */
export const toFacts = (data: unknown): Record<string, unknown> | undefined => {
  if (data === undefined || data === null) return undefined;
  return typeof data === 'object' && !Array.isArray(data) ? { ...data } : { data };
};
