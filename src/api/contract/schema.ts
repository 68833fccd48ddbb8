/** A small schema library. Each schema gives a TypeScript type, finds the problems of a value from outside, and repairs it. */

export interface FieldProblem {
  /** The name of the faulty member; empty for the value itself. */
  field: string;
  message: string;
}

/** The result for a value that can't be repaired. */
export const invalid = Symbol('invalid');
type Invalid = typeof invalid;

export interface Schema<T = unknown> {
  /** Returns the value itself if it is valid, otherwise a repaired copy that matches the type. Reports problems to `context`. */
  readonly read: (value: unknown, context: ReadContext) => T | Invalid;
  /** The fallback for a member that is missing or can't be repaired. If that is `invalid`, so is the whole record. */
  readonly getFallback: (given?: GivenRecord) => T | Invalid;
  /** Looks for a better fallback in the record's other members, or in the key under which the record was found. */
  readonly findFallback?: (given: GivenRecord, name?: string | number) => unknown;
  /** Converts the text of a query parameter to the value. Returns the text itself if that isn't possible. */
  readonly fromText?: (text: string) => unknown;
}

type GivenRecord = Readonly<Record<string, unknown>>;

export type Infer<S> = S extends Schema<infer T> ? T : never;

interface OptionalSchema<T> extends Schema<T> {
  readonly isOptional: true;
}

export type Fields = Record<string, Schema>;
type OptionalNames<F> = { [N in keyof F]: F[N] extends OptionalSchema<unknown> ? N : never }[keyof F];
type Flat<T> = { [N in keyof T]: T[N] };
export type RecordOf<F> = Flat<
  { [N in Exclude<keyof F, OptionalNames<F>>]: Infer<F[N]> } & { [N in OptionalNames<F>]?: Infer<F[N]> }
>;

export interface RecordSchema<F extends Fields = Fields> extends Schema<RecordOf<F>> {
  readonly fields: F;
}

const MAX_DEPTH = 40;
const MAX_PROBLEMS = 20;

/** The path of the value that is currently read, and the problems found so far, if the caller wants to know them. */
class ReadContext {
  private readonly path: (string | number)[] = [];
  /** The number of invalid values so far. */
  refusals = 0;

  constructor(private readonly problems?: FieldProblem[]) {}

  get isRepairing() {
    return !this.problems;
  }

  /** False once enough problems were found. */
  get isOpen() {
    return !this.problems || this.problems.length < MAX_PROBLEMS;
  }

  /** The name of the current member, or the index of the current entry. */
  get name() {
    return this.path.at(-1);
  }

  /** Reads a member by its name, or an entry by its index. */
  readInside<T>(name: string | number, schema: Schema<T>, value: unknown): T | Invalid {
    this.path.push(name);
    const read = this.path.length > MAX_DEPTH ? this.refuse('less deeply nested') : schema.read(value, this);
    this.path.pop();
    return read;
  }

  refuse(wanted: string): Invalid {
    this.refusals += 1;
    if (this.problems && this.isOpen) {
      const field = this.path.findLast((name) => typeof name === 'string') ?? '';
      this.problems.push({ field: String(field), message: `${this.describe()} must be ${wanted}` });
    }
    return invalid;
  }

  private describe() {
    const steps = this.path.map((name) => (typeof name === 'number' ? `[${name}]` : `.${name}`));
    return steps.join('').replace(/^\./, '') || 'The value';
  }
}

/** Lists the problems of a value. Members that the schema doesn't name are ignored. */
export const findProblems = (schema: Schema, value: unknown): FieldProblem[] => {
  const problems: FieldProblem[] = [];
  schema.read(value, new ReadContext(problems));
  return problems;
};

export const fits = <T>(schema: Schema<T>, value: unknown): value is T => findProblems(schema, value).length === 0;

/**
 * Returns the value with faulty members replaced or left out, so that it matches the type. Returns `invalid` if that
 * isn't possible.
 */
export const repair = <T>(schema: Schema<T>, value: unknown): T | Invalid => schema.read(value, new ReadContext());

const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const simple = <T>(
  wanted: string,
  test: (value: unknown) => value is T,
  fallback: T | Invalid,
  fromText?: (text: string) => unknown,
): Schema<T> => ({
  read: (value, context) => {
    // Responses may contain numbers as texts: an order whose number is "501" must not get lost.
    const given = context.isRepairing && fromText && typeof value === 'string' ? fromText(value) : value;
    return test(given) ? given : context.refuse(wanted);
  },
  getFallback: () => fallback,
  fromText,
});

/** Only texts that say the number as JavaScript writes it: "05" may be a code, and not the number 5. */
const numberFromText = (text: string) => (String(Number(text)) === text ? Number(text) : text);
const boolFromText = (text: string) => (text === 'true' ? true : text === 'false' ? false : text);

const isIntWithin =
  (least: number, most: number) =>
  (value: unknown): value is number =>
    typeof value === 'number' && Number.isSafeInteger(value) && value >= least && value <= most;

const intWithin = (wanted: string, least: number, most: number) =>
  simple(wanted, isIntWithin(least, most), invalid, numberFromText);

// Numbers have no neutral value to fall back to: 0 could be the id of something, or a time in 1970.
export const int = intWithin('a whole number', -Infinity, Infinity);
export const intFrom = (least: number) => intWithin(`a whole number from ${least} on`, least, Infinity);
export const minutesOfDay = intWithin('a minute of the day', 0, 1440);

const MAX_SECONDS = 1e11;
const wholeSeconds = intWithin('a whole number of seconds', -MAX_SECONDS, MAX_SECONDS);
/** A time or a duration. Limited, so that sums of a few stay within the range of dates. `repair` rounds fractions. */
export const seconds: Schema<number> = {
  ...wholeSeconds,
  read: (value, context) =>
    wholeSeconds.read(context.isRepairing && typeof value === 'number' ? Math.round(value) : value, context),
};

export const num = simple('a number', (value): value is number => Number.isFinite(value), invalid);
export const text = simple('a text', (value) => typeof value === 'string', '');
export const bool = simple('true or false', (value) => typeof value === 'boolean', false, boolFromText);

/** A text that a request header can contain. */
export const headerText = simple(
  'a text of plain letters',
  (value): value is string => typeof value === 'string' && /^[!-~]+$/.test(value),
  invalid,
);

const isLocaleTag = (value: unknown): value is string => {
  try {
    return typeof value === 'string' && Intl.getCanonicalLocales(value).length > 0;
  } catch {
    return false;
  }
};

/** A locale such as "et-EE". Formatting a date with an invalid one would throw. */
export const localeTag = simple('a locale tag', isLocaleTag, invalid);

type Literal = string | number | boolean;

export const oneOf = <const V extends Literal>(...values: V[]): Schema<V> =>
  simple(
    `one of ${values.join(', ')}`,
    (value): value is V => values.includes(value as V),
    invalid,
    (written) => values.find((known) => String(known) === written) ?? written,
  );

export const enumOf = <const E extends Record<string, string>>(enumeration: E): Schema<E[keyof E]> =>
  oneOf(...(Object.values(enumeration) as E[keyof E][]));

/** A list. Entries that can't be repaired are left out. */
export const list = <T>(entry: Schema<T>): Schema<T[]> => ({
  getFallback: () => [],
  read: (value, context) => {
    if (!Array.isArray(value)) return context.refuse('a list');
    let repaired: T[] | undefined;
    for (let index = 0; index < value.length && context.isOpen; index++) {
      const read = context.readInside(index, entry, value[index]);
      if (read !== value[index]) repaired ??= value.slice(0, index);
      if (repaired && read !== invalid) repaired.push(read);
    }
    return repaired ?? value;
  },
});

/**
 * A list that its record requires. The record is also invalid if the list has entries, but none that can be repaired. For
 * lists in which missing entries must not look like an empty list.
 */
export const requiredList = <T>(entry: Schema<T>): Schema<T[]> => {
  const entries = list(entry);
  return {
    getFallback: () => invalid,
    read: (value, context) => {
      const read = entries.read(value, context);
      return read !== invalid && read.length === 0 && read !== value ? invalid : read;
    },
  };
};

const entriesOf = <T>(
  wanted: string,
  isName: (name: string) => boolean,
  entry: Schema<T>,
): Schema<Record<string, T>> => ({
  getFallback: () => ({}),
  read: (value, context) => {
    if (!isObject(value)) return context.refuse(wanted);
    const kept: [string, T][] = [];
    let isRight = true;
    for (const name of Object.keys(value)) {
      if (!context.isOpen) break;
      const read = isName(name) ? context.readInside(name, entry, value[name]) : context.refuse(wanted);
      if (read !== value[name]) isRight = false;
      if (read !== invalid) kept.push([name, read]);
    }
    return isRight ? (value as Record<string, T>) : Object.fromEntries(kept);
  },
});

/** An object whose keys are ids in decimal. */
export const map = <T>(entry: Schema<T>): Schema<Record<number, T>> =>
  entriesOf('an object keyed by whole numbers', (name) => /^\d+$/.test(name), entry);

// Copying this member would change the object's prototype.
const isPlainName = (name: string) => name !== '__proto__';

/** An object with freely named members of one type. */
export const dictionary = <T>(entry: Schema<T>): Schema<Record<string, T>> =>
  entriesOf('an object', isPlainName, entry);

const anything: Schema = {
  getFallback: () => undefined,
  read: (value, context) => {
    if (Array.isArray(value)) return list(anything).read(value, context);
    return isObject(value) ? anyObject.read(value, context) : value;
  },
};

/** An object with any content. */
export const anyObject: Schema<object> = dictionary(anything);

/**
 * `findProblems` checks such a value, but `repair` leaves it unchanged: repairing thousands of records at once would block
 * the screen. The code that uses them repairs them one by one.
 */
export const repairedLater = (schema: Schema): Schema => ({
  getFallback: () => invalid,
  read: (value, context) => (context.isRepairing ? value : schema.read(value, context)),
});

/** Members without a value are deleted: as `undefined` they would override other values when records are merged. */
const change = (value: GivenRecord, changes: [string, unknown][]) => {
  const changed = { ...value, ...Object.fromEntries(changes) };
  for (const [name, member] of changes) if (member === undefined) delete changed[name];
  return changed;
};

export const record = <const F extends Fields>(fields: F): RecordSchema<F> => {
  const members = Object.entries(fields).map(([name, field]) => ({ name, field }));

  const readMember = (given: GivenRecord, name: string, field: Schema, context: ReadContext) => {
    // Reads only own members, so that inherited ones such as `toString` count as missing.
    const read = context.readInside(name, field, Object.hasOwn(given, name) ? given[name] : undefined);
    if (read !== invalid) return read;
    const found = field.findFallback ? repair(field, field.findFallback(given, context.name)) : invalid;
    return found === invalid ? field.getFallback(given) : found;
  };

  const read = (value: unknown, context: ReadContext) => {
    if (!isObject(value)) return context.refuse('an object');
    const changes: [string, unknown][] = [];
    for (const { name, field } of members) {
      if (!context.isOpen) break;
      const member = readMember(value, name, field, context);
      if (member !== value[name]) changes.push([name, member]);
    }
    if (changes.some(([, member]) => member === invalid)) return invalid;
    return (changes.length > 0 ? change(value, changes) : value) as RecordOf<F>;
  };

  return { fields, read, getFallback: () => read({}, new ReadContext()) };
};

export const optional = <T>(schema: Schema<T>): OptionalSchema<T | undefined> => ({
  ...schema,
  isOptional: true,
  getFallback: () => undefined,
  read: (value, context) => (value === undefined ? value : schema.read(value, context)),
});

export const orNull = <T>(schema: Schema<T>): Schema<T | null> => ({
  ...schema,
  getFallback: () => null,
  read: (value, context) => (value === null ? value : schema.read(value, context)),
});

// The platform has to send members of the following kinds. They differ in what happens to the record when one is missing.

/** The member is then undefined. Unlike with `optional`, `findProblems` reports that it is missing. */
export const undefinedIfMissing = <T>(schema: Schema<T>): Schema<T | undefined> => ({
  ...schema,
  getFallback: () => undefined,
});

/** A record with all members that the platform has to send. */
export type Complete<T> = { [N in keyof T]: Exclude<T[N], undefined> };

/** The member gets a fallback, or the value that `findFallback` finds in the record's other members. */
export const withFallback = <T>(
  schema: Schema<T>,
  fallback: T | Invalid,
  findFallback?: Schema['findFallback'],
): Schema<T> => ({
  ...schema,
  getFallback: () => fallback,
  findFallback,
});

/** The whole record is then invalid: it is left out of its list, or the response is rejected. */
export const required = <T>(schema: Schema<T>): Schema<T> => ({ ...schema, getFallback: () => invalid });

/** Treats a value with any invalid part as invalid, instead of leaving that part out. */
export const allOrNothing = <T>(schema: Schema<T>): Schema<T> => ({
  ...schema,
  read: (value, context) => {
    const before = context.refusals;
    const read = schema.read(value, context);
    return context.refusals === before ? read : invalid;
  },
});

/** For records that contain records of the same type. */
export const lazy = <T>(schema: () => Schema<T>): Schema<T> => ({
  getFallback: () => invalid,
  read: (value, context) => schema().read(value, context),
});

type Kinds = Record<string, Fields>;
type OneOfKinds<K extends Kinds> = { [T in keyof K]: Flat<{ type: T } & RecordOf<K[T]>> }[keyof K];

/** Records of several types, which differ in their member `type`. */
export const byType = <const K extends Kinds>(kinds: K): Schema<OneOfKinds<K>> => {
  const typed = record({ type: oneOf(...Object.keys(kinds)) });
  const records = Object.fromEntries(Object.entries(kinds).map(([type, fields]) => [type, record(fields)]));
  return {
    getFallback: () => invalid,
    read: (value, context) => {
      const known = typed.read(value, context);
      return known === invalid ? known : (records[known.type]?.read(value, context) as OneOfKinds<K>);
    },
  };
};
