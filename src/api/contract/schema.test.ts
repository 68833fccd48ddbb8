import {
  bool,
  dictionary,
  findProblems,
  headerText,
  type Infer,
  int,
  intFrom,
  lazy,
  list,
  localeTag,
  map,
  mend,
  num,
  oneOf,
  optional,
  orElse,
  orNull,
  promised,
  record,
  type Schema,
  seconds,
  text,
  unusable,
  vital,
  whole,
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

const dish = record({
  id: int,
  name: text,
  tags: list(text),
  price: record({ value: promised(num), currency: text }),
  note: optional(text),
  size: orNull(oneOf('small', 'large')),
  kind: orElse(oneOf('dish', 'drink'), 'dish'),
  label: orElse(text, '', ({ name }) => name),
});
const soup = {
  id: 7,
  name: 'Soup',
  tags: ['hot'],
  price: { value: 4, currency: 'EUR' },
  size: null,
  kind: 'dish',
  label: 'Soup',
};

const bare = { id: 7, name: '', tags: [], price: { currency: '' }, size: null, kind: 'dish' };

test('a right value stays the object that it was', () => {
  expect(mend(list(dish), [soup])).toHaveProperty('0', soup);
  const given = { ...soup, note: 'Salt', more: true };
  expect(mend(dish, given)).toBe(given);
});

test.each<[string, Schema, unknown, unknown]>([
  ['texts, lists and records have neutral values', dish, { id: 7 }, { ...bare, label: '' }],
  ['another member may know better', dish, { ...soup, label: 7 }, soup],
  ['a value that is not known yet counts as missing', dish, { ...soup, size: 'huge', kind: 'flying' }, soup],
  ['what may be left out is', dish, { ...soup, note: null }, soup],
  ['what is vital takes its record along', dish, { ...soup, id: 'x' }, unusable],
  ['a text can be vital too', record({ token: vital(text) }), {}, unusable],
  ['a list goes on without such an entry', list(dish), [null, soup, {}, soup], [soup, soup]],
  ['and so does a map', map(int), { 1: 1, 2: 'x', x: 3 }, { 1: 1 }],
  ['a whole number that came as a text', list(int), ['501', '-3', '05', '1.0', '1.5', '1e3', ' 5', ''], [501, -3]],
  ['half of it is worse than nothing', record({ hours: promised(whole(list(int))) }), { hours: [9, 'x'] }, {}],
  ['what cannot be used at all', dish, 'soup', unusable],
  ['a moment beyond every calendar', seconds, 1e12, unusable],
  ['what would break a request', headerText, 'tökén', unusable],
  ['a language that no date can be written in', list(localeTag), ['en_US', 'et-EE', ''], ['et-EE']],
  ['too deep', tree, deepTree(30), deepTree(20)],
])('mends: %s', (_rule, schema, value, mended) => {
  expect(mend(schema, value)).toEqual(mended);
});
