import { isRecord } from '@/foundation/collections/guards';

/**
 * The flags whose names hold the text, in their order. A group is found by its own name, with all of its flags, or by
 * theirs, with those alone.
 */
export const findFlags = (flags: object, search: string): [name: string, value: unknown][] => {
  const text = search.toLowerCase();
  const matches = ([name]: [string, unknown]) => name.toLowerCase().includes(text);
  return Object.entries(flags).flatMap(([name, value]): [string, unknown][] => {
    if (matches([name, value])) return [[name, value]];
    const inside = isRecord(value) ? Object.entries(value).filter(matches) : [];
    return inside.length > 0 ? [[name, Object.fromEntries(inside)]] : [];
  });
};
