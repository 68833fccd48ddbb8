import { encryptedStores } from '@/platform/encryptedStore';
import { secureStore } from '@/platform/secureStore';
import { MMKVCompatibilityWrapper } from './MMKVCompatibilityWrapper';
import { mmkvStorage } from './mmkvStorage';

const ID = 'default';

/** Undefined until it is first needed, null when this device never had such a store. */
let opened: MMKVCompatibilityWrapper | null | undefined;

const openWhenPresent = () => {
  const encryptionKey = secureStore.getItem(`mmkv_key_${ID}`);
  if (!encryptionKey || !encryptedStores.exists(ID)) return null;
  return new MMKVCompatibilityWrapper(encryptedStores.open({ id: ID, encryptionKey }));
};

/**
 * The encrypted store of earlier versions. It is only read, and only if the present store is open: once the platform has rejected
 * the old session, the app may no longer try to open the present store.
 */
export const legacyMmkvStorage = {
  getString(key: string) {
    if (!mmkvStorage.isOpen) return undefined;
    if (opened === undefined) opened = openWhenPresent();
    return opened?.getString(key);
  },
};
