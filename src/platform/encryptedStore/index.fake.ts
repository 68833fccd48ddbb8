import type { EncryptedStores } from './contract';
import { createMemoryStore } from './createMemoryStore';

interface Kept {
  encryptionKey?: string;
  texts: Map<string, string>;
}

/** What the device holds by store id. Opened with another key, a store is unreadable. */
export const encryptedStores: EncryptedStores & { kept: Map<string, Kept> } = {
  kept: new Map(),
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
    };
  },
  exists: (id) => encryptedStores.kept.has(id),
  delete: (id) => void encryptedStores.kept.delete(id),
};
