import { bugsnagTransport } from '@/foundation/logger';
import { encryptedStores } from '@/platform/encryptedStore/index.fake';
import { keyValueStore } from '@/platform/keyValueStore/index.fake';
import { secureStore } from '@/platform/secureStore/index.fake';
import { getStorageItem, loadStorage, removeStorageItem, setStorageItem } from './index';
import { generateUpdateVersion } from './updateVersion';

const logged: string[] = [];
bugsnagTransport.init({
  leaveBreadcrumb: () => {},
  notify: (_, { errorMetadata }) => logged.push(JSON.stringify(errorMetadata)),
});

/** Each call is a new start of the app. */
const start = () => loadStorage({ enableEncryption: true });

beforeEach(() => {
  logged.length = 0;
  encryptedStores.kept.clear();
  encryptedStores.isFull = false;
  secureStore.items.clear();
});

test('keeps data from one start to the next, under one random key', () => {
  start().setString('name', 'Anna');
  expect(start().getString('name')).toBe('Anna');
  expect([...secureStore.items]).toEqual([['mmkv_key_encrypted', expect.stringMatching(/^[0-9a-f]{64}$/)]]);
  expect(encryptedStores.kept.get('encrypted')?.encryptionKey).toBe(secureStore.getItem('mmkv_key_encrypted'));
  expect(logged).toEqual([]);
});

test.each<[string, () => void]>([
  ['its key is lost', () => secureStore.items.clear()],
  ['its data is damaged', () => encryptedStores.kept.get('encrypted')?.texts.clear()],
  ['its data belongs to another key', () => secureStore.setItem('mmkv_key_encrypted', 'f'.repeat(64))],
])('starts empty with one log entry when %s', (_, damage) => {
  start().setString('name', 'Anna');
  damage();
  const storage = start();
  expect([storage.getString('name'), storage.getMap('flags')]).toEqual([undefined, undefined]);
  expect(logged).toHaveLength(1);
});

test('when the store cannot be opened, its data stays, and new data lasts until the app ends', () => {
  start().setString('name', 'Anna');
  const getItem = jest.spyOn(secureStore, 'getItem').mockImplementation(() => {
    throw new Error('Locked');
  });
  const storage = start();
  storage.setString('name', 'Bert');
  expect(storage.getString('name')).toBe('Bert');
  expect(logged).toHaveLength(1);
  getItem.mockRestore();
  expect(start().getString('name')).toBe('Anna');
});

test('on a full device only `setItem` fails', async () => {
  const storage = start();
  encryptedStores.isFull = true;
  storage.setMap('flags', { a: 1 });
  await expect(storage.setItem('name', 'Anna')).rejects.toThrow('No room');
  expect([storage.getMap('flags'), await storage.getItem('name')]).toEqual([{ a: 1 }, 'Anna']);
  expect(logged).toHaveLength(1);
});

test('reads values of each type, and undefined where the type differs', async () => {
  const storage = start();
  storage.setString('empty', '');
  storage.setString('text', 'no JSON');
  storage.setInt('count', 3);
  storage.setBool('isOn', false);
  storage.setArray('list', [1]);
  expect([storage.getString('empty'), await storage.getItem('empty')]).toEqual(['', null]);
  expect([storage.getMap('text'), storage.getInt('text'), storage.getBool('count')]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
  expect([storage.getInt('count'), storage.getBool('isOn'), storage.getArray('list')]).toEqual([3, false, [1]]);
  const changes: string[] = [];
  const listener = storage.addOnValueChangedListener((key) => changes.push(key));
  storage.removeItem('count');
  listener.remove();
  storage.setInt('count', 4);
  expect(changes).toEqual(['count']);
});

test('the functions of the asynchronous store never fail', async () => {
  await setStorageItem('orientation', null);
  expect([await getStorageItem('orientation'), await getStorageItem('absent')]).toEqual(['', null]);
  keyValueStore.failure = new Error('Broken');
  await setStorageItem('orientation', 'portrait');
  await removeStorageItem('orientation');
  expect(await getStorageItem('orientation')).toBe('');
  expect(logged).toHaveLength(3);
});

test.each([
  ['1.2', 'ab-cd', 'v1.2 rev.ab-cd'],
  ['', 'ab', null],
  ['1.2', undefined, null],
])('runtime %s with update %s is version %s', (runtime, update, expected) => {
  expect(generateUpdateVersion(runtime, update)).toBe(expected);
});
