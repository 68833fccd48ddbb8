import { logger } from '@/foundation/logger';
import { legacyMmkvStorage, mmkvStorage } from '@/foundation/storage';
import { encryptedStores } from '@/platform/encryptedStore/index.fake';
import { secureStore } from '@/platform/secureStore/index.fake';
import { getStoredState } from './getStoredState';

const KEY = 'persist:root';
const SAVED = JSON.stringify({ settings: '{"enableMapSearchByAddress":true}', _persist: '{"version":2}' });
const RESTORED = { settings: { enableMapSearchByAddress: true } };

test('a state that an earlier version left in its own store moves over once', async () => {
  secureStore.setItem('mmkv_key_default', 'f'.repeat(64));
  encryptedStores.open({ id: 'default', encryptionKey: 'f'.repeat(64) }).set(KEY, SAVED);
  expect(await getStoredState()).toEqual(RESTORED);
  expect(mmkvStorage.getString(KEY)).toBe(SAVED);

  const readFormer = jest.spyOn(legacyMmkvStorage, 'getItem');
  expect(await getStoredState()).toEqual(RESTORED);
  expect(readFormer).not.toHaveBeenCalled();
});

test.each([
  ['damage', '{"enableMapSearchByAddress":"half a tok', 2, false, ['settings.enableMapSearchByAddress']],
  ['another version', '{"enableMapSearchByAddress":true}', 7, true, []],
])('%s is logged once, by name alone', async (_, settings, version, enableMapSearchByAddress, lost) => {
  const error = jest.spyOn(logger, 'error').mockClear();
  mmkvStorage.setString(KEY, JSON.stringify({ settings, _persist: JSON.stringify({ version }) }));
  expect(await getStoredState()).toEqual({ settings: { enableMapSearchByAddress } });
  expect(error.mock.calls).toEqual([[expect.any(String), { lost, version }]]);
});
