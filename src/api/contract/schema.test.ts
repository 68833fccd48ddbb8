/*
 * Exercises the two ways to read a value with a schema: `findProblems`, which lists faults up to a
 * limit, and `repair`, which returns the value, a corrected copy or `invalid`. Two tables run
 * their rows against shared schemas or ones built in the row. Many expected repairs are `soup` or
 * `bare`, so a change to `dish` has to be followed in both.
 */
import {
  allOrNothing,
  bool,
  dictionary,
  findProblems,
  headerText,
  type Infer,
  int,
  intFrom,
  invalid,
  lazy,
  list,
  localeTag,
  map,
  num,
  oneOf,
  optional,
  orNull,
  record,
  repair,
  required,
  type Schema,
  seconds,
  text,
  undefinedIfMissing,
  withFallback,
} from './schema';

interface Tree {
  branches: Tree[];
}
/**
 * `lazy` delays the reference to `tree`, which has no value yet while its own initializer runs.
 */
const tree: Schema<Tree> = record({ branches: list(lazy(() => tree)) });
/**
 * Each level adds two steps to the path, `branches` and an index. With the limit of 40 steps, the
 * node at level 20 is still read, but its `branches` is step 41 and is refused. Repair replaces
 * that list with an empty one, so `deepTree(30)` becomes `deepTree(20)`.
 */
const deepTree = (depth: number): Tree => ({ branches: depth > 0 ? [deepTree(depth - 1)] : [] });

const price = record({ value: num, currency: text, original: optional(orNull(int)) });

test('a record’s type follows from its fields', () => {
  const known: Infer<typeof price> = { value: 1, currency: 'EUR' };
  // @ts-expect-error: a price has a currency
  const unknown: Infer<typeof price> = { value: 1 };
  expect([known, unknown].map((value) => findProblems(price, value).length)).toEqual([0, 1]);
});

test.each<[string, Schema, unknown, string[]]>([
  ['unknown members are ignored', price, { value: 1.5, currency: 'EUR', more: [] }, []],
  ['a member may be null where it says so', price, { value: 1, currency: 'EUR', original: null }, []],
  ['each wrong member is named', price, { value: '1', original: 1.5 }, ['value', 'currency', 'original']],
  [
    'inherited members count as missing',
    record({ constructor: text, toString: text }),
    {},
    ['constructor', 'toString'],
  ],
  ['not a number', num, Number.NaN, ['']],
  ['infinite', num, Number.POSITIVE_INFINITY, ['']],
  ['a fraction of a second', seconds, 912.5, ['']],
  ['too large for exact integers', int, 2 ** 53, ['']],
  ['too small', record({ page_size: intFrom(1) }), { page_size: 0 }, ['page_size']],
  ['ids as keys', map(bool), { 42: true }, []],
  ['names as keys where ids belong', map(bool), { toString: true }, ['']],
  ['a member that would change the prototype', dictionary(int), JSON.parse('{"__proto__": 1}'), ['']],
  ['faulty entries are reported with the name of their list', record({ ids: list(int) }), { ids: [1, 'two'] }, ['ids']],
  ['deep enough', tree, deepTree(15), []],
  ['too deep', tree, deepTree(1000), ['branches']],
])('%s', (_rule, schema, value, fields) => {
  // Compares only the names, in the order of the schema's fields. An index is never a name: a
  // fault at `ids[1]` is reported as `ids`, and one in the value itself as an empty text.
  expect(findProblems(schema, value).map(({ field }) => field)).toEqual(fields);
});

test('the number of reported problems is limited', () => {
  expect(findProblems(list(int), Array(100_000).fill('x'))).toHaveLength(20);
});

const dish = record({
  id: int,
  name: text,
  tags: list(text),
  price: record({ value: undefinedIfMissing(num), currency: text }),
  note: optional(text),
  size: orNull(oneOf('small', 'large')),
  kind: withFallback(oneOf('dish', 'drink'), 'dish'),
  label: withFallback(text, '', ({ name }) => name),
});
/**
 * Its `size`, `kind` and `label` equal what their fallbacks give, and `note` is absent, so a copy
 * with faults in these members is repaired to exactly this object.
 */
const soup = {
  id: 7,
  name: 'Soup',
  tags: ['hot'],
  price: { value: 4, currency: 'EUR' },
  size: null,
  kind: 'dish',
  label: 'Soup',
};

/**
 * What remains of `{ id: 7 }`: `price` is built from an empty record, so it has a neutral currency
 * but no value. `label` is left to the test, because it depends on `name`.
 */
const bare = { id: 7, name: '', tags: [], price: { currency: '' }, size: null, kind: 'dish' };

test('a valid value is returned unchanged', () => {
  expect(repair(list(dish), [soup])).toHaveProperty('0', soup);
  const given = { ...soup, note: 'Salt', more: true };
  // `toBe` demands the same object, not an equal copy: a valid value is not copied, and `more`,
  // which the schema doesn't name, stays in it.
  expect(repair(dish, given)).toBe(given);
});

// Texts become whole numbers only if the number is written back identically: "05" would give "5",
// so it is dropped. Such a conversion is no refusal, which is why `allOrNothing` accepts `[9,
// '17']`.
test.each<[string, Schema, unknown, unknown]>([
  ['texts, lists and records have neutral values', dish, { id: 7 }, { ...bare, label: '' }],
  ['another member can provide the value', dish, { ...soup, label: 7 }, soup],
  ['an unknown value counts as missing', dish, { ...soup, size: 'huge', kind: 'flying' }, soup],
  ['an invalid optional member is left out', dish, { ...soup, note: null }, soup],
  ['a record without a required member is invalid', dish, { ...soup, id: 'x' }, invalid],
  ['a text can be required too', record({ token: required(text) }), {}, invalid],
  ['invalid entries are left out of a list', list(dish), [null, soup, {}, soup], [soup, soup]],
  ['and of a map', map(int), { 1: 1, 2: 'x', x: 3 }, { 1: 1 }],
  ['whole numbers may be texts', list(int), ['501', '-3', '05', '1.0', '1.5', '1e3', ' 5', ''], [501, -3]],
  [
    'a partly invalid value is left out as a whole',
    record({ hours: undefinedIfMissing(allOrNothing(list(int))) }),
    { hours: [9, 'x'] },
    {},
  ],
  ['but not because of whole numbers that are texts', allOrNothing(list(int)), [9, '17'], [9, 17]],
  ['a value of the wrong type', dish, 'soup', invalid],
  ['fractions of a second', list(seconds), [912.5, -0.6, Number.NaN], [913, -1]],
  ['a time beyond the range of dates', seconds, 1e12, invalid],
  ['a text that no header can contain', headerText, 'tökén', invalid],
  ['invalid locale tags', list(localeTag), ['en_US', 'et-EE', ''], ['et-EE']],
  ['too deep', tree, deepTree(30), deepTree(20)],
])('repairs: %s', (_rule, schema, value, repaired) => {
  expect(repair(schema, value)).toEqual(repaired);
});
