// Type guards, also for filtering arrays and streams.

export const isNotNil = <Value>(value: Value | null | undefined): value is Value =>
  value !== null && value !== undefined;

export const isNotNull = <Value>(value: Value | null): value is Value => value !== null;

export const guardArrayIsNotEmpty = <Item>(items: readonly Item[]): items is readonly [Item, ...Item[]] =>
  items.length > 0;

export type AnyRecord = Readonly<Record<string, unknown>>;

export const isRecord = (value: unknown): value is AnyRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
