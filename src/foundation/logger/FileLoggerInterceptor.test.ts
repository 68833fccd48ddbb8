/*
 * Runs the interceptor on a made-up request and looks at what reaches `logFunc` and the caller.
 * `exchange` does the round trip for each test: it collects the records with their tags and
 * returns them with the outcome, which is either the reply or the message of the error.
 */
import { FileLoggerInterceptor } from './FileLoggerInterceptor';

const reply = { status: 200, body: { code: 0 } };

const exchange = async (authorization?: string, settings = {}, next = async () => reply) => {
  const records: Record<string, unknown>[] = [];
  const interceptor = new FileLoggerInterceptor({
    logFunc: (record, tag) => records.push({ ...record, tag }),
    ...settings,
  });
  // An undefined argument leaves the header out, so `get` returns null; an empty string sets it to
  // an empty value.
  const headers = new Headers(authorization === undefined ? {} : { Authorization: authorization });
  const request = { url: new URL('https://x.example/a'), http_method: 'POST', headers, body: '{"id":1}' };
  const outcome = await interceptor.intercept(request, next).catch((error: Error) => error.message);
  return { records, outcome };
};

test('logs the request and the response with the same id', async () => {
  const { records, outcome } = await exchange('Bearer a.b');
  const [{ requestId } = {}] = records;
  // `toBe` checks identity: the caller gets the very object that `next` returned, not a copy.
  expect(outcome).toBe(reply);
  expect(records).toEqual([
    { requestId, url: 'https://x.example/a', method: 'POST', body: '{"id":1}', auth: 'jwt', tag: 'xhrReq' },
    {
      requestId,
      url: 'https://x.example/a',
      status: 200,
      timeInMs: expect.any(Number),
      body: reply.body,
      tag: 'xhrRes',
    },
  ]);
});

// The prefixes are compared with their case, so 'bearer x' counts as unknown.
test.each([
  [undefined, 'none'],
  ['', 'none'],
  ['Basic x', 'basic'],
  ['bearer x', 'unknown'],
])('logs only the type of the authorization header %j', async (header, auth) => {
  expect((await exchange(header)).records[0]).toMatchObject({ auth });
});

test('leaves out the bodies of blacklisted URLs, and scrubs the others', async () => {
  const withheld = await exchange('', { isUrlBlacklisted: (url: string) => url.endsWith('/a') });
  expect(withheld.records).toMatchObject([{ body: '<retracted>' }, { body: '<retracted>', status: 200 }]);
  const scrubbed = await exchange('', { scrubRequestBody: () => 'out', scrubResponseBody: () => 'in' });
  expect(scrubbed.records).toMatchObject([{ body: 'out' }, { body: 'in' }]);
});

test('a failed request passes its error on and has no response record', async () => {
  // The one record is the request's, which is written before `next` is called.
  const { records, outcome } = await exchange('', {}, () => Promise.reject(new Error('Offline')));
  expect([records.length, outcome]).toEqual([1, 'Offline']);
});
