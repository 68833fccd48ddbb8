import {
  bool,
  dictionary,
  findProblems,
  type Infer,
  int,
  intFrom,
  lazy,
  list,
  map,
  num,
  oneOf,
  optional,
  orNull,
  record,
  type Schema,
  text,
} from './schema';

interface Tree {
  branches: Tree[];
}
const tree: Schema<Tree> = record({ branches: list(lazy(() => tree)) });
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
    'what every object inherits is not there',
    record({ constructor: text, toString: text }),
    {},
    ['constructor', 'toString'],
  ],
  ['not a number', num, Number.NaN, ['']],
  ['without an end', num, Number.POSITIVE_INFINITY, ['']],
  ['beyond exact numbers', int, 2 ** 53, ['']],
  ['too small', record({ page_size: intFrom(1) }), { page_size: 0 }, ['page_size']],
  ['ids as keys', map(bool), { 42: true }, []],
  ['names as keys where ids belong', map(bool), { toString: true }, ['']],
  ['a member that would change the prototype', dictionary(int), JSON.parse('{"__proto__": 1}'), ['']],
  ['entries carry the name of their list', record({ ids: list(int) }), { ids: [1, 'two'] }, ['ids']],
  ['deep enough', tree, deepTree(15), []],
  ['too deep', tree, deepTree(1000), ['branches']],
])('%s', (_rule, schema, value, fields) => {
  expect(findProblems(schema, value).map(({ field }) => field)).toEqual(fields);
});

test('the list of problems has an end', () => {
  expect(findProblems(list(int), Array(100_000).fill('x'))).toHaveLength(20);
});

test('a newer platform’s values pass when asked for, other types never', () => {
  const state = oneOf('accepted', 'preparing');
  expect(findProblems(state, 'flying', { acceptsNewValues: true })).toEqual([]);
  expect(findProblems(state, 7, { acceptsNewValues: true })).toHaveLength(1);
  expect(findProblems(state, 'flying')).toHaveLength(1);
});
