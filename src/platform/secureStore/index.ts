import * as ExpoSecureStore from 'expo-secure-store';
import { encryptedStores } from '../encryptedStore';
import type { SecureStore } from './contract';

/**
 * Reading can fail temporarily, or for ever if Android's key is broken. The app tries again every ten seconds. After this many
 * failures the secret counts as lost.
 */
const MAX_FAILURES = 60;

/** Counts for each secret its copies, the failed attempts to read it since the last success, and how often it was lost. */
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

const getCopies = (name: string) => [name, `${name}.copy`];

/**
 * Android sometimes refuses a single operation, and expo-secure-store may then even delete the secret. So there are two copies,
 * and a missing one is stored again.
 */
const read = (name: string) => {
  const options = getOptions(name);
  const missing: string[] = [];
  let secret: string | null = null;
  let failure: unknown;
  for (const copy of getCopies(name)) {
    // What has just deleted the first copy would delete the second one, too. So that is only read when the app tries again.
    if (missing.length > 0 && count(`${name}.copies`) === 2) {
      openCounters().set(`${name}.copies`, '1');
      throw new Error('A copy is gone');
    }
    try {
      const found = ExpoSecureStore.getItem(copy, options);
      if (found) secret = found;
      else missing.push(copy);
    } catch (error) {
      failure = error;
    }
  }
  if (secret === null && failure) throw failure;
  openCounters().set(`${name}.copies`, String(2 - missing.length));
  if (secret) for (const copy of missing) ExpoSecureStore.setItemAsync(copy, secret, options).catch(() => {});
  return secret;
};

export const secureStore: SecureStore = {
  prepare: async () => {},
  isLasting: () => true,
  getItem(name) {
    const failures = `${name}.failures`;
    try {
      const secret = read(name);
      openCounters().remove(failures);
      return secret;
    } catch (error) {
      if (increment(failures) < MAX_FAILURES) throw error;
      openCounters().remove(failures);
      increment(`${name}.losses`);
      return null;
    }
  },
  setItem(name, value) {
    for (const copy of getCopies(name)) ExpoSecureStore.setItem(copy, value, getOptions(name));
  },
};
