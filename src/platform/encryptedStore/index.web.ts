import { createLocalRecords } from '../localRecords';
import { decryptText, encryptText } from '../secureStore/encryptText';
import type { EncryptedStores, StoreSettings } from './contract';
import { withListeners } from './createMemoryStore';

const recordsOf = (id: string) => createLocalRecords(`store-${id}`);

const toBytes = (hex: string) => Uint8Array.from(hex.match(/../g) ?? [], (digits) => Number.parseInt(digits, 16));

const getCipher = ({ encryptionKey }: StoreSettings) => {
  if (!encryptionKey) return { encrypt: (text: string) => text, decrypt: (text: string) => text };
  const key = toBytes(encryptionKey);
  return { encrypt: (text: string) => encryptText(key, text), decrypt: (text: string) => decryptText(key, text) };
};

export const encryptedStores: EncryptedStores = {
  /** Each text is encrypted separately. ../secureStore explains what that protects from in a browser. */
  open(settings) {
    const records = recordsOf(settings.id);
    const { encrypt, decrypt } = getCipher(settings);
    const unsaved = new Map<string, string>();
    return withListeners({
      getString(key) {
        const encrypted = records.get(key);
        return unsaved.get(key) ?? (encrypted === null ? undefined : decrypt(encrypted));
      },
      set(key, text) {
        unsaved.set(key, text);
        records.set(key, encrypt(text));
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
