import { AppApiClient } from '@/api/AppApiClient';
import { createCredentialsSessionEpicDependencies } from './createCredentialsSessionEpicDependencies';

test("sends the password only in the body, together with the device's name and id", async () => {
  const reply = { code: 0, message: 'OK', data: { refresh_token: 'refresh' } };
  const fetch = jest.spyOn(globalThis, 'fetch').mockResolvedValue(Response.json(reply));
  const apiClient = new AppApiClient({ apiBaseUrl: 'http://127.0.0.1:1' });
  const { credentialsAuth } = createCredentialsSessionEpicDependencies(apiClient);

  await expect(credentialsAuth.getRefreshToken({ username: 'kitchen', password: 'soup' })).resolves.toEqual(reply.data);
  const [url, options] = fetch.mock.lastCall ?? [];
  expect(String(url)).not.toContain('soup');
  expect(JSON.parse(String(options?.body))).toEqual({
    username: 'kitchen',
    password: 'soup',
    device_name: expect.any(String),
    device_os_version: expect.any(String),
    device_uid: expect.any(String),
  });
});
