import { createMMKV, deleteMMKV, existsMMKV } from 'react-native-mmkv';
import type { EncryptedStores } from './contract';

/** MMKV takes keys of at most 32 bytes: half of the digits, which leaves 128 bits that nobody can guess. */
const LONGEST_KEY = 32;

export const encryptedStores: EncryptedStores = {
  open: ({ id, encryptionKey }) =>
    createMMKV(
      encryptionKey ? { id, encryptionKey: encryptionKey.slice(0, LONGEST_KEY), encryptionType: 'AES-256' } : { id },
    ),
  exists: existsMMKV,
  delete: (id) => void deleteMMKV(id),
};
