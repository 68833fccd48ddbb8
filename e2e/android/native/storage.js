// What outlives a restart: MMKV (HybridMMKV.cpp), AsyncStorage (AsyncStorageModule.kt) and expo-secure-store.
const noop = () => {};

const openMMKV = (disk, { id, encryptionKey = '', encryptionType = 'AES-128' }) => {
  const longest = encryptionType === 'AES-256' ? 32 : 16;
  if (!id) throw new Error('Failed to create MMKV instance! `id` cannot be empty!');
  if (encryptionKey.length > longest) {
    throw new Error(`Failed to create MMKV instance! \`encryptionKey\` cannot be longer than ${longest} bytes`);
  }
  const lock = encryptionKey && `${encryptionType}:${encryptionKey}`;
  // With another key the file reads as rubbish, which MMKV discards.
  if (disk.mmkv.get(id)?.lock !== lock) disk.mmkv.set(id, { lock, values: new Map() });
  const { values } = disk.mmkv.get(id);
  const listeners = new Set();
  const tell = (key) => {
    for (const listener of listeners) listener(key);
  };
  const read = (type) => (key) => {
    const value = values.get(key);
    return typeof value === type ? value : undefined;
  };
  return {
    name: 'MMKV',
    id,
    isReadOnly: false,
    isEncrypted: Boolean(lock),
    get length() {
      return values.size;
    },
    set(key, value) {
      if (key === '') throw new Error('Cannot set a value for an empty key!');
      if (!['string', 'number', 'boolean'].includes(typeof value)) throw new Error(`${key}: not a value for MMKV`);
      values.set(key, value);
      tell(key);
    },
    getString: read('string'),
    getNumber: read('number'),
    getBoolean: read('boolean'),
    getAllKeys: () => [...values.keys()],
    contains: (key) => values.has(key),
    remove(key) {
      const wasThere = values.delete(key);
      if (wasThere) tell(key);
      return wasThere;
    },
    clearAll: () => values.clear(),
    addOnValueChangedListener(listener) {
      listeners.add(listener);
      return { remove: () => listeners.delete(listener) };
    },
  };
};

export const storage = (tablet) => {
  const { disk, later } = tablet;
  const { sync, async } = tablet.expo;
  const hybridObjects = {
    MMKVFactory: () => ({
      defaultMMKVInstanceId: 'mmkv.default',
      initializeMMKV: noop,
      createMMKV: (config) => openMMKV(disk, config),
      deleteMMKV: (id) => disk.mmkv.delete(id),
      existsMMKV: (id) => disk.mmkv.has(id),
    }),
    MMKVPlatformContext: () => ({ getBaseDirectory: () => '/data/user/0/food.tarv.partner/files/mmkv' }),
  };
  const readSecure = (key) => disk.secure.get(key) ?? null;
  const writeSecure = (value, key) => void disk.secure.set(key, value);

  return {
    modules: {
      NitroModules: {
        install() {
          globalThis.__nitroJsiCache = {};
          globalThis.__nitroDispatcher = {};
          globalThis.NitroModulesProxy = {
            version: '0.37.2',
            buildType: 'release',
            createHybridObject: (name) => hybridObjects[name](),
            hasHybridObject: (name) => name in hybridObjects,
          };
        },
      },
      RNCAsyncStorage: {
        multiGet: (keys, answer) =>
          later(() =>
            answer(
              null,
              keys.map((key) => [key, disk.async.get(key) ?? null]),
            ),
          ),
        multiSet(pairs, answer) {
          const wrong = pairs.find(([, value]) => typeof value !== 'string');
          if (wrong) return later(() => answer([{ message: 'Invalid Value', key: wrong[0] }]));
          for (const [key, value] of pairs) disk.async.set(key, value);
          return later(() => answer(null));
        },
        multiRemove(keys, answer) {
          for (const key of keys) disk.async.delete(key);
          later(() => answer(null));
        },
        getAllKeys: (answer) => later(() => answer(null, [...disk.async.keys()])),
      },
    },
    expoModules: {
      ExpoSecureStore: () => ({
        getValueWithKeySync: sync('getValueWithKeySync', ['String', 'Map'], readSecure),
        setValueWithKeySync: sync('setValueWithKeySync', ['String?', 'String?', 'Map'], writeSecure),
        getValueWithKeyAsync: async('getValueWithKeyAsync', ['String', 'Map'], readSecure),
        setValueWithKeyAsync: async('setValueWithKeyAsync', ['String?', 'String?', 'Map'], writeSecure),
        deleteValueWithKeyAsync: async('deleteValueWithKeyAsync', ['String', 'Map'], (key) => {
          disk.secure.delete(key);
        }),
      }),
    },
  };
};
