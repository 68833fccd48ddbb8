import { PARSE_FAILED_MARKER, RETRACTED_MARKER, TRUNCATED_MARKER } from './markers';
import { maskText } from './maskText';
import { isSecretName } from './secretNames';

type Members = Iterable<readonly [string | number, unknown]>;

/** In this record, `password` only says whether a password is stored. */
const isStatusOnly = (owner: string, value: unknown) =>
  owner === 'credentialsMmkv' && (value === 'yes' || value === 'no');

const isAbsent = (value: unknown) => value === undefined || value === null || value === '';

/**
 * A plain copy of any value without its secrets, at any depth. Everything that is logged, reported or attached passes
 * through here. With a limit, only that many members are copied, so that a huge value costs little.
 */
export const maskSecrets = (value: unknown, limit = Number.POSITIVE_INFINITY): unknown => {
  const ancestors = new Set<object>();
  let left = limit;

  const copyMember = (owner: string, name: string, member: unknown) =>
    isSecretName(name) && !isAbsent(member) && !isStatusOnly(owner, member) ? RETRACTED_MARKER : copy(member, name);

  const copyMembers = (members: Members, owner: string) => {
    const copies: [string, unknown][] = [];
    for (const [name, member] of members) {
      left -= 1;
      if (left < 0) return [...copies, [TRUNCATED_MARKER, TRUNCATED_MARKER] as const];
      copies.push([String(name), copyMember(owner, String(name), member)]);
    }
    return copies;
  };

  const copyObject = (item: object, name: string): unknown => {
    if (Array.isArray(item)) return copyMembers(item.entries(), name).map(([, member]) => member);
    if (item instanceof Error) return copyError(item, copyMembers(Object.entries(item), name));
    if ('toJSON' in item && typeof item.toJSON === 'function') return copy(item.toJSON(), name);
    return Object.fromEntries(copyMembers(item instanceof Map ? item : Object.entries(item), name));
  };

  const copy = (item: unknown, name: string): unknown => {
    if (typeof item === 'string') return maskText(item);
    if (typeof item === 'bigint') return String(item);
    if (typeof item !== 'object' || item === null) return item;
    if (ancestors.has(item)) return PARSE_FAILED_MARKER;
    ancestors.add(item);
    try {
      return copyObject(item, name);
    } catch {
      return PARSE_FAILED_MARKER;
    } finally {
      ancestors.delete(item);
    }
  };

  return copy(value, '');
};

/** Keeps the error's class, because crash reporters and the guards for API errors check it. */
const copyError = (error: Error, members: (readonly [string, unknown])[]) => {
  const copy: Error = Object.setPrototypeOf(new Error(maskText(error.message)), Object.getPrototypeOf(error));
  const define = (name: string, value: unknown, enumerable: boolean) =>
    Object.defineProperty(copy, name, { value, enumerable, configurable: true, writable: true });
  define('name', error.name, false);
  define('stack', maskText(error.stack ?? ''), false);
  for (const [name, value] of members) define(name, value, true);
  return copy;
};
