import { isRecord } from '@/foundation/collections/guards';

/** A new record: nested records are merged, any other value of the overlay stands, also an empty one. */
export const deepMerge = <Base extends object>(base: Base, overlay: object): Base => {
  const present = new Map<string, unknown>(Object.entries(base));
  const merged = Object.entries(overlay).map(([name, value]) => {
    const earlier = present.get(name);
    return [name, isRecord(earlier) && isRecord(value) ? deepMerge(earlier, value) : value];
  });
  return { ...base, ...Object.fromEntries(merged) };
};
