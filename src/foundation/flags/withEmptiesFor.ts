import { type AnyRecord, isRecord } from '@/foundation/collections/guards';

/**
 * The record with an explicit empty value for whatever the earlier one holds beyond it. Merged over the earlier record,
 * it replaces that record: a flag that was taken back must not live on.
 */
export const withEmptiesFor = (earlier: unknown, record: object): AnyRecord => {
  const next: AnyRecord = { ...record };
  if (!isRecord(earlier)) return next;
  const members = Object.keys({ ...earlier, ...next }).map((name) => {
    const value = next[name];
    return [name, isRecord(value) ? withEmptiesFor(earlier[name], value) : value];
  });
  return Object.fromEntries(members);
};
