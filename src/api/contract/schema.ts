/** A small schema kit: each schema gives a TypeScript type and checks values from outside against it. */

export interface FieldProblem {
  /** Name of the wrong member; empty for the value as a whole. */
  field: string;
  message: string;
}

export interface Schema<T = unknown> {
  readonly inspect: (value: unknown, at: Place) => void;
  /** Reads the value out of a query, where all is text. A text that does not fit comes back as it is. */
  readonly fromText?: (text: string) => unknown;
  /** Carries the type only; never set. */
  readonly type?: T;
}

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

interface Findings {
  problems: FieldProblem[];
  acceptsNewValues: boolean;
}

/** Where a value stands inside the whole, and where its faults are noted. */
class Place {
  constructor(
    private readonly findings: Findings,
    private readonly field = '',
    private readonly path = '',
    private readonly depth = 0,
  ) {}

  get acceptsNewValues() {
    return this.findings.acceptsNewValues;
  }

  /** False when there is no point in looking any deeper. */
  get isOpen() {
    if (this.depth > DEEPEST) this.refuse('less deeply nested');
    return this.depth <= DEEPEST && this.findings.problems.length < MOST_PROBLEMS;
  }

  member(name: string) {
    return new Place(this.findings, name, this.path ? `${this.path}.${name}` : name, this.depth + 1);
  }

  entry(index: number) {
    return new Place(this.findings, this.field, `${this.path}[${index}]`, this.depth + 1);
  }

  refuse(wanted: string) {
    if (this.findings.problems.length >= MOST_PROBLEMS) return;
    this.findings.problems.push({ field: this.field, message: `${this.path || 'The value'} must be ${wanted}` });
  }
}

export interface CheckOptions {
  /** Lets values pass that an enumeration does not know yet, as a newer platform may send them. */
  acceptsNewValues?: boolean;
}

/** What is wrong with the value; an empty list when nothing is. Members that the schema does not name are ignored. */
export const findProblems = (schema: Schema, value: unknown, options: CheckOptions = {}): FieldProblem[] => {
  const findings: Findings = { problems: [], acceptsNewValues: options.acceptsNewValues ?? false };
  schema.inspect(value, new Place(findings));
  return findings.problems;
};

export const fits = <T>(schema: Schema<T>, value: unknown, options?: CheckOptions): value is T =>
  findProblems(schema, value, options).length === 0;

const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const simple = <T>(
  wanted: string,
  test: (value: unknown) => boolean,
  fromText?: (text: string) => unknown,
): Schema<T> => ({
  inspect: (value, at) => {
    if (!test(value)) at.refuse(wanted);
  },
  fromText,
});

const intFromText = (text: string) => (/^-?\d{1,16}$/.test(text) ? Number(text) : text);
const boolFromText = (text: string) => (text === 'true' ? true : text === 'false' ? false : text);

export const int = simple<number>('a whole number', Number.isSafeInteger, intFromText);

export const intFrom = (least: number): Schema<number> =>
  simple(
    `a whole number from ${least} on`,
    (value) => Number.isSafeInteger(value) && Number(value) >= least,
    intFromText,
  );

export const num = simple<number>('a number', Number.isFinite);
export const text = simple<string>('a text', (value) => typeof value === 'string');
export const bool = simple<boolean>('true or false', (value) => typeof value === 'boolean', boolFromText);

type Literal = string | number | boolean;

export const oneOf = <const V extends Literal>(...values: V[]): Schema<V> => ({
  inspect: (value, at) => {
    const isKnown = values.some((known) => known === value);
    const isNew = at.acceptsNewValues && values.some((known) => typeof known === typeof value);
    if (!isKnown && !isNew) at.refuse(`one of ${values.join(', ')}`);
  },
  fromText: (written) => values.find((known) => String(known) === written) ?? written,
});

export const enumOf = <const E extends Record<string, string>>(enumeration: E): Schema<E[keyof E]> =>
  oneOf(...(Object.values(enumeration) as E[keyof E][]));

export const list = <T>(entry: Schema<T>): Schema<T[]> => ({
  inspect: (value, at) => {
    if (!Array.isArray(value)) return at.refuse('a list');
    for (let index = 0; index < value.length && at.isOpen; index++) entry.inspect(value[index], at.entry(index));
  },
});

const entriesOf = <T>(wanted: string, isName: (name: string) => boolean, entry: Schema<T>) => ({
  inspect: (value: unknown, at: Place) => {
    if (!isObject(value)) return at.refuse(wanted);
    for (const name of Object.keys(value)) {
      if (!at.isOpen) return;
      if (isName(name)) entry.inspect(value[name], at.member(name));
      else at.refuse(wanted);
    }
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
  inspect: (value, at) => {
    if (Array.isArray(value)) list(anything).inspect(value, at);
    else if (isObject(value)) anyObject.inspect(value, at);
  },
};

/** An object whose content is nobody's business here. */
export const anyObject: Schema<object> = dictionary(anything);

export const record = <const F extends Fields>(fields: F): RecordSchema<F> => ({
  fields,
  inspect: (value, at) => {
    if (!isObject(value)) return at.refuse('an object');
    for (const [name, field] of Object.entries(fields)) {
      if (!at.isOpen) return;
      // Own members only: a field named like something on every object's prototype counts as missing.
      field.inspect(Object.hasOwn(value, name) ? value[name] : undefined, at.member(name));
    }
  },
});

export const optional = <T>(schema: Schema<T>): OptionalSchema<T> => ({
  ...schema,
  isOptional: true,
  inspect: (value, at) => {
    if (value !== undefined) schema.inspect(value, at);
  },
});

export const orNull = <T>(schema: Schema<T>): Schema<T | null> => ({
  ...schema,
  inspect: (value, at) => {
    if (value !== null) schema.inspect(value, at);
  },
});

/** For records that hold records of their own kind. */
export const lazy = <T>(schema: () => Schema<T>): Schema<T> => ({
  inspect: (value, at) => schema().inspect(value, at),
});
