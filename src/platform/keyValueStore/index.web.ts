import { createLocalRecords } from '../localRecords';
import type { KeyValueStore } from './contract';

const records = createLocalRecords('settings');

export const keyValueStore: KeyValueStore = {
  getItem: async (key) => records.get(key),
  setItem: async (key, text) => records.set(key, text),
  removeItem: async (key) => records.remove(key),
  clear: async () => records.clear(),
};
