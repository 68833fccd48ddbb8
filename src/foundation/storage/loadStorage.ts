import { logger } from '@/foundation/logger';
import { encryptedStores } from '@/platform/encryptedStore';
import type { TextStore } from '@/platform/encryptedStore/contract';
import { createMemoryStore } from '@/platform/encryptedStore/createMemoryStore';
import { randomness } from '@/platform/randomness';
import { secureStore } from '@/platform/secureStore';
import { MMKVCompatibilityWrapper } from './MMKVCompatibilityWrapper';

const toHex = (bytes: Uint8Array) => [...bytes].map((byte) => byte.toString(16).padStart(2, '0')).join('');

/** Returns the key of an encrypted store. It is generated once, and only kept in the device's secure store. */
const getEncryptionKey = (storeId: string) => {
  const name = `mmkv_key_${storeId}`;
  const kept = secureStore.getItem(name);
  if (kept) return { encryptionKey: kept, isNew: false };
  const encryptionKey = toHex(randomness.getRandomBytes(32));
  secureStore.setItem(name, encryptionKey);
  return { encryptionKey, isNew: true };
};

interface Options {
  enableEncryption?: boolean;
  instanceID?: string;
}

/** Written to every encrypted store. If it is missing, the store was damaged. */
const MARK = '@storage/mark';

/** Opens a store. Never throws: if the store can't be opened, it is replaced by one in memory, which lasts until the app ends. */
export const loadStorage = ({ enableEncryption = false, instanceID }: Options = {}) => {
  const id = instanceID || (enableEncryption ? 'encrypted' : 'main');
  try {
    return new MMKVCompatibilityWrapper(enableEncryption ? openEncrypted(id) : encryptedStores.open({ id }));
  } catch (error) {
    logger.error('The store cannot be opened; data is saved only until the app ends.', error);
    return new MMKVCompatibilityWrapper(createMemoryStore(), false);
  }
};

const openEncrypted = (id: string) => {
  if (!secureStore.isLasting()) return createMemoryStore();
  const { encryptionKey, isNew } = getEncryptionKey(id);
  const open = () => encryptedStores.open({ id, encryptionKey });
  if (encryptedStores.exists(id)) {
    const condition = isNew ? 'unreadable' : examine(open());
    if (condition === 'sound') return open();
    logger.error('Saved data was damaged or its key lost; what is missing begins anew.', { condition });
    if (condition === 'unreadable') encryptedStores.delete(id);
  }
  return mark(open());
};

const examine = (store: TextStore) => {
  try {
    return store.getString(MARK) === MARK ? 'sound' : 'damaged';
  } catch {
    return 'unreadable';
  }
};

const mark = (store: TextStore) => {
  try {
    store.set(MARK, MARK);
  } catch {
    // The store is full, which is logged when real data can't be written.
  }
  return store;
};
