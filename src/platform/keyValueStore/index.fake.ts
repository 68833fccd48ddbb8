import type { KeyValueStore } from './contract';

interface FakeKeyValueStore extends KeyValueStore {
  items: Map<string, string>;
  /** When set, every call fails with it. */
  failure?: Error;
}

const attempt = <Result>(run: () => Result) => {
  if (keyValueStore.failure) throw keyValueStore.failure;
  return run();
};

export const keyValueStore: FakeKeyValueStore = {
  items: new Map(),
  getItem: async (key) => attempt(() => keyValueStore.items.get(key) ?? null),
  setItem: async (key, text) => attempt(() => void keyValueStore.items.set(key, text)),
  removeItem: async (key) => attempt(() => void keyValueStore.items.delete(key)),
  clear: async () => attempt(() => keyValueStore.items.clear()),
};
