import { randomness } from '@/platform/randomness';
import { secureStore } from '@/platform/secureStore';

const toHex = (bytes: Uint8Array) => [...bytes].map((byte) => byte.toString(16).padStart(2, '0')).join('');

/** The key of an encrypted store: made once, and kept by the device's secure store alone. */
export const getEncryptionKey = (storeId: string) => {
  const name = `mmkv_key_${storeId}`;
  const kept = secureStore.getItem(name);
  if (kept) return { encryptionKey: kept, isNew: false };
  const encryptionKey = toHex(randomness.getRandomBytes(32));
  secureStore.setItem(name, encryptionKey);
  return { encryptionKey, isNew: true };
};
