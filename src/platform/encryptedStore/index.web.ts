import { createLocalRecords } from '../localRecords';
import { sealText, unsealText } from '../secureStore/sealText';
import type { EncryptedStores, StoreSettings } from './contract';
import { withListeners } from './createMemoryStore';

const recordsOf = (id: string) => createLocalRecords(`store-${id}`);

const toBytes = (hex: string) => Uint8Array.from(hex.match(/../g) ?? [], (digits) => Number.parseInt(digits, 16));

const getCipher = ({ encryptionKey }: StoreSettings) => {
  if (!encryptionKey) return { seal: (text: string) => text, unseal: (text: string) => text };
  const key = toBytes(encryptionKey);
  return { seal: (text: string) => sealText(key, text), unseal: (text: string) => unsealText(key, text) };
};

export const encryptedStores: EncryptedStores = {
  /** Each text is encrypted separately. ../secureStore explains what that protects from in a browser. */
  open(settings) {
    const records = recordsOf(settings.id);
    const { seal, unseal } = getCipher(settings);
    const unsaved = new Map<string, string>();
    return withListeners({
      getString(key) {
        const sealed = records.get(key);
        return unsaved.get(key) ?? (sealed === null ? undefined : unseal(sealed));
      },
      set(key, text) {
        unsaved.set(key, text);
        records.set(key, seal(text));
        unsaved.delete(key);
      },
      remove(key) {
        unsaved.delete(key);
        records.remove(key);
      },
    });
  },
  exists: (id) => recordsOf(id).getKeys().length > 0,
  delete: (id) => recordsOf(id).clear(),
};
