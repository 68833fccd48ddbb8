import type { EncryptedStores } from './contract';
import { createMemoryStore } from './createMemoryStore';

interface Kept {
  encryptionKey?: string;
  texts: Map<string, string>;
}

interface FakeEncryptedStores extends EncryptedStores {
  /** The stores by id. A store can only be read with the key that it was created with. */
  kept: Map<string, Kept>;
  isFull: boolean;
}

export const encryptedStores: FakeEncryptedStores = {
  kept: new Map(),
  isFull: false,
  open({ id, encryptionKey }) {
    const kept = encryptedStores.kept.get(id) ?? { encryptionKey, texts: new Map() };
    encryptedStores.kept.set(id, kept);
    const store = createMemoryStore(kept.texts);
    return {
      ...store,
      getString(key) {
        if (kept.encryptionKey !== encryptionKey) throw new Error(`Damaged: ${key}`);
        return store.getString(key);
      },
      set(key, text) {
        store.set(key, text);
        if (encryptedStores.isFull) throw new Error('No room');
      },
    };
  },
  exists: (id) => encryptedStores.kept.has(id),
  delete: (id) => void encryptedStores.kept.delete(id),
};
