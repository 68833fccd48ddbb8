import { HttpRequestTarvServer } from './HttpRequestTarvServer';
import type { RequestOptions, RequestRecord } from './RequestRecord';

const create = (record: Partial<RequestRecord>, options?: RequestOptions) =>
  new HttpRequestTarvServer(
    'https://api.example.org',
    {
      path: '/a',
      subdomain: 's',
      http_method: 'POST',
      meta: { auth: { enabled: false }, sharding: { enabled: false }, virtualPaths: { enabled: true } },
      ...record,
    },
    options,
  );

test('leaves out of the query what has no value, and keeps what is there twice', () => {
  const request = create({ http_method: 'GET', query: { ids: [1, 2], a: null, b: undefined, c: false } });
  request.appendQueryParams({ c: 0 });
  expect(request.url.search).toBe('?ids=1%2C2&c=false&c=0');
});

test('a GET carries no body, a POST carries JSON and says so', () => {
  expect(create({ http_method: 'GET', body: { a: 1 } }).body).toBeUndefined();
  const { body, headers } = create({ body: { a: null, b: undefined } });
  expect([body, headers.get('accept'), headers.get('content-type')]).toEqual([
    '{"a":null}',
    'application/json',
    'application/json',
  ]);
  expect([...create({}).headers]).toEqual([]);
});

test('files go first into a form', () => {
  const { body } = create({ files: { photo: new Blob(['x']) }, body: { note: 'n' } });
  expect([...(body as FormData).keys()]).toEqual(['photo', 'note']);
});

test.each([
  [undefined, 30_000],
  [0, 30_000],
  [5000, 5000],
])('waits, asked for %s ms, %s ms', (timeout, expected) => {
  expect(create({}, { timeout }).opts.timeout).toBe(expected);
});
