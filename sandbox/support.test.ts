import { endpoints } from '../src/api/contract/endpoints';
import { type Sandbox, startSandbox } from './startSandbox';
import { TestClient } from './testClient';

let sandbox: Sandbox;

beforeAll(async () => {
  sandbox = await startSandbox();
});
afterAll(() => sandbox.close());

test('the support page reads the kitchen from the URL and the user from the access token', async () => {
  const { operator, url } = sandbox;
  const { username, provider_ids } = operator.addAccount();
  const [provider_id = 0] = provider_ids;
  operator.changeProvider({ provider_id, provider_name: { value: '"><script>Ö', locale: 'en-US' } });
  operator.setUnreadSupportCases({ provider_id, count: 2 });
  const client = new TestClient(url);
  await client.signIn(username);
  const { webapp_launch_params: page } = await client.call(
    endpoints.supportWebappGatewayProvider.providerLaunchWebviewSidemenu,
    { provider_id, city_id: 1, hide_navigation: true },
  );
  const open = async (headers = {}) => {
    const text = await (await fetch(page.url, { headers })).text();
    const facts = /data-facts="([^"]*)"/.exec(text)?.[1] ?? '';
    return JSON.parse(facts.replace(/&#(\d+);/g, (_, code) => String.fromCharCode(Number(code))));
  };
  const facts = { kitchen: '"><script>Ö', orderId: null };
  expect(await open()).toEqual({ ...facts, visitor: null, unread: 2 });
  expect(await open({ Authorization: `Bearer ${client.accessToken}` })).toEqual({
    ...facts,
    visitor: username,
    unread: 0,
  });
});
