/*
 * Tests the operator's tools against a running sandbox: planned faults, the request log, and which
 * origins may call the actions over HTTP. The tests share one sandbox and one signed-in client.
 * Faults are cleared after each test, but the log and the changed locale carry over to the next
 * one.
 */
import { endpoints } from '../src/api/contract/endpoints';
import type { Fault } from './operator/Faults';
import { type Sandbox, startSandbox } from './startSandbox';
import { TestClient } from './testClient';

const { acceptOrder2, getProfileInfo2, setProfileInfo2 } = endpoints.deliveryProviderApp;

let sandbox: Sandbox;
let client: TestClient;

beforeAll(async () => {
  sandbox = await startSandbox();
  client = new TestClient(sandbox.url);
  await client.signIn('test-1');
});
afterAll(() => sandbox.close());
// Faults without `times` last until they are cleared and would otherwise disturb later tests.
afterEach(() => sandbox.operator.clearFaults());

/**
 * Sends neither token nor body, so the operation cannot succeed by itself. The row with just a
 * delay replaces nothing and therefore shows the operation's own refusal.
 */
const faultyReply = async (fault: Omit<Fault, 'operation'>) => {
  sandbox.operator.addFault({ operation: 'setProfileInfo2', times: 1, ...fault });
  const response = await fetch(`${sandbox.url}${setProfileInfo2.path}`, { method: 'POST' });
  return [response.status, await response.text()];
};

test.each<[Omit<Fault, 'operation'>, number, string]>([
  [{ code: 1005 }, 200, '{"code":1005,"message":"TOO_MANY_REQUESTS"}'],
  [{ code: 0, data: { app_version_state: 'disabled' } }, 200, '"app_version_state":"disabled"'],
  [{ http_status: 502 }, 502, 'refused'],
  [{ answer: 'garbage' }, 200, '{"code": 0, "data": {"ord'],
  [{ answer: 'page' }, 200, '<!doctype html>'],
  [{ delay_ms: 50 }, 200, '"code":503'],
])('a fault %j with `times: 1` changes one response', async (fault, status, text) => {
  const startedAt = Date.now();
  expect(await faultyReply(fault)).toEqual([status, expect.stringContaining(text)]);
  // For rows without a delay this compares with 0 and holds trivially.
  expect(Date.now() - startedAt).toBeGreaterThanOrEqual(fault.delay_ms ?? 0);
  // The same operation now succeeds, which shows that the fault was used up by the first request.
  expect(await client.ask(setProfileInfo2, { locale: 'en-US' })).toMatchObject({ code: 0 });
});

test('an operation can take effect although its response is lost', async () => {
  // The fault names one operation, so `getProfileInfo2` below still gets through and can show the
  // stored locale.
  sandbox.operator.addFault({ operation: 'setProfileInfo2', answer: 'drop', is_carried_out: true });
  await expect(client.ask(setProfileInfo2, { locale: 'ka-GE' })).rejects.toThrow('fetch failed');
  expect(await client.call(getProfileInfo2, {})).toMatchObject({ locale: 'ka-GE' });
});

test('a sandbox closes at once, even while a request is pending', async () => {
  const other = await startSandbox();
  other.operator.addFault({ operation: 'appOpened2', answer: 'never' });
  // Not awaited yet, as this request gets no response before the sandbox closes. Attaching the
  // expectation now means the rejection is handled as soon as it occurs.
  const lost = expect(fetch(`${other.url}/deliveryProviderAppNoAuth/appOpened2`, { method: 'POST' })).rejects.toThrow();
  // Gives the request time to arrive, so that `close` really meets a pending one.
  await new Promise((resolve) => setTimeout(resolve, 50));
  await other.close();
  await lost;
});

test('the log shows refused requests with the reason, but no secrets', async () => {
  const ids = { order_id: 1, provider_id: 42, city_id: 1, order_state_change_metadata: {} };
  // The field name lacks its final "s", so the required `active_feature_flags` is missing.
  // `JSON.parse` returns `any`, which lets the wrong shape past the type checker.
  await client.ask(acceptOrder2, JSON.parse(JSON.stringify({ ...ids, active_feature_flag: {} })));
  expect(sandbox.operator.readLog({ operation: 'acceptOrder2' })).toMatchObject([
    { username: 'test-1', code: 702, validation_errors: [{ field: 'active_feature_flags' }], request: ids },
  ]);
  // The second sign-in after the one in `beforeAll`. The list below must match in length, so
  // another sign-in in an earlier test would break it.
  await client.signIn('test-1');
  expect(JSON.stringify(sandbox.operator.readLog())).not.toContain(client.refreshToken);
  expect(sandbox.operator.readLog({ operation: 'deliveryAuthenticate' })).toMatchObject([
    { request: { username: 'test-1', password: '•••' } },
    { request: { username: 'test-1', password: '•••' } },
  ]);
});

// Origins are functions because `sandbox` is not yet assigned when this table is built.
test.each([
  ['a tool', {}, 200],
  ['its own page', { origin: () => sandbox.url }, 200],
  ['another site', { origin: () => 'https://elsewhere.example' }, 403],
  ['a page without an origin', { origin: () => 'null' }, 403],
])(
  'a request from %s to the operator’s actions: %j %s',
  async (_who, { origin }: { origin?: () => string }, status) => {
    const order = { method: 'POST', body: JSON.stringify({ provider_id: 42 }) };
    const headers: Record<string, string> = origin ? { Origin: origin() } : {};
    const response = await fetch(`${sandbox.url}/sandbox/addOrder`, { ...order, headers });
    expect(response.status).toBe(status);
    // Holds for the accepted requests too: browsers do not let pages of other origins read these
    // responses.
    expect(response.headers.get('Access-Control-Allow-Origin')).toBeNull();
  },
);
