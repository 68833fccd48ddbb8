/*
 * Sends malformed, oversized and misdirected requests to a running sandbox and checks its answers
 * and that it keeps working. The tests share the one sandbox started in `beforeAll`, so what one
 * test uploads is still there for the next. Raw `node:http` requests serve where the path must
 * arrive unchanged, `fetch` where response headers matter, and `TestClient` where a session is
 * needed.
 */
import { request } from 'node:http';
import { endpoints } from '../src/api/contract/endpoints';
import { type Sandbox, startSandbox } from './startSandbox';
import { TestClient } from './testClient';

/**
 * Assigned only in `beforeAll`. The table of cases is built before that, so it can hold paths but
 * not full addresses.
 */
let sandbox: Sandbox;

beforeAll(async () => {
  sandbox = await startSandbox({ webRoot: __dirname });
});
afterAll(() => sandbox.close());

/** Sends the path unchanged; `fetch` would normalise it. */
const send = (method: string, path: string, body: string | Buffer = '') =>
  new Promise<{ status: number; text: string }>((resolve, reject) => {
    const { hostname, port } = new URL(sandbox.url);
    // The path is passed on its own, because joining it to the address with `new URL` would turn
    // `/../package.json` into `/package.json`.
    const sent = request({ hostname, port, method, path }, (response) => {
      let text = '';
      response.on('data', (chunk) => {
        text += chunk;
      });
      response.on('end', () => resolve({ status: response.statusCode ?? 0, text }));
    });
    // Without this listener a failed connection would raise an uncaught error and leave the
    // promise pending.
    sent.on('error', reject);
    sent.end(body);
  });

const { path } = endpoints.deliveryProviderNoAuth.deliveryAuthenticate;

// Each row holds the name, method, path, body, expected status and a text the reply has to
// contain. Bad input to an API operation gives status 200 with the error in the body, while wrong
// paths, methods and sizes give HTTP errors and bad `/sandbox/` actions give 400.
test.each<[string, string, string, string | Buffer, number, string]>([
  ['broken JSON', 'POST', path, '{"username": ', 200, '"code":702'],
  ['a list', 'POST', path, '[]', 200, '"field":""'],
  ['UTF-16', 'POST', path, Buffer.from('{"username": "ä"}', 'utf16le'), 200, '"code":702'],
  ['a __proto__ member', 'POST', path, '{"__proto__": {"username": "test-1"}}', 200, '"field":"username"'],
  [
    '100,000 levels',
    'POST',
    '/appLogNoAuth/logNoAuth',
    `{"entries": ${'['.repeat(1e5)}${']'.repeat(1e5)}}`,
    200,
    '702',
  ],
  ['a million wrong entries', 'POST', '/appLogNoAuth/logNoAuth', `{"entries": [${'1,'.repeat(1e6)}1]}`, 200, '702'],
  ['10 MB', 'POST', path, 'x'.repeat(10_000_000), 413, 'too large'],
  ['an unknown operation', 'POST', '/deliveryProvider/acceptOrder', '{}', 404, 'no such operation'],
  ['another subdomain', 'GET', '/__virtual/other/deliveryProvider/getProfileInfo2', '', 404, ''],
  ['the wrong method', 'GET', path, '', 405, 'POST'],
  ['an unknown method', 'PATCH', path, '', 405, 'POST'],
  ['a path that leaves the app’s folder', 'GET', '/../package.json', '', 404, 'Not found'],
  ['an escaped path that leaves the app’s folder', 'GET', '/..%2f..%2fpackage.json', '', 404, 'Not found'],
  ['a broken escape', 'GET', '/%E0%A4%A', '', 404, 'Not found'],
  ['a file of the app', 'GET', '/page/page.css', '', 200, 'font'],
  ['a broken action', 'POST', '/sandbox/addOrder', '{', 400, '702'],
  ['an unknown action', 'POST', '/sandbox/constructor', '{}', 400, '400'],
])('%s', async (_case, method, address, body, status, text) => {
  const reply = await send(method, address, body);
  // Only the first 2000 characters are compared, so the expected text has to occur early in a long
  // reply.
  expect({ ...reply, text: reply.text.slice(0, 2000) }).toEqual({ status, text: expect.stringContaining(text) });
  // A normal request has to succeed after each bad one, which shows that the server survived it.
  expect((await send('POST', '/deliveryProviderAppNoAuth/appOpened2')).text).toContain('"code":0');
});

// Without this header a browser would hide the 413 from a page of another origin and report a
// network error instead.
test('the response to a too large request has CORS headers', async () => {
  const { status, headers } = await fetch(sandbox.url + path, { method: 'POST', body: 'x'.repeat(6_000_000) });
  expect([status, headers.get('Access-Control-Allow-Origin')]).toEqual([413, '*']);
});

test('uploads are limited: the oldest ones are dropped', async () => {
  // One such upload is accepted, but three together exceed what is kept, so the first has to go.
  const text = 'x'.repeat(4_000_000);
  for (const message of ['first', 'second', 'third']) {
    const entries = [{ level: 'info', tag: 'appLog', message, data: { text }, metadata: {} }];
    await send('POST', endpoints.appLogNoAuth.logNoAuth.path, JSON.stringify({ entries }));
  }
  const { log_entries } = sandbox.operator.readUploads();
  // For arrays, `toMatchObject` also checks the length, so a remaining 'first' would fail the
  // test.
  expect(log_entries).toMatchObject([{ message: 'second' }, { message: 'third' }]);
});

test("the app's page allows no foreign scripts and can't be framed", async () => {
  const { headers } = await fetch(`${sandbox.url}/page/page.html`);
  expect(headers.get('Content-Security-Policy')).toBe("script-src 'self'; frame-ancestors 'none'");
  expect(headers.get('X-Content-Type-Options')).toBe('nosniff');
});

test('a thousand polls in parallel', async () => {
  const client = new TestClient(sandbox.url);
  await client.signIn('test-1');
  const poll = () => client.ask(endpoints.deliveryPolling.polling, { order_ids: [] });
  const replies = await Promise.all(Array.from({ length: 1000 }, poll));
  // The set reduces the 1000 replies to their distinct codes, so a single different code fails the
  // test.
  expect(new Set(replies.map(({ code }) => code))).toEqual(new Set([0]));
});
