import { createMMKV, deleteMMKV, existsMMKV } from 'react-native-mmkv';
import type { EncryptedStores } from './contract';

/** MMKV takes keys of at most 32 bytes. That is half of the hexadecimal digits, which still makes a key of 128 bits. */
const LONGEST_KEY = 32;

export const encryptedStores: EncryptedStores = {
  open: ({ id, encryptionKey }) =>
    createMMKV({
      id,
      // By default, MMKV discards everything if the power fails while it writes.
      recoveryStrategy: 'recover-on-error',
      ...(encryptionKey && { encryptionKey: encryptionKey.slice(0, LONGEST_KEY), encryptionType: 'AES-256' }),
    }),
  exists: existsMMKV,
  delete: (id) => void deleteMMKV(id),
};
