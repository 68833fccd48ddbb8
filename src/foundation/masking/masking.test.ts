import { maskSecrets } from './maskSecrets';
import { maskText } from './maskText';

const HIDDEN = '<retracted>';

test('hides every secret member at any depth, and nothing else', () => {
  const entry = {
    username: 'anna',
    password: 'p4ss',
    pin: 1234,
    sent: { validated_pin: '1', accessToken: 'a', refresh_token: 'r', deviceToken: 'd', device_token: null },
    headers: { authorization: 'Bearer a.b-c', Accept: 'text/html' },
    flags: { 'bugReporter.service_desk_token': 'Basic x', bugReporter: { service_desk_token: 's' } },
    orders: [{ notification_pin: '77', refresh_token_count: 2 }],
  };
  expect(maskSecrets(entry)).toEqual({
    username: 'anna',
    password: HIDDEN,
    pin: HIDDEN,
    sent: {
      validated_pin: HIDDEN,
      accessToken: HIDDEN,
      refresh_token: HIDDEN,
      deviceToken: HIDDEN,
      device_token: null,
    },
    headers: { authorization: HIDDEN, Accept: 'text/html' },
    flags: { 'bugReporter.service_desk_token': HIDDEN, bugReporter: { service_desk_token: HIDDEN } },
    orders: [{ notification_pin: '77', refresh_token_count: 2 }],
  });
  expect(entry.password).toBe('p4ss');
});

test('only the record of stored credentials may show whether there is a password', () => {
  expect(maskSecrets({ credentialsMmkv: { username: 'anna', password: 'yes' } })).toEqual({
    credentialsMmkv: { username: 'anna', password: 'yes' },
  });
  expect(maskSecrets({ credentialsMmkv: { password: 'p4ss' } })).toEqual({ credentialsMmkv: { password: HIDDEN } });
  expect(maskSecrets({ body: { password: 'yes' } })).toEqual({ body: { password: HIDDEN } });
});

test.each([
  [
    'https://x.example/a?pin=12&city_id=1&access_token=a.b',
    `https://x.example/a?pin=${HIDDEN}&city_id=1&access_token=${HIDDEN}`,
  ],
  ['https://x.example/a?notification_pin=12', 'https://x.example/a?notification_pin=12'],
  ['{"username":"anna","password":"a\\"b, c","pin":12}', `{"username":"anna","password":"${HIDDEN}","pin":${HIDDEN}}`],
  ['{"notification_pin":"12","refresh_token":null}', '{"notification_pin":"12","refresh_token":null}'],
  [
    JSON.stringify({ body: JSON.stringify({ refreshToken: 'a"b', id: 1 }) }),
    JSON.stringify({ body: `{"refreshToken":"${HIDDEN}","id":1}` }),
  ],
  ['Unexpected end of "{"password":"p4s', `Unexpected end of "{"password":"${HIDDEN}"`],
  ['headers: Authorization,Bearer abc.def', `headers: Authorization,Bearer ${HIDDEN}`],
  ['The access token has expired', 'The access token has expired'],
])('in the text %s', (text, expected) => expect(maskText(text)).toBe(expected));

class RefusalError extends Error {
  response = { data: { access_token: 'a' } };
}

test('an error keeps its class, without its secrets', () => {
  const masked = maskSecrets({ error: new RefusalError('No reply from /x?pin=12') }) as { error: RefusalError };
  expect(masked.error).toBeInstanceOf(RefusalError);
  expect(masked.error.message).toBe(`No reply from /x?pin=${HIDDEN}`);
  expect(masked.error.stack).not.toContain('pin=12');
  expect(masked.error.response).toEqual({ data: { access_token: HIDDEN } });
});

test('copies dates, maps, cycles and broken values', () => {
  const loop: Record<string, unknown> = { at: new Date(0), orders: new Map([[500, { pin: 1 }]]), big: 1n };
  loop.self = loop;
  loop.broken = { toJSON: () => JSON.parse('{') };
  expect(maskSecrets(loop)).toEqual({
    at: '1970-01-01T00:00:00.000Z',
    orders: { 500: { pin: HIDDEN } },
    big: '1',
    self: '<parse-failed>',
    broken: '<parse-failed>',
  });
  expect(maskSecrets([1, 2, 3, 4], 2)).toEqual([1, 2, '<truncated>']);
});
