// Helpers for records whose keys are numbers or strings. The platform sends collections in this form, and the store keeps it.
// Keys are in JavaScript's order: whole numbers first, ascending.

type NumberMap<Value> = Readonly<Record<number, Value>>;
type StringMap<Value> = Readonly<Record<string, Value>>;
type Missing = null | undefined;

export const isStringMapEmpty = (map: StringMap<unknown> | Missing) => Object.keys(map ?? {}).length === 0;
export const isNumberMapEmpty = (map: NumberMap<unknown> | Missing) => isStringMapEmpty(map);

export const getRecordKeys = <Key extends string>(record: Readonly<Partial<Record<Key, unknown>>>) =>
  Object.keys(record) as Key[];
export const getEnumKeys = getRecordKeys;
export const getStringMapKeys = (map: StringMap<unknown>) => Object.keys(map);
export const getNumberMapKeys = (map: NumberMap<unknown>) => Object.keys(map).map(Number);

export const getStringMapValues = <Value>(map: StringMap<Value>) => Object.values(map);
export const getNumberMapValues = <Value>(map: NumberMap<Value>): Value[] => Object.values(map);

export const getStringMapEntries = <Value>(map: StringMap<Value>) => Object.entries(map);
export const getNumberMapEntries = <Value>(map: NumberMap<Value>) =>
  Object.entries(map).map(([key, value]): [number, Value] => [Number(key), value]);

export const checkStringMapHasValue = (map: StringMap<unknown>, key: string) => map[key] !== undefined;
export const checkNumberMapHasValue = (map: NumberMap<unknown>, key: number) => map[key] !== undefined;

/** Returns a copy without the keys, or the same map when none of them has a value, so that nothing renders again. */
export const removeValuesFromStringMap = <Value>(map: StringMap<Value>, keys: readonly string[]) => {
  const removed = new Set(keys.filter((key) => checkStringMapHasValue(map, key)));
  if (removed.size === 0) return map;
  return Object.fromEntries(Object.entries(map).filter(([key]) => !removed.has(key)));
};

export const removeValueFromStringMap = <Value>(map: StringMap<Value>, key: string) =>
  removeValuesFromStringMap(map, [key]);

export const removeValuesFromNumberMap = <Value>(map: NumberMap<Value>, keys: readonly number[]): NumberMap<Value> =>
  removeValuesFromStringMap(map, keys.map(String));

export const removeValueFromNumberMap = <Value>(map: NumberMap<Value>, key: number) =>
  removeValuesFromNumberMap(map, [key]);
