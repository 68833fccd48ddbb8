import { isRecord } from '@/foundation/collections/guards';

/** Returns a new record. Nested records are merged; any other value of the overlay replaces the base's, even `undefined`. */
export const deepMerge = <Base extends object>(base: Base, overlay: object): Base => {
  const present = new Map<string, unknown>(Object.entries(base));
  const merged = Object.entries(overlay).map(([name, value]) => {
    const earlier = present.get(name);
    return [name, isRecord(earlier) && isRecord(value) ? deepMerge(earlier, value) : value];
  });
  return { ...base, ...Object.fromEntries(merged) };
};
