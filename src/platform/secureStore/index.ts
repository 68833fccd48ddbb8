import * as ExpoSecureStore from 'expo-secure-store';
import { encryptedStores } from '../encryptedStore';
import type { SecureStore } from './contract';

/** Android may only be busy, or hold a key that it can never use again: a secret that fails so often in a row is lost. */
const HOPELESS = 3;

/** Of each secret: how often in a row it could not be read, and how often it was lost. */
const openNotes = () => encryptedStores.open({ id: 'secureStore' });

const count = (note: string) => Number(openNotes().getString(note) ?? 0);

const raise = (note: string) => {
  const raised = count(note) + 1;
  openNotes().set(note, String(raised));
  return raised;
};

/** After a loss Android makes another key: with the old one, the next secret would fail as well. */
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
      openNotes().remove(failures);
      return secret;
    } catch (error) {
      if (raise(failures) < HOPELESS) throw error;
      openNotes().remove(failures);
      raise(`${name}.losses`);
      return null;
    }
  },
  setItem: (name, value) => ExpoSecureStore.setItem(name, value, getOptions(name)),
};
