import type { Configuration, MMKV } from 'react-native-mmkv';
import type { Disk, Tablet } from './tablet';

type Scripted = Pick<
  MMKV,
  | 'id'
  | 'length'
  | 'isReadOnly'
  | 'isEncrypted'
  | 'set'
  | 'getString'
  | 'getNumber'
  | 'getBoolean'
  | 'getAllKeys'
  | 'contains'
  | 'remove'
  | 'clearAll'
  | 'addOnValueChangedListener'
  | 'checkContentChanged'
>;

const openMMKV = (
  disk: Disk,
  { id, encryptionKey = '', encryptionType = 'AES-128', recoveryStrategy }: Configuration,
): Scripted => {
  const longest = encryptionType === 'AES-256' ? 32 : 16;
  if (!id) throw new Error('Failed to create MMKV instance! `id` cannot be empty!');
  if (encryptionKey.length > longest) {
    throw new Error(`Failed to create MMKV instance! \`encryptionKey\` cannot be longer than ${longest} bytes`);
  }
  const lock = encryptionKey && `${encryptionType}:${encryptionKey}`;
  const stored = disk.mmkv.get(id);
  // MMKV discards the content of a file with another key, and by default also after a power cut (MMKV_IO.cpp).
  const isReadable = stored?.lock === lock && (!stored.isTorn || recoveryStrategy === 'recover-on-error');
  const file = isReadable ? stored : { lock, values: new Map<string, string | number | boolean>() };
  disk.mmkv.set(id, file);
  const { values } = file;
  const listeners = new Set<(key: string) => void>();
  const notify = (key: string) => {
    for (const listener of listeners) listener(key);
  };
  return {
    id,
    isReadOnly: false,
    isEncrypted: Boolean(lock),
    get length() {
      return values.size;
    },
    set(key, value) {
      if (key === '') throw new Error('Cannot set a value for an empty key!');
      if (typeof value === 'object') throw new Error(`${key}: buffers are not scripted`);
      values.set(key, value);
      notify(key);
    },
    getString(key) {
      const value = values.get(key);
      return typeof value === 'string' ? value : undefined;
    },
    getNumber(key) {
      const value = values.get(key);
      return typeof value === 'number' ? value : undefined;
    },
    getBoolean(key) {
      const value = values.get(key);
      return typeof value === 'boolean' ? value : undefined;
    },
    getAllKeys: () => [...values.keys()],
    contains: (key) => values.has(key),
    remove(key) {
      const wasThere = values.delete(key);
      if (wasThere) notify(key);
      return wasThere;
    },
    clearAll: () => values.clear(),
    // Only needed when several processes use the storage.
    checkContentChanged: () => {},
    addOnValueChangedListener(listener) {
      listeners.add(listener);
      return { remove: () => listeners.delete(listener) };
    },
  };
};

type Answer<Result> = (error: { message: string; key: string }[] | null, result?: Result) => void;

/** Persistent storage: MMKV (HybridMMKV.cpp), AsyncStorage (AsyncStorageModule.kt) and expo-secure-store. */
export const storage = ({ disk, later, expo: { sync, async, refuse } }: Tablet) => {
  const hybridObjects = new Map<string, () => object>([
    [
      'MMKVFactory',
      () => ({
        defaultMMKVInstanceId: 'mmkv.default',
        initializeMMKV: () => {},
        createMMKV: (config: Configuration) => openMMKV(disk, config),
        deleteMMKV: (id: string) => disk.mmkv.delete(id),
        existsMMKV: (id: string) => disk.mmkv.has(id),
      }),
    ],
    ['MMKVPlatformContext', () => ({ getBaseDirectory: () => '/data/user/0/food.tarv.partner/files/mmkv' })],
  ]);
  /** The place of a secret. `useKey` throws if Android has lost the encryption key. */
  const locate = (name: string, { keychainService = 'key_v1' }: { keychainService?: string }) => ({
    place: `${keychainService}-${name}`,
    useKey() {
      if (disk.brokenKeys.has(keychainService))
        refuse('ERR_SECURESTORE_DECRYPT_FAILURE', 'Could not decrypt the value');
    },
  });
  const readSecure = (name: string, options: object) => {
    const { place, useKey } = locate(name, options);
    if (disk.isForgetful) disk.secure.delete(place);
    if (disk.secure.has(place)) useKey();
    return disk.secure.get(place) ?? null;
  };
  const writeSecure = (value: string, name: string, options: object) => {
    const { place, useKey } = locate(name, options);
    useKey();
    disk.secure.set(place, value);
  };

  return {
    modules: {
      NitroModules: {
        install: () =>
          void Object.assign(globalThis, {
            __nitroJsiCache: {},
            __nitroDispatcher: {},
            NitroModulesProxy: {
              version: '0.37.2',
              buildType: 'release',
              createHybridObject: (name: string) => hybridObjects.get(name)?.(),
              hasHybridObject: (name: string) => hybridObjects.has(name),
            },
          }),
      },
      RNCAsyncStorage: {
        multiGet(keys: string[], answer: Answer<[string, string | null][]>) {
          later(() =>
            answer(
              null,
              keys.map((key) => [key, disk.async.get(key) ?? null]),
            ),
          );
        },
        multiSet(pairs: [string, string][], answer: Answer<never>) {
          const wrong = pairs.find(([, value]) => typeof value !== 'string');
          if (wrong) return later(() => answer([{ message: 'Invalid Value', key: wrong[0] }]));
          for (const [key, value] of pairs) disk.async.set(key, value);
          return later(() => answer(null));
        },
        multiRemove(keys: string[], answer: Answer<never>) {
          for (const key of keys) disk.async.delete(key);
          later(() => answer(null));
        },
        getAllKeys: (answer: Answer<string[]>) => later(() => answer(null, [...disk.async.keys()])),
      },
    },
    expoModules: {
      ExpoSecureStore: () => ({
        getValueWithKeySync: sync('getValueWithKeySync', ['String', 'Map'], readSecure),
        setValueWithKeySync: sync('setValueWithKeySync', ['String?', 'String?', 'Map'], writeSecure),
        getValueWithKeyAsync: async('getValueWithKeyAsync', ['String', 'Map'], readSecure),
        setValueWithKeyAsync: async('setValueWithKeyAsync', ['String?', 'String?', 'Map'], writeSecure),
        deleteValueWithKeyAsync: async(
          'deleteValueWithKeyAsync',
          ['String', 'Map'],
          (name: string, options: object) => {
            disk.secure.delete(locate(name, options).place);
          },
        ),
      }),
    },
  };
};
