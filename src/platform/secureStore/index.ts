import * as ExpoSecureStore from 'expo-secure-store';
import { encryptedStores } from '../encryptedStore';
import type { SecureStore } from './contract';

/** Reading can fail temporarily, or for ever if Android's key is broken. After this many failures the secret counts as lost. */
const MAX_FAILURES = 3;

/** Counts for each secret the failed attempts to read it since the last success, and how often it was lost. */
const openCounters = () => encryptedStores.open({ id: 'secureStore' });

const count = (counter: string) => Number(openCounters().getString(counter) ?? 0);

const increment = (counter: string) => {
  const increased = count(counter) + 1;
  openCounters().set(counter, String(increased));
  return increased;
};

/** After a loss, another service name makes Android create a new key. With the old one, the next secret would fail, too. */
const getOptions = (name: string) => {
  const losses = count(`${name}.losses`);
  return losses ? { keychainService: `${name}.${losses}` } : {};
};

export const secureStore: SecureStore = {
  prepare: async () => {},
  isLasting: () => true,
  getItem(name) {
    const failures = `${name}.failures`;
    try {
      const secret = ExpoSecureStore.getItem(name, getOptions(name));
      openCounters().remove(failures);
      return secret;
    } catch (error) {
      if (increment(failures) < MAX_FAILURES) throw error;
      openCounters().remove(failures);
      increment(`${name}.losses`);
      return null;
    }
  },
  setItem: (name, value) => ExpoSecureStore.setItem(name, value, getOptions(name)),
};
