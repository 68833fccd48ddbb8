/**
 * A small schema kit: each schema gives a TypeScript type, finds what is wrong with a value from outside, and mends it.
 */

export interface FieldProblem {
  /** Name of the wrong member; empty for the value as a whole. */
  field: string;
  message: string;
}

/** What reading gives for a value that cannot be used at all. */
export const unusable = Symbol('unusable');
type Unusable = typeof unusable;

export interface Schema<T = unknown> {
  /** The value as its type says, the same one if it was right. Each fault is noted at its place. */
  readonly read: (value: unknown, at: Place) => T | Unusable;
  /** What a record holds instead of a missing or unusable member. Where that is unusable, so is the whole record. */
  readonly getFallback: (given?: GivenRecord) => T | Unusable;
  /** Derives a better one from the record's other members, or from the key under which the record came. */
  readonly findFallback?: (given: GivenRecord, name?: string | number) => unknown;
  /** Reads the value from a text, as it stands in queries and in some replies. A text that does not fit comes back as it is. */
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

const DEEPEST = 40;
const MOST_PROBLEMS = 20;

/** The path to the value that is being read, and the list of problems, if one is wanted. */
class Place {
  private readonly path: (string | number)[] = [];

  constructor(private readonly problems?: FieldProblem[]) {}

  get isMending() {
    return !this.problems;
  }

  /** False once enough problems were found. */
  get isOpen() {
    return !this.problems || this.problems.length < MOST_PROBLEMS;
  }

  /** Of the member, or the number of the entry, that is being read. */
  get name() {
    return this.path.at(-1);
  }

  /** Reads a member, by its name, or an entry, by its number. */
  readInside<T>(name: string | number, schema: Schema<T>, value: unknown): T | Unusable {
    this.path.push(name);
    const read = this.path.length > DEEPEST ? this.refuse('less deeply nested') : schema.read(value, this);
    this.path.pop();
    return read;
  }

  refuse(wanted: string): Unusable {
    if (this.problems && this.isOpen) {
      const field = this.path.findLast((name) => typeof name === 'string') ?? '';
      this.problems.push({ field: String(field), message: `${this.describe()} must be ${wanted}` });
    }
    return unusable;
  }

  private describe() {
    const steps = this.path.map((name) => (typeof name === 'number' ? `[${name}]` : `.${name}`));
    return steps.join('').replace(/^\./, '') || 'The value';
  }
}

/** What is wrong with the value; an empty list when nothing is. Members that the schema does not name are ignored. */
export const findProblems = (schema: Schema, value: unknown): FieldProblem[] => {
  const problems: FieldProblem[] = [];
  schema.read(value, new Place(problems));
  return problems;
};

export const fits = <T>(schema: Schema<T>, value: unknown): value is T => findProblems(schema, value).length === 0;

/** The value as its type says: what is wrong in it is replaced or left out. `unusable` when too little is left. */
export const mend = <T>(schema: Schema<T>, value: unknown): T | Unusable => schema.read(value, new Place());

const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const simple = <T>(
  wanted: string,
  test: (value: unknown) => value is T,
  fallback: T | Unusable,
  fromText?: (text: string) => unknown,
): Schema<T> => ({
  fromText,
  getFallback: () => fallback,
  read: (value, at) => {
    // Replies may bring numbers as texts: an order whose number is "501" must not get lost.
    const given = at.isMending && fromText && typeof value === 'string' ? fromText(value) : value;
    return test(given) ? given : at.refuse(wanted);
  },
});

/** Only texts that say the number as JavaScript writes it: "05" may be a code, and not the number 5. */
const numberFromText = (text: string) => (String(Number(text)) === text ? Number(text) : text);
const boolFromText = (text: string) => (text === 'true' ? true : text === 'false' ? false : text);

const isIntWithin =
  (least: number, most: number) =>
  (value: unknown): value is number =>
    typeof value === 'number' && Number.isSafeInteger(value) && value >= least && value <= most;

const intWithin = (wanted: string, least: number, most: number) =>
  simple(wanted, isIntWithin(least, most), unusable, numberFromText);

// A number has no neutral value: 0 would be somebody's id, or a moment in 1970.
export const int = intWithin('a whole number', -Infinity, Infinity);
export const intFrom = (least: number) => intWithin(`a whole number from ${least} on`, least, Infinity);
export const minutesOfDay = intWithin('a minute of the day', 0, 1440);

const LONGEST = 1e11;
/** A point in time or a duration. Small enough that the sum of a few is still a valid date. */
export const seconds = intWithin('a number of seconds', -LONGEST, LONGEST);

export const num = simple('a number', (value): value is number => Number.isFinite(value), unusable);
export const text = simple('a text', (value) => typeof value === 'string', '');
export const bool = simple('true or false', (value) => typeof value === 'boolean', false, boolFromText);

/** A text that can stand in the header of a request. */
export const headerText = simple(
  'a text of plain letters',
  (value): value is string => typeof value === 'string' && /^[!-~]+$/.test(value),
  unusable,
);

const isLocaleTag = (value: unknown): value is string => {
  try {
    return typeof value === 'string' && Intl.getCanonicalLocales(value).length > 0;
  } catch {
    return false;
  }
};

/** A language, such as "et-EE". Every date on the screen would fail with a text that names none. */
export const localeTag = simple('a locale tag', isLocaleTag, unusable);

type Literal = string | number | boolean;

export const oneOf = <const V extends Literal>(...values: V[]): Schema<V> =>
  simple(
    `one of ${values.join(', ')}`,
    (value): value is V => values.includes(value as V),
    unusable,
    (written) => values.find((known) => String(known) === written) ?? written,
  );

export const enumOf = <const E extends Record<string, string>>(enumeration: E): Schema<E[keyof E]> =>
  oneOf(...(Object.values(enumeration) as E[keyof E][]));

/** Entries that cannot be used are left out. */
export const list = <T>(entry: Schema<T>): Schema<T[]> => ({
  getFallback: () => [],
  read: (value, at) => {
    if (!Array.isArray(value)) return at.refuse('a list');
    let mended: T[] | undefined;
    for (let index = 0; index < value.length && at.isOpen; index++) {
      const read = at.readInside(index, entry, value[index]);
      if (read !== value[index]) mended ??= value.slice(0, index);
      if (mended && read !== unusable) mended.push(read);
    }
    return mended ?? value;
  },
});

/** For lists that must not be read as empty by mistake: if no entry is usable, neither is the list. */
export const usefulList = <T>(entry: Schema<T>): Schema<T[]> => {
  const entries = list(entry);
  return {
    getFallback: () => unusable,
    read: (value, at) => {
      const read = entries.read(value, at);
      return read !== unusable && read.length === 0 && read !== value ? unusable : read;
    },
  };
};

const entriesOf = <T>(
  wanted: string,
  isName: (name: string) => boolean,
  entry: Schema<T>,
): Schema<Record<string, T>> => ({
  getFallback: () => ({}),
  read: (value, at) => {
    if (!isObject(value)) return at.refuse(wanted);
    const kept: [string, T][] = [];
    let isRight = true;
    for (const name of Object.keys(value)) {
      if (!at.isOpen) break;
      const read = isName(name) ? at.readInside(name, entry, value[name]) : at.refuse(wanted);
      if (read !== value[name]) isRight = false;
      if (read !== unusable) kept.push([name, read]);
    }
    return isRight ? (value as Record<string, T>) : Object.fromEntries(kept);
  },
});

/** An object whose keys are ids in decimal. */
export const map = <T>(entry: Schema<T>): Schema<Record<number, T>> =>
  entriesOf('an object keyed by whole numbers', (name) => /^\d+$/.test(name), entry);

// The one name that changes an object's prototype when it is copied member by member.
const isPlainName = (name: string) => name !== '__proto__';

/** An object with freely named members of one type. */
export const dictionary = <T>(entry: Schema<T>): Schema<Record<string, T>> =>
  entriesOf('an object', isPlainName, entry);

const anything: Schema = {
  getFallback: () => undefined,
  read: (value, at) => {
    if (Array.isArray(value)) return list(anything).read(value, at);
    return isObject(value) ? anyObject.read(value, at) : value;
  },
};

/** An object with any content. */
export const anyObject: Schema<object> = dictionary(anything);

/**
 * Is checked like any other, but left as it came when a reply is mended: thousands of records in one go would hold up the
 * screen. Their reader mends them one by one.
 */
export const unread = (schema: Schema): Schema => ({
  getFallback: () => unusable,
  read: (value, at) => (at.isMending ? value : schema.read(value, at)),
});

/** A member that is left out must not stay as undefined: it would overwrite another one when records are merged. */
const change = (value: GivenRecord, changes: [string, unknown][]) => {
  const changed = { ...value, ...Object.fromEntries(changes) };
  for (const [name, member] of changes) if (member === undefined) delete changed[name];
  return changed;
};

export const record = <const F extends Fields>(fields: F): RecordSchema<F> => {
  const members = Object.entries(fields).map(([name, field]) => ({ name, field }));

  const readMember = (given: GivenRecord, name: string, field: Schema, at: Place) => {
    // Own members only: a field named like something on every object's prototype counts as missing.
    const read = at.readInside(name, field, Object.hasOwn(given, name) ? given[name] : undefined);
    if (read !== unusable) return read;
    const found = field.findFallback ? mend(field, field.findFallback(given, at.name)) : unusable;
    return found === unusable ? field.getFallback(given) : found;
  };

  const read = (value: unknown, at: Place) => {
    if (!isObject(value)) return at.refuse('an object');
    const changes: [string, unknown][] = [];
    for (const { name, field } of members) {
      if (!at.isOpen) break;
      const member = readMember(value, name, field, at);
      if (member !== value[name]) changes.push([name, member]);
    }
    if (changes.some(([, member]) => member === unusable)) return unusable;
    return (changes.length > 0 ? change(value, changes) : value) as RecordOf<F>;
  };

  return { fields, read, getFallback: () => read({}, new Place()) };
};

export const optional = <T>(schema: Schema<T>): OptionalSchema<T | undefined> => ({
  ...schema,
  isOptional: true,
  getFallback: () => undefined,
  read: (value, at) => (value === undefined ? value : schema.read(value, at)),
});

export const orNull = <T>(schema: Schema<T>): Schema<T | null> => ({
  ...schema,
  getFallback: () => null,
  read: (value, at) => (value === null ? value : schema.read(value, at)),
});

// The platform has to send what follows; these say how a record goes on without it.

/** Undefined when it is missing. */
export const promised = <T>(schema: Schema<T>): Schema<T | undefined> => ({
  ...schema,
  getFallback: () => undefined,
});

/** A record as the platform sends it: nothing that it promised is missing. */
export type Complete<T> = { [N in keyof T]: Exclude<T[N], undefined> };

/** Has a fallback, which may be derived from the record's other members. */
export const orElse = <T>(
  schema: Schema<T>,
  fallback: T | Unusable,
  findFallback?: Schema['findFallback'],
): Schema<T> => ({
  ...schema,
  getFallback: () => fallback,
  findFallback,
});

/** Without it, the whole record is unusable. */
export const vital = <T>(schema: Schema<T>): Schema<T> => ({ ...schema, getFallback: () => unusable });

/** Unusable as soon as anything in it is wrong. */
export const whole = <T>(schema: Schema<T>): Schema<T> => ({
  ...schema,
  read: (value, at) => {
    const read = schema.read(value, at);
    return read === value ? read : unusable;
  },
});

/** For records that hold records of their own kind. */
export const lazy = <T>(schema: () => Schema<T>): Schema<T> => ({
  getFallback: () => unusable,
  read: (value, at) => schema().read(value, at),
});

type Kinds = Record<string, Fields>;
type OneOfKinds<K extends Kinds> = { [T in keyof K]: Flat<{ type: T } & RecordOf<K[T]>> }[keyof K];

/** Records of several kinds; their member `type` tells which one it is. */
export const byType = <const K extends Kinds>(kinds: K): Schema<OneOfKinds<K>> => {
  const typed = record({ type: oneOf(...Object.keys(kinds)) });
  const records = Object.fromEntries(Object.entries(kinds).map(([type, fields]) => [type, record(fields)]));
  return {
    getFallback: () => unusable,
    read: (value, at) => {
      const known = typed.read(value, at);
      return known === unusable ? known : (records[known.type]?.read(value, at) as OneOfKinds<K>);
    },
  };
};
