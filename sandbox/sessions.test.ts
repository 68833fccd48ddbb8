/*
 * Checks when access tokens, sessions and recovery PINs stop working, through requests to one
 * running sandbox. The tests share its state and a clock that they only move forward, so a later
 * test starts at the time where the earlier ones left it. Each test signs in under a user name of
 * its own to keep the accounts apart.
 */
import { endpoints } from '../src/api/contract/endpoints';
import { type Sandbox, startSandbox } from './startSandbox';
import { TestClient } from './testClient';

const { deliveryProviderApp: app, deliveryProvider, deliveryProviderAppNoAuth, deliveryProviderNoAuth } = endpoints;

const HOUR = 3_600_000;
/**
 * Milliseconds, but a multiple of 1000, so that `now / 1000` equals the whole seconds that the
 * platform works with.
 */
let now = 1_700_000_000_000;
let sandbox: Sandbox;

beforeAll(async () => {
  // The clock reads the variable at each call, so a new value of `now` reaches the running sandbox
  // at once.
  sandbox = await startSandbox({ clock: { now: () => now } });
});
afterAll(() => sandbox.close());

const signedIn = async (username: string) => {
  const client = new TestClient(sandbox.url);
  await client.signIn(username);
  return client;
};

test('an access token expires after an hour, its session does not', async () => {
  const client = await signedIn('test-hour');
  // Exactly one hour later the token must be refused already, which is why `expiredAt` equals the
  // present time.
  now += HOUR;
  const refusal = { code: 503, message: 'NOT_AUTHORIZED', error_data: { expiredAt: now / 1000 } };
  expect(await client.ask(app.getProfileInfo2, {})).toEqual(refusal);
  await client.renewToken();
  expect(await client.ask(app.getProfileInfo2, {})).toMatchObject({ code: 0 });
});

test('the tokens of an ended session are refused', async () => {
  const [first, second] = [await signedIn('test-two'), await signedIn('test-two')];
  await second.call(deliveryProvider.logoutAllOtherSessions, { refresh_token: second.refreshToken });
  // No `error_data` here: the token has not expired, its session is gone.
  expect(await first.ask(app.getProfileInfo2, {})).toEqual({ code: 503, message: 'NOT_AUTHORIZED' });
  const ended = { refresh_token: first.refreshToken };
  // The refresh token ends with its session, so the first client can't get a new access token
  // either.
  expect(await first.ask(deliveryProviderNoAuth.deliveryGetAccessToken, ended)).toMatchObject({ code: 210 });
  expect(await second.ask(app.getProfileInfo2, {})).toMatchObject({ code: 0 });
  sandbox.operator.endSessions({ username: 'test-two' });
  expect(await second.ask(app.getProfileInfo2, {})).toMatchObject({ code: 503 });
});

test('a token of another sandbox is refused', async () => {
  const other = await startSandbox();
  const client = new TestClient(other.url);
  await client.signIn('test-1');
  await other.close();
  // Only the access token moves to the new client, which then asks the shared sandbox instead of
  // the one that issued it.
  const stranger = Object.assign(new TestClient(sandbox.url), { accessToken: client.accessToken });
  expect(await stranger.ask(app.getProfileInfo2, {})).toMatchObject({ code: 503 });
});

test('requests for a provider of another account are refused', async () => {
  const client = await signedIn('test-mine');
  const error_data = { type: 'all', permissions: ['manage_provider'] };
  // Provider ids start at 42, so this one went to an account opened before.
  expect(await client.ask(app.haltOperations, { provider_id: 42 })).toMatchObject({ code: 1006, error_data });
});

test('a PIN allows one new password, on the device that requested it, within 15 minutes', async () => {
  const client = await signedIn('test-pin');
  const { generatePin, validatePin, generateCredentials } = deliveryProviderAppNoAuth;
  const email = 'test-pin@example.org';
  const wanted = { device_id: 'd-1', validated_pin: '123456', password: 'a longer password' };
  await client.call(generatePin, { email, device_id: 'd-1' });
  // The PIN is right, but it was requested on `d-1`.
  expect(await client.ask(validatePin, { pin: '123456', device_id: 'd-2' })).toMatchObject({ code: 5813 });
  // 900 seconds, the full lifetime of a PIN, which is already too late.
  now += 900_000;
  expect(await client.ask(generateCredentials, wanted)).toMatchObject({ code: 5813 });
  await client.call(generatePin, { email, device_id: 'd-1' });
  // A password that is refused must not use up the PIN, since the next call still needs it.
  expect(await client.ask(generateCredentials, { ...wanted, password: 'short' })).toMatchObject({ code: 702 });
  expect(await client.call(generateCredentials, wanted)).toEqual({ username: 'test-pin' });
  expect(await client.ask(generateCredentials, wanted)).toMatchObject({ code: 5813 });
  // Just 15 minutes have passed since signing in, so the token is refused because the new password
  // ended the session, not because of its age.
  expect(await client.ask(app.getProfileInfo2, {})).toMatchObject({ code: 503 });
  await expect(client.signIn('test-pin')).rejects.toThrow('5801');
  await client.signIn('test-pin', wanted.password);

  // An unknown address must leave no mail behind: the list below holds only the two requests made
  // above.
  await client.call(generatePin, { email: 'nobody@example.org', device_id: 'd-1' });
  const { mails } = sandbox.operator.readOverview();
  expect(mails.map((mail) => [mail.email, mail.pin])).toEqual([
    [email, '123456'],
    [email, '123456'],
  ]);
});
