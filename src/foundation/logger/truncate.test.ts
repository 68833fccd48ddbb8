import { truncate, truncateJSON } from './truncate';

test.each([
  ['x'.repeat(10_000), 'x'.repeat(10_000)],
  ['x'.repeat(10_001), `${'x'.repeat(10_000)}...`],
])('texts are cut after 10000 characters', (text, expected) => expect(truncate(text)).toBe(expected));

test.each<[string, string, boolean]>([
  ['{"a":1}', '{"a":1}', false],
  ['[{"a":[1]},{"b":2},3]', '[{"a":[1]}]', true],
  ['{"a":"]]]]]]]]","b":2}', '{"a":"]]]]]]]]","b":2}', true],
  ['["C:\\\\","]]]]]]",[1],2]', '["C:\\\\","]]]]]]",[1]]', true],
  ['"one long text"', '"one long text"', false],
])('the JSON text %s is cut at a bracket and stays JSON', (text, jsonString, truncated) => {
  expect(truncateJSON(text, { limit: 9 })).toEqual({ jsonString, truncated });
  JSON.parse(jsonString);
});
