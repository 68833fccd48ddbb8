// Filters for lists and streams: the compiler knows what has passed them.

export const isNotNil = <Value>(value: Value | null | undefined): value is Value =>
  value !== null && value !== undefined;

export const isNotNull = <Value>(value: Value | null): value is Value => value !== null;

export const guardArrayIsNotEmpty = <Item>(items: readonly Item[]): items is readonly [Item, ...Item[]] =>
  items.length > 0;
