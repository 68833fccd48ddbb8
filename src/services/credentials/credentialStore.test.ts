import { logger } from '@/foundation/logger';
import { mmkvStorage } from '@/foundation/storage';
import { encryptedStores } from '@/platform/encryptedStore/index.fake';
import { secureStore } from '@/platform/secureStore/index.fake';
import { retrieveCredentials, storeCredentials } from './credentialStore';

const KEY = 'user_credentials';
const none = { username: '', password: '' };

test('a login saved by an earlier version is copied to the new store', async () => {
  secureStore.setItem('mmkv_key_default', 'k');
  const former = encryptedStores.open({ id: 'default', encryptionKey: 'k' });
  former.set(KEY, JSON.stringify({ username: 'old', password: 'pot' }));
  expect(await retrieveCredentials()).toEqual({ username: 'old', password: 'pot' });
  former.remove(KEY);
  expect(await retrieveCredentials()).toEqual({ username: 'old', password: 'pot' });
  mmkvStorage.removeItem(KEY);
});

test('a saved login is returned, and its password is not logged', async () => {
  const info = jest.spyOn(logger, 'info');
  expect(await retrieveCredentials()).toEqual(none);
  await storeCredentials({ username: 'kitchen', password: 'hot-soup-77' });
  expect(await retrieveCredentials()).toEqual({ username: 'kitchen', password: 'hot-soup-77' });
  expect(info).toHaveBeenCalledWith(
    'credentialsStatus',
    { credentialsMmkv: { username: 'kitchen', password: 'yes' } },
    'appLog',
  );
});

test('an unreadable login counts as missing, and its text is not logged', async () => {
  const error = jest.spyOn(logger, 'error');
  await mmkvStorage.setItem(KEY, 'hot-soup-77');
  expect(await retrieveCredentials()).toEqual(none);
  expect(error).toHaveBeenCalledTimes(1);
  expect(String(error.mock.calls[0])).not.toContain('soup');
});
