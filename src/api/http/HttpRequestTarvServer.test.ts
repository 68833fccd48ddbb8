/*
 * Checks how a request's constructor turns fields and options into a query or a JSON body, headers
 * and a timeout.
 */
import { HttpRequestTarvServer } from './HttpRequestTarvServer';

const create = (method: 'GET' | 'POST', fields?: object, timeout?: number) =>
  new HttpRequestTarvServer('https://api.example.org', { path: '/a', method, auth: 'none' }, fields, { timeout });

test('leaves parameters without a value out of the query, and keeps duplicate ones', () => {
  const request = create('GET', { ids: [1, 2], a: null, b: undefined, c: false });
  request.appendQueryParams({ c: 0 });
  // Only null and undefined are dropped, so `false` and `0` stay. The list becomes the single text
  // "1,2", whose comma is encoded.
  expect([request.url.search, request.body]).toEqual(['?ids=1%2C2&c=false&c=0', undefined]);
});

test('a POST sends its fields as JSON, with matching headers', () => {
  const { body, headers, url } = create('POST', { a: null, b: undefined });
  expect([body, headers.get('accept'), headers.get('content-type'), url.search]).toEqual([
    '{"a":null}',
    'application/json',
    'application/json',
    '',
  ]);
  // Without fields the constructor returns before it sets a body or headers.
  const empty = create('POST');
  expect([empty.body, [...empty.headers]]).toEqual([undefined, []]);
});

// Zero counts as not given, so it can't turn the timeout off.
test.each([
  [undefined, 30_000],
  [0, 30_000],
  [5000, 5000],
])('with the timeout option %s, the timeout is %s ms', (timeout, expected) => {
  expect(create('GET', {}, timeout).opts.timeout).toBe(expected);
});
