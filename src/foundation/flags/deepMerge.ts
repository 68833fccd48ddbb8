export type AnyRecord = Readonly<Record<string, unknown>>;

export const isRecord = (value: unknown): value is AnyRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** A new record: nested records are merged, any other value of the overlay stands, also an empty one. */
export const deepMerge = <Base extends object>(base: Base, overlay: object): Base => {
  const present = new Map<string, unknown>(Object.entries(base));
  const merged = Object.entries(overlay).map(([name, value]) => {
    const earlier = present.get(name);
    return [name, isRecord(earlier) && isRecord(value) ? deepMerge(earlier, value) : value];
  });
  return { ...base, ...Object.fromEntries(merged) };
};
